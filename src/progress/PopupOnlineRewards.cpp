#include "progress/PopupOnlineRewards.h"

#include "config/GameData.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "profile/ProfileManager.h"
#include "progress/RowsAppear.h"
#include "progress/UIOnlineReward.h"

REGISTER_COMPONENT(PopupOnlineRewards);

void PopupOnlineRewards::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("PanelReward", m_PanelReward)("UIOnlineRewardPrefab", m_UIOnlineRewardPrefab);
    fields("LabelCurrentTime", m_LabelCurrentTime);
    fields.Operation<&PopupOnlineRewards::Setup>("Setup", this);
}

void PopupOnlineRewards::OnCreate()
{
    Init(false);
    EventManager::StartListening("LockPopup", this, [this] { isLock = true; });
    EventManager::StartListening("UnlockPopup", this, [this] { isLock = false; });
}

void PopupOnlineRewards::Setup()
{
    const std::vector<OnlinePackage> goals = GameData::Instance->GetOnlinePackages();
    while (m_PanelReward->ChildCount() < std::ssize(goals))
        Instantiate(*m_UIOnlineRewardPrefab, {.parent = m_PanelReward});
    for (int i = 0; i < std::ssize(goals); ++i)
        m_PanelReward->Child(i)->Get<UIOnlineReward>()->Setup(i + 1, goals[i]);
    LetRowsAppear(*m_PanelReward);
}

void PopupOnlineRewards::OnFrame()
{
    m_LabelCurrentTime->m_Text = Utilss::GetTextCoolDown2(Profile().GetCurrentOnlineTime());
}

void PopupOnlineRewards::OnClose()
{
    if (!isLock)
        UICanvas::OnClose();
}
