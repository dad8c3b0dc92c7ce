// The campaign's levels, and a flight on trial, which takes place in one of them.
#pragma once

#include "match/MatchRules.h"

class CampaignRules : public MatchRules
{
public:
    std::string SceneName() const override { return "Level_Scene"; }
    bool HasMatch() const override;
    std::string Title() const override;

    void Prepare() override;
    void Begin() override;

    bool IsOfCampaign() const override { return true; }
    bool HasDifficulties() const override { return true; }
    bool HasMissions() const override { return true; }
    bool IsHasBoss() const override;
    bool ShowsQuests() const override { return true; }
    UIID PauseScreen() const override { return UIID::PAUSE; }

    bool IsWonWithLastEnemy() const override { return true; }
    void PayWin() override;
    void PayLoss() override;
    void OnLossShown() override;
    bool ShowResult(bool isWin) override;
};

// A part that the player doesn't own yet is lent to him. Nothing is won or lost, and he comes back to the shelf.
class TrialRules : public CampaignRules
{
public:
    std::string Title() const override;

    void Prepare() override;
    void Begin() override;
    bool IsCounted() const override { return false; }

    bool HasDifficulties() const override { return false; }
    bool IsOnTrial() const override { return true; }
    bool HasMissions() const override { return false; }
    bool ShowsQuests() const override { return false; }
    UIID PauseScreen() const override { return UIID::PAUSE_ENDLESS; }

    void PayWin() override {}
    void PayLoss() override {}
    void OnLossShown() override {}
    bool ShowResult(bool) override { return false; }

    void OnLeave() override;
    void OnArrive() override;
};
