/*
 * Darkens the screen with four masks around one control and lays a button over the gap; a tap on
 * it closes the popup. SetTarget stores the control, and PlaceLight measures it again each frame
 * and sets button, masks and hand by the same rectangle. Without a target they stay where they
 * are.
 */
#include "screens/menu/common/PopupTutorialCursor.h"

#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "framework/SoundManager.h"
#include "screens/menu/common/Lessons.h"

#include <algorithm>

REGISTER_COMPONENT(PopupTutorialCursor);

namespace {
void Place(Object& element, Vector2 middle, Vector2 size)
{
    // A light that reaches past the dark area would give the mask on that side a negative size; it
    // gets 0 instead.
    element.GetLayout()->SetSize({std::max(size.x, 0.f), std::max(size.y, 0.f)});
    element.SetLocalPosition({middle.x, middle.y, 0.f});
}
} // namespace

void PopupTutorialCursor::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Button", _Button)("MaskTop", _MaskTop)("MaskBottom", _MaskBottom);
    fields("MaskLeft", _MaskLeft)("MaskRight", _MaskRight)("Hand", m_Hand);
    fields("width", width)("height", height);
}

void PopupTutorialCursor::OnStart()
{
    _Button->m_Clicked.Add(this, [this] {
        SoundManager::Instance->PlayButtonClick();
        OnClose();
    });
}

void PopupTutorialCursor::SetTarget(Object* target)
{
    _target = target;
    PlaceLight();
}

void PopupTutorialCursor::OnFrame()
{
    PlaceLight();
}

void PopupTutorialCursor::PlaceLight()
{
    if (!_target)
        return;
    Rect light = Lessons::CoveredBy(*_target, GetObject());
    const Rect screen = GetObject().GetLayout()->LocalRect();
    // A target that has shrunk to less than one unit counts as out of sight too, as its button
    // would be too small to tap.
    if (light.width < 1.f || light.height < 1.f || !screen.Contains(light.Center()))
        light = screen; // he has pulled it out of sight: then a tap anywhere will do
    const Vector2 middle = light.Center();
    Place(_Button->GetObject(), middle, {light.width, light.height});

    // The larger of the fixed size and the popup's own: on a popup 2000 wide the dark reaches from
    // -1000 to 1000, not just to 840.
    const float right = std::max(width, GetObject().GetLayout()->Width()) / 2.f, left = -right;
    const float top = std::max(height, GetObject().GetLayout()->Height()) / 2.f, bottom = -top;
    const auto cover = [](Object& mask, float x1, float y1, float x2, float y2) {
        Place(mask, {(x1 + x2) / 2.f, (y1 + y2) / 2.f}, {x2 - x1, y2 - y1});
    };
    // The upper and lower masks take the full width and the side ones only the strip between, so
    // none overlap. In a dark area of 1680 by 2920 with a light from (-100, -50) to (100, 50), the
    // top mask is 1680 by 1410 and the left one 740 by 100.
    cover(*_MaskTop, left, light.Top(), right, top);
    cover(*_MaskBottom, left, bottom, right, light.y);
    cover(*_MaskLeft, left, light.y, light.x, light.Top());
    cover(*_MaskRight, light.Right(), light.y, right, light.Top());
    PointAt(light);
}

// From below and the right, unless the screen ends there.
void PopupTutorialCursor::PointAt(const Rect& light)
{
    constexpr float kHandSize = 150.f;
    const Rect screen = GetObject().GetLayout()->LocalRect();
    // If the screen ends at -960 and the light at -900, only 60 is left for a hand of 150, so it
    // comes from above.
    const bool fromAbove = light.y - kHandSize < screen.y;
    const bool fromLeft = light.Center().x + kHandSize > screen.Right();
    Layout& hand = *m_Hand->GetLayout();
    hand.anchorMin = hand.anchorMax = {0.5f, fromAbove ? 1.f : 0.f};
    // A scale of -1 mirrors the hand, so one picture serves every side.
    m_Hand->SetLocalScale({fromLeft ? -1.f : 1.f, fromAbove ? -1.f : 1.f, 1.f});
}
