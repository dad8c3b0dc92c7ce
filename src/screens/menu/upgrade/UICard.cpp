#include "screens/menu/upgrade/UICard.h"

#include "config/CardInfo.h"
#include "config/GameText.h"
#include "engine/anim/Tween.h"
#include "engine/core/Log.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "profile/ProfileManager.h"
#include "screens/menu/upgrade/CardElement.h"
#include "screens/menu/upgrade/PopupUnlockSkill_ShipSucess.h"
#include "screens/menu/upgrade/PriceButtons.h"

REGISTER_COMPONENT(UICard);

void UICard::Describe(Fields& fields)
{
    fields("ImgIcon", ImgIcon)("TxtInfo", TxtInfo)("TxtCardLevel", m_TxtCardLevel);
    fields("VipRequire", VipRequire)("TxtRequiredVip", m_TxtRequiredVip);
    fields("LockedImage", m_LockedImage)("BrokenLock", m_BrokenLock)("UnlockEffect", m_UnlockEffect);
    fields("Price", m_Price);
    fields.Operation<&UICard::OnExtendAndCollapseCard>("OnExtendAndCollapseCard", this);
}

void UICard::Setup(const CardInfo& kind, int level)
{
    constexpr Color kOwned{1.f, 1.f, 1.f, 1.f}, kLocked{0.47f, 0.47f, 0.5f, 1.f};
    constexpr int kVipText = 242, kLevelText = 951;
    m_Kind = &kind;
    m_Level = level;
    Log::Info("Check card ");
    IsUnlock = Profile().IsUnlockCard(kind.id, level);
    ImgIcon->m_Sprite = Sprites::Find("card_" + std::to_string(kind.id));
    ImgIcon->m_Color = IsUnlock ? kOwned : kLocked;
    TxtInfo->m_Text = CardElement::ValueOf(kind, kind.GetValueByLevel(level));
    m_TxtCardLevel->m_Text = GameText(kLevelText) + " " + std::to_string(level);
    m_TxtCardLevel->GetObject().SetActive(IsUnlock);
    m_LockedImage->SetActive(!IsUnlock && !IsExtended);
    VipRequire->m_Sprite = Sprites::Find("vip_" + std::to_string(kind.GetVip()));
    m_TxtRequiredVip->m_Text = GameText(kVipText) + " " + std::to_string(kind.GetVip());
    if (IsUnlock)
        Extend(false);
    else
        m_Price->Show({kind.GetPrice(level), kind.GetDiamondPrice(level), kind.GetRequireStar(level),
                       kind.GetCurrencyUnity()},
                      CONSUME_CHANNEL::UNLOCK_CARD, [this] { OnUnlock(); });
}

void UICard::OnExtendAndCollapseCard()
{
    if (!IsUnlock)
        Extend(!IsExtended);
}

void UICard::OnEnable()
{
    m_BrokenLock->SetActive(false);
    Extend(false);
}

void UICard::Extend(bool extended)
{
    IsExtended = extended;
    m_Price->GetObject().SetActive(extended);
    m_LockedImage->SetActive(!extended && !IsUnlock);
    if (extended) {
        m_Price->GetObject().SetLocalScale(0.6f);
        Tween::Scale(m_Price->GetObject(), 1.f, 0.2f).With(Ease::OutBack);
    }
}

void UICard::OnUnlock()
{
    Profile().UnlockCard(m_Kind->id, m_Level, true); // all cards show it
    StartRoutine(BreakLock());
}

Routine UICard::BreakLock()
{
    constexpr float kBreaks = 0.5f, kShines = 1.f; // seconds
    m_BrokenLock->SetActive(true);                 // it plays whenever it is shown, and so does the light
    co_await Seconds(kBreaks);
    m_BrokenLock->SetActive(false);
    m_UnlockEffect->SetActive(false);
    m_UnlockEffect->SetActive(true);
    Tween::PunchScale(ImgIcon->GetObject(), {0.2f, 0.2f, 0.f}, 0.5f, 6);
    co_await Seconds(kShines);
    constexpr int kNewCardText = 75;
    PopupUnlockSkill_ShipSucess::Celebrate(GameText(kNewCardText), ImgIcon->m_Sprite, TxtInfo->m_Text);
}
