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
    fields("txtDesUnlock", _txtDesUnlock)("imgItemUnlock", _imgItemUnlock);
}

void PopupUnlockSkill_ShipSucess::Celebrate(const std::string& words, SpriteRef sprite)
{
    auto* popup = GUIManager::Instance->GetScreen<PopupUnlockSkill_ShipSucess>(UIID::UnlockSkill_ShipSucess);
    if (!popup)
        return;
    popup->SetView(words, sprite);
    GUIManager::Instance->ShowUIPopup(popup, false);
    SoundManager::PlayFx({"reward"});
}

void PopupUnlockSkill_ShipSucess::SetView(const std::string& des, SpriteRef sprite)
{
    _txtDesUnlock->m_Text = des;
    _imgItemUnlock->m_Sprite = sprite;
}
