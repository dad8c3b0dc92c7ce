// Pictures that are too large to be there all the time: they come and go with the scenes that need them.
#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

class SpineTextureManager : public Component
{
public:
    static inline Ref<SpineTextureManager> Instance;

    // The callback runs in a later frame.
    void LoadFirstSceneMaterials(std::function<void()> done) { CallLater(0.f, std::move(done)); }
    void LoadPermanentMaterial() {}
    // The ground of a world, from 1: the material "BG1" gets its picture, or loses it.
    void LoadBackgroundMaterialByName(int world);
    void UnloadBackgroundMaterialByName(int world);
    Material* GetBackgroundMaterial(int world) const;

    void OnCreate() override;
};
