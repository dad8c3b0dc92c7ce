// One boss, which the players of all the world wear down together. A match pays by the damage that was done.
#pragma once

#include "match/MatchRules.h"

class BossEventRules : public MatchRules
{
public:
    std::string SceneName() const override { return "BossEventMode"; }
    int Lives() const override { return 3; }
    std::string Title() const override;

    void Prepare() override;
    void Begin() override;

    bool IsBossShared() const override { return true; }
    bool IsHasBoss() const override;
    UIID PauseScreen() const override { return UIID::PAUSE; }

    bool IsWonWithLastEnemy() const override { return true; }
    bool HasRevive() const override { return false; }
    void OnShipDead() override;
    void PayWin() override;
    void PayLoss() override;
    bool ShowResult(bool isWin) override;

    void OnLeave() override;

private:
    static int Reward();      // gold
    static void SendDamage(); // of the last two seconds
};
