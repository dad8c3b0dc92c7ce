#include "framework/widgets/UIImageState.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(UIImageState);

void UIImageState::Turn(bool isOn)
{
    GetObject().Child(0)->SetActive(isOn);
}

void UIImageState::Show(bool isShow)
{
    GetObject().SetActive(isShow);
}
