// The small advertisement that floats at an edge of the screen. No service delivers one yet, so nothing shows.
#pragma once

enum class AdPosition
{
    NONE = -1,
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    Center,
    LeftCenter,
    RightCenter,
    TopCenter,
    BottomCenter
};

class AdsController
{
public:
    static void ShowFloatAd(AdPosition) {}
    static void HideFloatAd() {}
    // For who asks for a video when there is none.
    static void ShowRewardVideoNotReadyToast();
};
