#include "progress/PopupRewards.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"

REGISTER_COMPONENT(PopupRewards);

namespace {
constexpr const char* kAutoClose = "AutoClose";
}

void PopupRewards::Describe(Fields& fields)
{
    ScalingPopup::Describe(fields);
    fields("ImageGem", _ImageGem)("txtInfo", _txtInfo);
}

void PopupRewards::SetupRewardGold(int gold)
{
    SetupMoney(Item::GOLD, gold);
}

void PopupRewards::SetupRewardGem(int gems)
{
    SetupMoney(Item::GEM, gems);
}

void PopupRewards::SetupMoney(Item item, int amount)
{
    SetupRewardItem(GameBasics::Instance->GetItemSpriteByID(item), amount);
    m_Money.emplace(item, amount);
    // The counter, which knows of it already, waits for the icons.
    if (item == Item::GEM)
        EventManager::TriggerEvent("UpdateDiamond");
    else
        EventManager::TriggerEvent("UpdateGold");
}

void PopupRewards::SetupRewardItem(SpriteRef sprite, int amount)
{
    m_Money.reset();
    _ImageGem->m_Sprite = sprite;
    m_Amount = amount;
    ShowAmount(static_cast<float>(amount));
}

void PopupRewards::ShowAmount(float amount)
{
    _txtInfo->m_Text = GameText(TextId::RECEIVED) + " " + std::to_string(static_cast<int>(amount));
}

void PopupRewards::OnStartOpen()
{
    constexpr float kAppears = 0.3f, kCounts = 0.6f, kStays = 2.f; // seconds
    m_FullScale = 0.9f;
    _IsEnableClose = false;
    ScalingPopup::OnStartOpen();
    SoundManager::PlayFx({"reward"});
    Tween::Value(*this, 0.f, static_cast<float>(m_Amount), kCounts,
                 [this](float amount) { ShowAmount(amount); });
    CancelCalls();
    CallLater(kAppears, [this] { _IsEnableClose = true; });
    CallLater(
        kAppears + kStays, [this] { OnClose(); }, kAutoClose);
}

void PopupRewards::OnClose()
{
    if (!_IsEnableClose)
        return;
    CancelCalls(kAutoClose);
    if (auto money = std::exchange(m_Money, {}))
        money->Fly(_ImageGem->GetObject().Position());
    ScalingPopup::OnClose();
}

void PopupRewards::OnDisable()
{
    m_Money.reset(); // nobody saw it leave
    ScalingPopup::OnDisable();
}
