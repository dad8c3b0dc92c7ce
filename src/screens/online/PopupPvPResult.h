// The end of a player-versus-player match: what it did to the player's standing and purse, the counters, and the way to the
// next one.
#pragma once

#include "screens/results/PopupResultBase.h"

class Picture;
class SkeletonPicture;

class PopupPvPResult : public PopupResultBase
{
public:
    void Setup(bool isWin, int rewardAmount); // what he gained, or the stake that he lost
    void OnHomeNxtMatch();

    void OnOpened() override;
    void OnStart() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    Ref<SkeletonPicture> m_TitleAnimation;
    Ref<Object> m_TitleWin, m_TitleDefeat;
    Ref<Text> m_TextPvPPoint, m_TextRewards, m_TextCurrencyName;
    Ref<Picture> m_ImageReward;
    Ref<Button> _nxtMatch;
    bool isShowed = false;
};
