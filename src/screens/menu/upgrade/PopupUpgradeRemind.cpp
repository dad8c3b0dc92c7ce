#include "screens/menu/upgrade/PopupUpgradeRemind.h"

#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/UIMainControlButton.h"

REGISTER_COMPONENT(PopupUpgradeRemind);

namespace {
// The higher, the longer nobody reminds him again.
constexpr int kReminded = 2, kWentOn = 3, kCancelled = 1;
} // namespace

void PopupUpgradeRemind::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ImageMainShip", m_ImageMainShip)("ImageSubShips", m_ImageSubShips);
    fields.Operation<&PopupUpgradeRemind::Setup>("Setup", this);
    fields.Operation<&PopupUpgradeRemind::OnContinuePlay>("OnContinuePlay", this);
    fields.Operation<&PopupUpgradeRemind::OnUpgrade>("OnUpgrade", this);
    fields.Operation<&PopupUpgradeRemind::OnCancel>("OnCancel", this);
}

void PopupUpgradeRemind::Setup()
{
    PlayerProfile& player = Profile();
    const auto inUse = [&player](PartType type) {
        return GameManager::Instance->GetOwnPartSprite(player.GetUsingPartID(type), type);
    };
    m_ImageMainShip->m_Sprite = inUse(PartType::MAIN);
    for (Picture* wing : m_ImageSubShips)
        wing->m_Sprite = inUse(PartType::SUB);
    player.AddSuggestSkipTime(kReminded);
}

void PopupUpgradeRemind::OnContinuePlay()
{
    if (IsClosing)
        return;
    OnClose();
    EventManager::TriggerEvent("PlayLevel");
    Profile().AddSuggestSkipTime(kWentOn);
}

void PopupUpgradeRemind::OnUpgrade()
{
    if (IsClosing)
        return;
    OnClose();
    if (auto* bar = UIMainControlButton::Find())
        bar->OnSelectUpgrade(1);
}

void PopupUpgradeRemind::OnCancel()
{
    if (IsClosing)
        return;
    OnClose();
    Profile().AddSuggestSkipTime(kCancelled);
}
