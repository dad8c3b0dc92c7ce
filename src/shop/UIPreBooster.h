// How a booster looks on the loadout popup: taken along, owned, or to be bought.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

class Picture;
class Text;

class UIPreBooster : public Component
{
public:
    void SetState(int state);   // 1 taken along, 0 owned, -1 none owned
    void SetAmount(int amount); // a "+" when there is none

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Picture> m_Image;
    Ref<Object> m_Selected, m_Plus;
    Ref<Text> m_LabelAmount;
    Color m_DisableColor{0.45f, 0.5f, 0.65f, 1.f};
};
