// Who the player is among duellists: his name, his rank and the way to the next one.
#pragma once

#include "engine/scene/Component.h"

class RankBadge;
class Text;
class UIProgressBar;

class DuelStanding : public Component
{
public:
    void Show();
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<RankBadge> IconRank;
    Ref<Text> PvPNameText, PvPWinrateText, PvPPointText, m_TextCurrentRankLevel, m_TextCurrentProgres;
    Ref<UIProgressBar> m_RankProgressBar;
};
