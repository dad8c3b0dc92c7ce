#include "screens/menu/UIHudMainMenu.h"

#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"
#include "screens/menu/UIMainControlButton.h"

#include <cmath>

REGISTER_COMPONENT(UIHudMainMenu);

namespace {
// What has been paid but still flies isn't shown yet.
int Arrived(int owned, Item item)
{
    return std::max(0, owned - ClaimEffect::UnderWay(item));
}

// With each icon that arrives the counter grows.
std::function<void()> Pinging(const Ref<Object>& icon, std::function<void()> show)
{
    return [icon, show = std::move(show)] {
        show();
        if (Animator* animator = icon ? icon->Get<Animator>() : nullptr)
            animator->SetTrigger("Ping");
    };
}
} // namespace

void UIHudMainMenu::Describe(Fields& fields)
{
    fields("LabelStar", m_LabelStar)("LabelGold", m_LabelGold)("LabelDiamond", m_LabelDiamond);
    fields("ImageStar", m_ImageStar)("ImageGold", m_ImageGold)("ImageGem", m_ImageGem);
    fields("btIapGold", _btIapGold)("btIapGem", _btIapGem)("Canvas", m_Canvas);
}

void UIHudMainMenu::OnCreate()
{
    EventManager::StartListening("UpdateDiamond", this, &UIHudMainMenu::ShowGems);
    EventManager::StartListening("UpdateGold", this, &UIHudMainMenu::ShowGold);
    EventManager::StartListening("UpdateStar", this, &UIHudMainMenu::ShowStars);

    GameManager& game = *GameManager::Instance;
    game.m_StarPos = m_ImageStar;
    game.m_GoldPos = m_ImageGold;
    game.m_GemPos = m_ImageGem;
    EventManager::StartListening("PingStar", this, Pinging(m_ImageStar, [this] { ShowStars(); }));
    EventManager::StartListening("PingGold", this, Pinging(m_ImageGold, [this] { ShowGold(); }));
    EventManager::StartListening("PingGem", this, Pinging(m_ImageGem, [this] { ShowGems(); }));

    EventManager::StartListening("FloatHUD", this, [this] {
        m_Floats = true;
        OnFrame(); // its turn may be over, and the shade of what has come would lie over it for a picture
    });
    EventManager::StartListening("HideHUD", this, [this] { m_Floats = false; });
}

void UIHudMainMenu::OnStart()
{
    GUIManager::AddClickEvent(_btIapGold, [] { EventManager::TriggerEvent("OpenIAPGold"); });
    GUIManager::AddClickEvent(_btIapGem, [] { EventManager::TriggerEvent("OpenIAPGem"); });
}

void UIHudMainMenu::OnEnable()
{
    ShowStars();
    ShowGold();
    ShowGems();
}

void UIHudMainMenu::OnFrame()
{
    m_Canvas->m_OwnSorting = m_Floats || UIMainControlButton::IsItsPopupOnTop(*m_Canvas);
}

void UIHudMainMenu::Show(Text& label, Counter& counter, int amount)
{
    constexpr float kSeconds = 0.35f;
    counter.run.Kill();
    const int from = label.m_Text.empty() ? amount : counter.shown; // at first there is nothing to run from
    const auto show = [&label, &counter](int number) {
        counter.shown = number;
        label.m_Text = std::to_string(number);
    };
    show(from);
    if (from != amount)
        counter.run = Tween::Value(*this, 0.f, 1.f, kSeconds, [show, from, amount](float part) {
            show(from + static_cast<int>(std::lround(part * static_cast<double>(amount - from))));
        });
}

void UIHudMainMenu::ShowStars()
{
    Show(*m_LabelStar, m_Stars, Arrived(Profile().GetTotalStar(), Item::STAR));
}

void UIHudMainMenu::ShowGold()
{
    Show(*m_LabelGold, m_Gold, Arrived(Profile().GetGold(), Item::GOLD));
}

void UIHudMainMenu::ShowGems()
{
    Show(*m_LabelDiamond, m_Gems, Arrived(Profile().GetGem(), Item::GEM));
}

void UIHudMainMenu::SetTouchable(bool isTouchable)
{
    _btIapGold->m_Interactable = _btIapGem->m_Interactable = isTouchable;
}
