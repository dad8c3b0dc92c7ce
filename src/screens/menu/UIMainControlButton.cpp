#include "screens/menu/UIMainControlButton.h"

#include "engine/anim/Tween.h"
#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Picture.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "screens/menu/ScreenButton.h"

REGISTER_COMPONENT(UIMainControlButton);

// How a tab's popup comes.
struct UIMainControlButton::Tab
{
    UIID screen;
    int place;             // along the bar
    bool alwaysFromLeft;   // and its place counts only once it has slid in
    std::string page = {}; // it opens there, unless it slides in
};

struct UIMainControlButton::Shop
{
    UIID screen;
    std::string page;
};

const UIMainControlButton::Shop UIMainControlButton::kGold{UIID::SHOP, "OpenTabGold"};
const UIMainControlButton::Shop UIMainControlButton::kGems{UIID::InApp, "OpenTabGem"};

namespace {
constexpr int kLastPlace = 4;
Ref<UICanvas> s_Top; // the uppermost popup; the last one is that until it has faded

bool IsOf(const UICanvas* screen, std::initializer_list<UIID> ids)
{
    return screen && std::find(ids.begin(), ids.end(), screen->m_ID) != ids.end();
}

bool IsOfTheBar(const UICanvas* screen)
{
    return IsOf(screen, {UIID::CARD, UIID::BOX, UIID::VIP_RANK, UIID::SHOP, UIID::UPGRADE, UIID::DAILY_QUEST,
                         UIID::InApp});
}

void OpenPage(UICanvas& popup, const std::string& page)
{
    if (!page.empty())
        popup.CallByName(page);
}
} // namespace

void UIMainControlButton::Describe(Fields& fields)
{
    fields("btCard", _btCard)("btnBox", _btnBox)("btnVip", _btnVip)("btnShop", _btnShop);
    fields("btUpgradeSkill", _btUpgradeSkill)("btUpgrade", _btUpgrade);
    fields("btDailyQuest", _btDailyQuest)("btInApp", _btInApp);
    fields("SpriteButton", m_SpriteButton)("ColorIcon", m_ColorIcon);
}

UIMainControlButton* UIMainControlButton::Find()
{
    const Object* bar = GUIManager::Instance->m_PanelMainButton;
    return bar ? bar->Get<UIMainControlButton>() : nullptr;
}

void UIMainControlButton::OnCreate()
{
    GUIManager::Instance->m_PanelMainButton = &GetObject();
}

void UIMainControlButton::OnStart()
{
    if (!GameManager::Instance->IsInScene("MainMenu"))
        GUIManager::Instance->ShowPanelMainButtons(false);

    Wire(*_btCard, "card", [this] { OnSelectCard(); });
    Wire(*_btnBox, "Luckybox", [this] { OnSelectBox(); });
    Wire(*_btnVip, "", [this] { OnSelectVip(); });
    Wire(*_btnShop, "", [this] { OnSelectShop(); });
    Wire(*_btUpgradeSkill, "", [this] { OnSelectUpgradeSkill(); });
    Wire(*_btUpgrade, "", [this] { OnSelectUpgrade(1); });
    Wire(*_btDailyQuest, "", [this] { OnSelectDailyQuest(); });
    Wire(*_btInApp, "", [this] { OnSelectInapp(); });

    EventManager::StartListening("OpenIAPGold", this, [this] { OpenShop(kGold); });
    EventManager::StartListening("OpenIAPGem", this, [this] { OpenShop(kGems); });
    const auto lead = [this](EventName event, UIID from, const Shop& shop) {
        EventManager::StartListening(event, this, [this, from, &shop] {
            SwitchToShop(shop, GUIManager::Instance->GetUICanvasByID(from), WayBackTo(from));
        });
    };
    lead("SwitchCardToIAPGold", UIID::CARD, kGold);
    lead("SwitchCardToIAPGem", UIID::CARD, kGems);
    lead("SwitchUpgradeToIAPGold", UIID::UPGRADE, kGold);
    lead("SwitchUpgradeToIAPGem", UIID::UPGRADE, kGems);
}

// --- Tabs.

void UIMainControlButton::Wire(ScreenButton& button, std::string event, std::function<void()> action)
{
    constexpr double kPause = 0.6; // a slide takes less
    button.m_Clicked.Add(this, [this, &button, event = std::move(event), action = std::move(action)] {
        if (!event.empty())
            SdkProxyController::LogEvent(event);
        if (m_Using == &button || GameTime::RealNow() < m_EnableClickAt)
            return;
        m_EnableClickAt = GameTime::RealNow() + kPause;
        button.Press(action);
    });
}

