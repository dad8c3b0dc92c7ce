// Wave after wave, as long as the ship holds; and the same from a designer's own list.
#pragma once

#include "match/MatchRules.h"

class EndlessRules : public MatchRules
{
public:
    std::string SceneName() const override { return "EndlessMode"; }
    std::string Title() const override;

    void Begin() override;

    bool IsEndless() const override { return true; }
    bool CountsKills() const override { return true; }
    bool ShowsQuests() const override { return true; }

    void PayLoss() override;
    void OnLossShown() override;
    bool ShowResult(bool isWin) override;
};

class EndlessEditorRules : public MatchRules
{
public:
    std::string SceneName() const override { return "EndlessModeEditor"; }
    std::string Title() const override;

    void Begin() override;

    bool ShowsQuests() const override { return true; }
};
