// Sees to it that large pictures are in memory when they are needed and not before. Sets of pictures, folders of
// assets/sprites or single large ones, are made ready one page a frame, behind the title or the loading screen.
// The ground of each world is a material, "BG1" for the first; it has its picture only while somebody flies there.
#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

class SpineTextureManager : public Component
{
public:
    using TaskCompleteDelegate = std::function<void()>;
    static inline Ref<SpineTextureManager> Instance;

    // --- Sets. Whoever waits is called in a later frame.

    void LoadFirstSceneMaterials(TaskCompleteDelegate done = {}); // for the title screen
    void LoadPermanentMaterial(TaskCompleteDelegate done = {});   // for all that comes after it
    void LoadIngameTexture(TaskCompleteDelegate done = {});
    void ReleaseIngameTexture(TaskCompleteDelegate done = {});

    // --- Worlds, from 1. The material has a picture as soon as the call returns.

    void LoadBackgroundMaterialByName(int world);
    void UnloadBackgroundMaterialByName(int world);
    // None for a world that has no ground.
    Material* GetBackgroundMaterial(int world) const;

    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    Routine Load(std::vector<std::string> folders, TaskCompleteDelegate done);

    // Names as Sprites::Pages takes them.
    std::vector<std::string> m_FirstScene, m_Permanent, m_Ingame;
};
