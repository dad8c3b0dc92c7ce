#include "screens/menu/upgrade/PopupUnlockSkill_ShipSucess.h"

#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"

REGISTER_COMPONENT(PopupUnlockSkill_ShipSucess);

void PopupUnlockSkill_ShipSucess::Describe(Fields& fields)
{
    ScalingPopup::Describe(fields);
    fields("txtDesUnlock", _txtDesUnlock)("imgItemUnlock", _imgItemUnlock)("TextValue", m_TextValue);
    fields("TextHint", m_TextHint);
}

void PopupUnlockSkill_ShipSucess::Celebrate(const std::string& words, SpriteRef sprite,
                                            const std::string& value, const std::string& hint)
{
    auto* popup = GUIManager::Instance->GetScreen<PopupUnlockSkill_ShipSucess>(UIID::UnlockSkill_ShipSucess);
    if (!popup)
        return;
    popup->SetView(words, sprite);
    popup->m_TextValue->m_Text = value;
    popup->m_TextHint->m_Text = hint;
    GUIManager::Instance->ShowUIPopup(popup, false);
    SoundManager::PlayFx({"reward"});
}

void PopupUnlockSkill_ShipSucess::SetView(const std::string& des, SpriteRef sprite)
{
    _txtDesUnlock->m_Text = des;
    _imgItemUnlock->m_Sprite = sprite;
    // As large as can be, in its own shape: cards are higher than wide.
    constexpr float kLongerSide = 380.f;
    _imgItemUnlock->TakeNativeSize();
    Layout& frame = *_imgItemUnlock->GetObject().GetLayout();
    if (const Vector2 size = frame.Size(); size.x > 0.f)
        frame.SetSize(size * (kLongerSide / std::max(size.x, size.y)));
}
