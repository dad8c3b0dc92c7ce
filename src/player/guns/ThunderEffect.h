// A bolt of lightning between two points. It flickers by itself.
#pragma once

#include "engine/core/Vector.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

class LineRenderer;

class ThunderEffect : public Component
{
public:
    void Setup(Vector3 start, Vector3 end); // again each frame while the ends move
    void SetOrderLayer(std::string_view layerName, int z);
    void ShowStartPoint(bool isActive);
    void ShowEndPoint(bool isActive);

    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<Object> m_StartObject, m_EndObject;
    Ref<Object> m_LineObject; // its glow, 3.5 units long at scale 1
    Ref<LineRenderer> m_LineRenderer;
    std::vector<SpriteRef> m_SpriteList;

private:
    void ShowPicture(int index);

    float m_Timer = 0.f; // seconds until the next picture
    int currentIndex = 0;
};
