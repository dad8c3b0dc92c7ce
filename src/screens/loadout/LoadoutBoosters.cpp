// The boosters that the player takes into the match. What is marked stands in his profile.
#include "engine/anim/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "shop/PopupBuyPrebooster.h"
#include "shop/UIPreBooster.h"
#include "shop/UISuperPrebooster.h"

void PopupMapDetails::UpdatePreBooster()
{
    for (int i = 0; i < std::ssize(m_UIPreBoosters); ++i) {
        const int owned = Profile().GetTotalPreBooster(i);
        m_ButtonPreBoosters[i]->m_Interactable = owned > 0;
        m_ButtonAddPreBoosters[i]->GetObject().SetActive(owned <= 0);
        m_UIPreBoosters[i]->SetAmount(owned);
        m_UIPreBoosters[i]->SetState(owned <= 0 ? -1 : Profile().IsUsingPreBooster(i) ? 1 : 0);
    }
}

void PopupMapDetails::UpdateSuperPrebooster()
{
    const std::vector<int>& available = Profile().GetTotalTempSuperPreBooster();
    for (std::size_t i = 0; i < m_UISuperBoosters.size(); ++i)
        m_UISuperBoosters[i]->Setup(static_cast<SuperPreBoosterType>(i), available[i]);
}

void PopupMapDetails::UsePreBooster(int index)
{
    UpdatePreBoosterInfo(index);
    Profile().UsePreBooster(index, true);
    m_UIPreBoosters[index]->SetState(1);
}

void PopupMapDetails::UnUsePreBooster(int index)
{
    Profile().UsePreBooster(index, false);
    m_UIPreBoosters[index]->SetState(0);
}

void PopupMapDetails::AddPreBooster(int index)
{
    auto* shop = GUIManager::Instance->GetScreen<PopupBuyPrebooster>(UIID::BUY_PREBOOSTER);
    shop->Setup(static_cast<PreBoosterType>(index));
    GUIManager::Instance->ShowUIPopup(shop, false);
}

// --- What a booster does, for a moment.

void PopupMapDetails::UpdatePreBoosterInfo(int index)
{
    const GameData& data = GameManager::Instance->GetGameData();
    ShowHint(data.GetPreBoosterPackagedInfo(static_cast<PreBoosterType>(index))->GetDescription());
    StopRoutine(m_Hint);
    m_Hint = StartRoutine(OnFadeOutWarning());
}

void PopupMapDetails::ShowHint(const std::string& text)
{
    m_LabelPreBoosterInfo->m_Text = text;
    m_LabelPreBoosterInfo->GetObject().SetActive(true);
    Tween::Fade(m_LabelPreBoosterInfo->GetObject(), 1.f, 0.f);
}

Routine PopupMapDetails::OnFadeOutWarning()
{
    constexpr float kFade = 0.25f, kHold = 2.5f;
    Object& hint = m_LabelPreBoosterInfo->GetObject();
    m_LabelPreBoosterInfo->m_Color.a = 0.f;
    co_await Tween::Fade(hint, 1.f, kFade).ToEnd();
    co_await Seconds(kHold);
    co_await Tween::Fade(hint, 0.f, kFade).ToEnd();
    hint.SetActive(false);
}
