// The end of a campaign level, won or lost: beside the counters the stars of its three missions, with the gold that they
// pay the first time.
#pragma once

#include "progress/MissionRows.h"
#include "screens/results/PopupResultBase.h"

class SkeletonPicture;

class PopupResult : public PopupResultBase
{
public:
    void Setup(bool isWin); // before it is shown

    void OnShowSpecialOffer(); // on the event of this name

    void OnOpened() override;
    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    Routine ShowMissions();
    Routine Flip(std::size_t mission); // from the gold to its being collected
    void Strike(Object& star, int number);

    Ref<SkeletonPicture> m_TitleAnimation;
    Ref<Object> m_TitleWin, m_TitleDefeat; // its words
    Ref<Object> _DoubleGoldSignal;
    Ref<Text> _txtLevel, _txtModePlay;
    MissionRows m_MissionRows;
    Ref<Button> _btNext;
    bool _IsWin = false, isShowed = false;
};
