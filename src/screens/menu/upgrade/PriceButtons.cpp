#include "screens/menu/upgrade/PriceButtons.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/PriceColor.h"

REGISTER_COMPONENT(PriceButtons);

namespace {
const ProfileManager& Purse()
{
    return *ProfileManager::Instance;
}
} // namespace

void PriceButtons::Describe(Fields& fields)
{
    fields("Gold", m_Gold)("Gems", m_Gems)("GoldPrice", m_GoldPrice)("GemPrice", m_GemPrice);
    fields("Stars", m_Stars)("Coin", m_Coin)("Free", m_Free)("IsUppercase", m_IsUppercase);
    fields("GoldMark", m_GoldMark)("GemMark", m_GemMark);
    fields.Operation<&PriceButtons::OnGold>("OnGold", this);
    fields.Operation<&PriceButtons::OnGems>("OnGems", this);
}

void PriceButtons::OnCreate()
{
    for (const EventName event :
         std::initializer_list<EventName>{"UpdateGold", "UpdateDiamond", "UpdateStar", "UpdateShopInfo"})
        EventManager::StartListening(event, this, &PriceButtons::Draw);
    Draw(); // the price was set before it was ever seen
}

void PriceButtons::Show(const Price& price, CONSUME_CHANNEL channel, std::function<void()> bought)
{
    m_Price = price;
    m_Channel = channel;
    m_Bought = std::move(bought);
    Draw();
}

Object* PriceButtons::GoldButton() const
{
    return &m_Gold->GetObject();
}

void PriceButtons::Draw()
{
    const bool isFree = IsFree(), hasStars = Purse().IsEnoughStar(m_Price.stars);
    m_Free->SetActive(isFree);
    m_Coin->SetActive(!isFree);
    m_GoldPrice->GetObject().SetActive(!isFree);
    m_Gold->GetObject().SetActive(TakesGold());
    m_Gems->GetObject().SetActive(TakesGems());
    m_GoldPrice->m_Text = std::to_string(m_Price.gold);
    m_GoldPrice->m_Color = PriceColor(Purse().IsEnoughGold(m_Price.gold));
    m_GemPrice->m_Text = std::to_string(m_Price.gems);
    m_GemPrice->m_Color = PriceColor(Purse().IsEnoughDiamond(m_Price.gems));
    m_Gold->GetObject().Get<Picture>()->m_Sprite =
        Sprites::Find(hasStars ? "ui_button_green" : "ui_button_grey");
    m_Stars->GetObject().SetActive(TakesGold() && !hasStars);
    const std::string required =
        GameText(TextId::REQUIRES) + " " + std::to_string(m_Price.stars) + " " + GameText(TextId::STARS);
    m_Stars->m_Text = m_IsUppercase ? "[" + ToUpper(required) + "]" : "[ " + required + " ]";
    const bool isMarked = m_Price.isMarked && hasStars;
    m_GoldMark->SetActive(isMarked && Purse().IsEnoughGold(m_Price.gold));
    m_GemMark->SetActive(isMarked && Purse().IsEnoughDiamond(m_Price.gems));
}

// The next price may be fifty times as high: a double tap shall not pay it unread.
void PriceButtons::OnFrame()
{
    constexpr double kReads = 0.3; // seconds; who taps twice a second buys with each tap
    m_Gold->m_Interactable = m_Gems->m_Interactable = GameTime::RealNow() >= m_PaidAt + kReads;
}

// --- Buying.

void PriceButtons::OnGold()
{
    if (!m_Bought || !TakesGold())
        return;
    if (!Purse().IsEnoughStar(m_Price.stars)) {
        const auto spoken = [this](int text) {
            return m_IsUppercase ? ToUpper(GameText(text)) : GameText(text);
        };
        auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
        message->SetupOKState(spoken(TextId::NOTICE),
                              FillIn(spoken(TextId::NEEDS_STARS), {std::to_string(m_Price.stars)}), {});
        message->SetTextState(3);
        message->SetImage(GameManager::Instance->m_StarIcon);
        GUIManager::Instance->ShowUIPopup(message, false);
    } else if (Purse().IsEnoughGold(m_Price.gold)) {
        Pay(true);
    } else {
        AskForMore(true);
    }
}

void PriceButtons::OnGems()
{
    if (!m_Bought || !TakesGems())
        return;
    if (Purse().IsEnoughDiamond(m_Price.gems))
        Pay(false);
    else
        AskForMore(false);
}

void PriceButtons::Pay(bool isGold)
{
    ProfileManager& player = *ProfileManager::Instance;
    const Price price = m_Price;
    const CONSUME_CHANNEL channel = m_Channel;
    // Until the next price is shown there is nothing to buy; the goods may show it at once.
    const auto bought = std::exchange(m_Bought, {});
    m_PaidAt = GameTime::RealNow();
    m_Gold->m_Interactable = m_Gems->m_Interactable = false; // OnFrame comes a picture too late
    if (isGold)
        player.ConsumeGold(price.gold, channel, true);
    else
        player.ConsumeGem(price.gems, channel, true);
    bought();
    player.SaveUserData(false);
}

void PriceButtons::AskForMore(bool isGold)
{
    GUIManager& screens = *GUIManager::Instance;
    auto* message = screens.GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetUICanvas(GetObject().GetInParents<UICanvas>(),
                         screens.GetUICanvasByID(isGold ? UIID::SHOP : UIID::InApp));
    if (isGold)
        message->SetupStateErrorMoney();
    else
        message->SetupStateErrorGem();
    screens.ShowUIPopup(message, false);
}
