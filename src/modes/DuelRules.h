// The same waves for all players of a room; the most match points win the stakes.
#pragma once

#include "match/MatchRules.h"

class DuelRules : public MatchRules
{
public:
    std::string SceneName() const override { return "EndlessPvPMode"; }
    std::string Title() const override;

    void Prepare() override;
    void Begin() override;

    bool IsAgainstOthers() const override { return true; }
    bool CountsKills() const override { return true; }

    void UpdatePvpMatchPoint(int points) override;
    void EndPvpMatch() override;
    bool IsHighestMatchPoint() const override;
    void WaitForResult() override;
    std::string GetCooldownTime() const override;

    void OnShipDead() override;
    void PayWin() override;
    void PayLoss() override;
    bool ShowResult(bool isWin) override;

    void OnLeave() override; // a match that still runs is lost
    void OnArriveForNext() override;

private:
    bool m_IsOpen = false; // begun, and neither won nor lost
    int m_Reward = 0;      // that the result shows: what he gained, or his lost bet
};