void UIMainControlButton::OnSelectCard()
{
    Select({UIID::CARD, 0, true}, _btCard);
}
void UIMainControlButton::OnSelectBox()
{
    Select({UIID::BOX, 1, true}, _btnBox);
}
void UIMainControlButton::OnSelectVip()
{
    Select({UIID::VIP_RANK, 2, true}, _btnVip);
}
void UIMainControlButton::OnSelectShop()
{
    Select({UIID::SHOP, 3, true, "OpenTabItem"}, _btnShop);
}
void UIMainControlButton::OnSelectUpgradeSkill()
{
    Select({UIID::UPGRADE, 1, false}, _btUpgradeSkill, 1);
}
void UIMainControlButton::OnSelectUpgrade(int openTab)
{
    Select({UIID::UPGRADE, 2, false}, _btUpgrade, openTab);
}
void UIMainControlButton::OnSelectDailyQuest()
{
    constexpr int kDailyQuests = 1;
    Select({UIID::DAILY_QUEST, 3, false}, _btDailyQuest, kDailyQuests);
}
void UIMainControlButton::OnSelectInapp()
{
    Select({UIID::InApp, 4, false, "OpenTabPack"}, _btInApp);
}

void UIMainControlButton::Select(const Tab& tab, ScreenButton* marked, int setup)
{
    UICanvas* popup = GUIManager::Instance->GetUICanvasByID(tab.screen);
    if (!popup)
        return;
    if (marked)
        SetLayoutByButton(marked);
    WhenClosed(*popup);
    popup->CallByName("Setup", setup);

    const bool isThere = popup == m_UICanvasCurrent; // two tabs share the upgrades
    const bool slides = m_UICanvasCurrent && !isThere;
    if (slides)
        Slide(*popup, !tab.alwaysFromLeft && m_IndexButton <= tab.place);
    else if (!isThere)
        GUIManager::Instance->ShowUIPopup(popup, false);
    if (!slides)
        OpenPage(*popup, tab.page);
    m_UICanvasCurrent = popup;
    if (slides || !tab.alwaysFromLeft)
        m_IndexButton = tab.place;
}

void UIMainControlButton::Slide(UICanvas& popup, bool fromRight)
{
    GUIManager& screens = *GUIManager::Instance;
    screens.SwitchPopup(&popup, m_UICanvasCurrent, fromRight);
    // At once: closing the new one in the midst of the slide must not bring the old one back.
    screens.RemoveOpenedCanvas(m_UICanvasCurrent);
    screens.AddOpenedCanvas(&popup);
}

void UIMainControlButton::WhenClosed(UICanvas& popup, std::function<void()> then)
{
    popup.CloseCallback = [bar = Ref<UIMainControlButton>(this), &popup, then = std::move(then)] {
        popup.CloseCallback = {};
        if (!bar || bar->m_UICanvasCurrent != &popup)
            return;
        bar->ClosePopupCurrent();
        if (then)
            then();
    };
}

void UIMainControlButton::ClosePopupCurrent()
{
    m_UICanvasCurrent = {};
    m_IndexButton = -1;
    SetLayoutByButton(nullptr);
}

// --- Marks.

void UIMainControlButton::SetLayoutByButton(ScreenButton* marked)
{
    if (marked == m_Using)
        return;
    if (m_Using)
        Draw(*m_Using, false);
    m_Using = marked;
    if (marked)
        Draw(*marked, true);
}

void UIMainControlButton::Draw(ScreenButton& button, bool isMarked)
{
    constexpr float kHeights[] = {160.f, 170.f}, kIconScales[] = {0.8f, 1.f}, kSeconds = 0.15f;
    Object& tab = button.GetObject();
    tab.Get<Picture>()->m_Sprite = m_SpriteButton[isMarked];
    tab.GetLayout()->sizeDelta.y = kHeights[isMarked];
    Object& icon = *tab.Child("Icon");
    icon.Get<Picture>()->m_Color = m_ColorIcon[isMarked];
    Tween::Scale(icon, kIconScales[isMarked], kSeconds);
    auto* item = tab.Get<LayoutItem>();
    Tween::Value(tab, item->m_FlexibleWidth, isMarked ? 2.f : 1.f, kSeconds,
                 [item](float share) { item->m_FlexibleWidth = share; });
}

void UIMainControlButton::OnSetCurrentButtonState(int index)
{
    const Ref<ScreenButton> tabs[] = {_btCard, _btUpgradeSkill, _btUpgrade, _btDailyQuest, _btInApp};
    if (index >= 1 && index <= static_cast<int>(std::size(tabs)))
        SetLayoutByButton(tabs[index - 1]);
}

