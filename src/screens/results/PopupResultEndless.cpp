#include "screens/results/PopupResultEndless.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupResultEndless);

void PopupResultEndless::Describe(Fields& fields)
{
    PopupResultBase::Describe(fields);
    fields("txtMissionCurrent", _txtMissionCurrent)("txtMissionProgressCurrent", _txtMissionProgressCurrent);
    fields("imgMissionProgressCurrent", _imgMissionProgressCurrent)("Completed", m_Completed);
}

void PopupResultEndless::Setup()
{
    SetupMatch(Profile().GetLastDestroyedEnemyEndlessMode(), "");
}

void PopupResultEndless::OnEnable()
{
    const PlayerProfile& player = Profile();
    const int progress = player.GetCurrentEndlessProgress(), target = player.GetCurrentEndlessTarget();
    _txtMissionCurrent->m_Text =
        GameText(TextId::DESTROY) + " " + std::to_string(target) + " " + GameText(TextId::ENEMIES);
    _txtMissionProgressCurrent->m_Text = std::to_string(progress) + "/" + std::to_string(target);
    _missionProgress =
        target > 0 ? std::clamp(static_cast<float>(progress) / static_cast<float>(target), 0.f, 1.f) : 0.f;
    m_Completed->SetActive(_missionProgress >= 1.f);
    PopupResultBase::OnEnable();
}

void PopupResultEndless::OnOpened()
{
    PopupResultBase::OnOpened();
    if (std::exchange(IsShownResultDone, true)) { // back from another screen, which may have cut it short
        ShowCounted();
        _imgMissionProgressCurrent->m_FillAmount = _missionProgress;
        return;
    }
    _imgMissionProgressCurrent->m_FillAmount = 0.f;
    StartRoutine(ShowAll());
}

Routine PopupResultEndless::ShowAll()
{
    constexpr float kFillPerFrame = 0.02f;
    co_await CountUp();
    float& fill = _imgMissionProgressCurrent->m_FillAmount;
    while (fill < _missionProgress) {
        fill = std::min(fill + kFillPerFrame, _missionProgress);
        co_await NextFrame();
    }
}
