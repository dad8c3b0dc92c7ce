// The end of a flight against the boss of all players: the damage that was done, and the event's points and the gold for it.
#pragma once

#include "screens/results/PopupResultBase.h"

class SkeletonPicture;

class PopupBossModeResult : public PopupResultBase
{
public:
    void Setup(bool isWin, int reward); // gold

    void OnOpened() override;
    void Describe(Fields& fields) override;

private:
    Ref<SkeletonPicture> m_TitleAnimation;
    Ref<Object> m_TitleWin, m_TitleDefeat, m_Hint;
    bool isShowed = false;
};