void UIMainControlButton::OnNotificationCard(bool isShow)
{
    _btCard->ShowBadge(isShow);
}

void UIMainControlButton::OnNotificationUpgrade(bool isShow)
{
    _btUpgrade->ShowBadge(isShow);
}

void UIMainControlButton::OnNotificationDailyQuest(bool isShow)
{
    _btDailyQuest->ShowBadge(isShow);
}

void UIMainControlButton::OnTutorialUpgrade(bool isShow)
{
    _btUpgrade->GetObject().Child("Hint")->SetActive(isShow);
}

void UIMainControlButton::OnTutorialUpgradeSkill(bool isShow)
{
    _btUpgradeSkill->GetObject().Child("Hint")->SetActive(isShow);
}

bool UIMainControlButton::IsItsPopupOnTop(const Canvas& own)
{
    // Messages lie over it anyhow.
    const auto isBelowMessages = [&own](const Ref<UICanvas>& popup) {
        const auto* canvas = popup ? popup->GetObject().Get<Canvas>() : nullptr;
        return popup && !(canvas && canvas->Place().order > own.Place().order);
    };
    const auto& open = GUIManager::Instance->CurrentOpenedPopup();
    const auto top = std::find_if(open.rbegin(), open.rend(), isBelowMessages);
    if (top != open.rend())
        s_Top = *top;
    if (!s_Top || !s_Top->GetObject().IsActiveInScene())
        return false;
    // Over a match's result nothing else leads from the loadout to quests and upgrades.
    const bool isLoadoutOverMatch =
        s_Top->m_ID == UIID::MAP_DETAILS && !GameManager::Instance->IsInScene("MainMenu");
    return isLoadoutOverMatch || IsOfTheBar(s_Top);
}

void UIMainControlButton::OnFrame()
{
    auto* canvas = GetObject().Get<Canvas>();
    canvas->m_OwnSorting = IsItsPopupOnTop(*canvas);
}

// --- The ways to the shops.

void UIMainControlButton::OpenShop(const Shop& shop)
{
    UICanvas* top = GUIManager::Instance->GetCurrentPopup();
    const bool isForeign = top && top != m_UICanvasCurrent &&
                           !IsOf(top, {UIID::UPGRADE, UIID::InApp, UIID::CARD, UIID::DAILY_QUEST});
    if (isForeign || !m_UICanvasCurrent) {
        SwitchToShop(shop, nullptr, {}, isForeign);
    } else if (m_UICanvasCurrent->m_ID == shop.screen) {
        WhenClosed(*m_UICanvasCurrent);
        OpenPage(*m_UICanvasCurrent, shop.page);
    } else if (const auto back = WayBackTo(m_UICanvasCurrent->m_ID)) {
        SwitchToShop(shop, m_UICanvasCurrent, back);
    }
}

void UIMainControlButton::SwitchToShop(const Shop& shop, UICanvas* from, std::function<void()> back,
                                       bool closePrevious)
{
    UICanvas* popup = GUIManager::Instance->GetUICanvasByID(shop.screen);
    if (!popup)
        return;
    SetLayoutByButton(shop.screen == UIID::InApp ? _btInApp.Get() : nullptr);
    WhenClosed(*popup, std::move(back));
    popup->CallByName("Setup");
    OpenPage(*popup, shop.page);
    if (from) {
        m_UICanvasCurrent = from;
        Slide(*popup, true);
    } else {
        GUIManager::Instance->ShowUIPopup(popup, closePrevious);
    }
    m_IndexButton = kLastPlace;
    m_UICanvasCurrent = popup;
}

void UIMainControlButton::SwitchUpgradeSkillToIAPGem()
{
    SwitchToShop(kGems, GUIManager::Instance->GetUICanvasByID(UIID::UPGRADE),
                 [this] { OnSelectUpgradeSkill(); });
}

std::function<void()> UIMainControlButton::WayBackTo(UIID screen)
{
    switch (screen) {
    case UIID::CARD:
        return [this] { OnSelectCard(); };
    case UIID::UPGRADE:
        return [this] { OnSelectUpgrade(1); };
    case UIID::DAILY_QUEST:
        return [this] { OnSelectDailyQuest(); };
    case UIID::BOX:
        return [this] { OnSelectBox(); };
    case UIID::VIP_RANK:
        return [this] { OnSelectVip(); };
    case UIID::SHOP:
        return [this] { OnSelectShop(); };
    case UIID::InApp:
        return [this] { OnSelectInapp(); };
    default:
        return {};
    }
}
