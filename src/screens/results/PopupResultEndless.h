// The end of an endless flight: beside the counters how far the running endless mission is.
#pragma once

#include "screens/results/PopupResultBase.h"

class Picture;

class PopupResultEndless : public PopupResultBase
{
public:
    void Setup(); // before it is shown

    void OnOpened() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    Routine ShowAll();

    Ref<Text> _txtMissionCurrent, _txtMissionProgressCurrent;
    Ref<Picture> _imgMissionProgressCurrent;
    Ref<Object> m_Completed;
    float _missionProgress = 0.f; // 0 to 1
    bool IsShownResultDone = false;
};
