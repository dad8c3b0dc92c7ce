// The standing mission of the endless mode: so many enemies for the next level and its gold. It grows with each level.
#pragma once

#include "engine/scene/Component.h"

class Button;
class Text;
class UIProgressBar;

class EndlessModeMissionManager : public Component
{
public:
    // With the effect the bar fills from its beginning.
    void LoadMission(bool isFillEffect);
    void OnClaim();

    void OnCreate() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without their _

private:
    Routine Fill(float share);
    void ShowProgress(float share, bool isClaimable);

    int _rewardValue = 0; // gold
    Ref<Text> _txtTitle, _txtMissionCurrent, _txtReward;
    Ref<UIProgressBar> _imgProgressCurrent;
    Ref<Button> _btClaim;
};
