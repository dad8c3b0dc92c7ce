#include "progress/EndlessModeMissionManager.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/widgets/UIProgressBar.h"
#include "levels/Stage.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"

REGISTER_COMPONENT(EndlessModeMissionManager);

namespace {
constexpr int kTitleText = 49;
} // namespace

void EndlessModeMissionManager::Describe(Fields& fields)
{
    fields("txtTitle", _txtTitle)("txtMissionCurrent", _txtMissionCurrent)("txtReward", _txtReward);
    fields("imgProgressCurrent", _imgProgressCurrent)("btClaim", _btClaim);
    fields.Operation<&EndlessModeMissionManager::OnClaim>("OnClaim", this);
}

void EndlessModeMissionManager::OnCreate()
{
    EventManager::StartListening("UpdateText", this, [this] { LoadMission(false); });
}

void EndlessModeMissionManager::OnEnable()
{
    LoadMission(false);
}

void EndlessModeMissionManager::LoadMission(bool isFillEffect)
{
    const int level = Profile().GetEndlessLevel(), target = Profile().GetCurrentEndlessTarget();
    const int progress = Profile().GetCurrentEndlessProgress();
    _rewardValue = GameData::GetEndlessMissionReward(level);
    _txtTitle->m_Text = ToUpper(GameText(kTitleText)) + " " + std::to_string(level);
    _txtMissionCurrent->m_Text =
        GameText(TextId::DESTROY) + " " + std::to_string(target) + " " + GameText(TextId::ENEMIES);
    _txtReward->m_Text = std::to_string(_rewardValue);
    _imgProgressCurrent->SetTextProgress(std::to_string(progress) + "/" + std::to_string(target));

    const float share = std::clamp(static_cast<float>(progress) / static_cast<float>(target), 0.f, 1.f);
    if (isFillEffect)
        StartRoutine(Fill(share));
    else
        ShowProgress(share, share >= 1.f);
}

Routine EndlessModeMissionManager::Fill(float share)
{
    constexpr float kStep = 0.075f; // a frame
    for (float filled = 0.f; filled < share; filled += kStep) {
        ShowProgress(filled, false);
        co_await NextFrame();
    }
    ShowProgress(share, share >= 1.f);
}

void EndlessModeMissionManager::ShowProgress(float share, bool isClaimable)
{
    _imgProgressCurrent->SetProgress(share);
    _btClaim->m_Interactable = isClaimable;
}

void EndlessModeMissionManager::OnClaim()
{
    if (!_btClaim->m_Interactable ||
        Profile().GetCurrentEndlessProgress() < Profile().GetCurrentEndlessTarget())
        return;
    SdkProxyController::LogEvent("Endless_claim",
                                 {{"Level", std::to_string(Stage::Instance->GetCurrentLevel())}});
    ClaimEffect::Pay(Item::GOLD, _rewardValue, [this] {
        Profile().ClaimEndlessMissionReward();
        ProfileManager::Instance->AddGold(_rewardValue, CURRENCY_CHANNEL::ENDLESS_MISSION, true);
    }).Fly(_btClaim->GetObject().Position());
    LoadMission(true);
}
