// What the time brings that a player spends in the game today: five goals, each with a reward to be claimed.
#pragma once

#include "progress/RewardPopup.h"

class Text;

class PopupOnlineRewards : public RewardPopup
{
public:
    void Setup(); // before it is shown

    void OnCreate() override;
    void OnFrame() override;
    // Not while a reward is on its way.
    void OnClose() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Object> m_PanelReward, m_UIOnlineRewardPrefab;
    Ref<Text> m_LabelCurrentTime;
    bool isLock = false;
};
