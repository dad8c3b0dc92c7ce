#include "progress/AchievementItem.h"

#include "config/GameText.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/ProfileManager.h"
#include "profile/quests/AchievementManager.h"
#include "progress/ClaimEffect.h"

REGISTER_COMPONENT(AchievementItem);

void AchievementItem::Describe(Fields& fields)
{
    fields("layoutRender", _layoutRender)("layoutState", _layoutState)("txtTitle", _txtTitle);
    fields("txtReward", _txtReward)("progressBar", _progressBar)("btClaim", _btClaim);
    fields("MaxImage", _MaxImage)("LayoutClaim", _LayoutClaim);
    fields.Operation<&AchievementItem::OnClaim>("OnClaim", this);
}

Achievement* AchievementItem::Find() const
{
    return ProfileManager::Instance->AchievementManager().GetAchievementByID(_id);
}

void AchievementItem::SetAchievement(int id)
{
    _id = id;
    LoadAchievement();
}

void AchievementItem::LoadAchievement()
{
    if (const Achievement* achievement = Find())
        SetUp(*achievement);
}

void AchievementItem::SetUp(const Achievement& achievement)
{
    constexpr int kRewardText = 237, kAllDoneText = 455;
    const bool isComplete = achievement.IsCompletedAll();
    _EnableClaim = achievement.IsGoodToClaim();
    _txtTitle->m_Text = achievement.GetTitle();
    _txtReward->m_Text = GameText(kRewardText) + " " + std::to_string(achievement.GetReward());
    _layoutRender->m_Sprite = _layoutState[isComplete || _EnableClaim];
    _MaxImage->SetActive(isComplete);
    _LayoutClaim->SetActive(!isComplete);
    _progressTarget = achievement.GetProgress();
    ShowProgress(_EnableFill ? _progressRun : _progressTarget);
    _progressBar->SetTextProgress(isComplete ? GameText(kAllDoneText) : achievement.GetProgressString());
}

void AchievementItem::ShowProgress(float share)
{
    _progressBar->SetProgress(share);
    _btClaim->SetActive(_EnableClaim && !_EnableFill);
}

void AchievementItem::CheckAchievement()
{
    const Achievement* achievement = Find();
    if (!achievement)
        return;
    constexpr int kLast = 1000;
    if (achievement->IsCompletedAll())
        GetObject().SetSiblingIndex(kLast);
    else if (achievement->IsCompleted())
        GetObject().SetSiblingIndex(0);
}

void AchievementItem::OnClaim()
{
    Achievement* achievement = Find();
    if (!achievement || !achievement->IsGoodToClaim() || _EnableFill)
        return;
    const int gems = achievement->GetReward();
    ClaimEffect::Pay(Item::GEM, gems, [&] {
        achievement->ClaimReward();
        achievement->OnUpLevel();
        ProfileManager::Instance->AddGem(gems, CURRENCY_CHANNEL::ACHIEVEMENT, true);
    }).Fly(_btClaim->Position(), "achievement");
    _progressRun = 0.f;
    _EnableFill = !achievement->IsCompletedAll();
    LoadAchievement();
}

void AchievementItem::OnFrame()
{
    constexpr float kStep = 0.07f; // a frame
    if (!_EnableFill)
        return;
    _progressRun += kStep;
    _EnableFill = _progressRun < _progressTarget;
    ShowProgress(std::min(_progressRun, _progressTarget));
}

void AchievementItem::OnDisable()
{
    _EnableFill = false;
}
