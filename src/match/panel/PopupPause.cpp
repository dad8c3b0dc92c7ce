#include "match/panel/PopupPause.h"

#include "engine/core/Preferences.h"
#include "engine/scene/Object.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupPause);

void PopupPause::Describe(Fields& fields)
{
    PopupPauseBase::Describe(fields);
    m_MissionRows.DescribeIn(fields);
    fields("Missions", m_Missions)("ButtonHome", m_ButtonHome)("ButtonSkip", m_ButtonSkip);
    fields.Operation<&PopupPause::OnSkip>("OnSkip", this);
}

void PopupPause::Setup()
{
    PopupPauseBase::Setup();
    m_MissionRows.Show();
    const bool hasMissions = GameManager::Instance->Rules().HasMissions();
    for (Object* row : m_Missions)
        row->SetActive(hasMissions);
    constexpr Vector2 kWithoutMissions{920.f, 780.f};
    if (!hasMissions)
        GetObject().Child("Content")->MakeLayout().SetSize(kWithoutMissions);
}

void PopupPause::OnEnable()
{
    const bool knowsHome =
        ProfileManager::Instance->GetLevelPass() > 0 || Preferences::GetInt("IsShowTutButtonPlay") > 0;
    m_ButtonHome->SetActive(knowsHome);
    m_ButtonSkip->SetActive(!knowsHome);
    SdkProxyController::LogEvent("Pause_intershow");
    PopupPauseBase::OnEnable();
}

void PopupPause::OnSkip()
{
    if (IsClosing)
        return;
    Profile().PassedLevel(1);
    OnHome();
}
