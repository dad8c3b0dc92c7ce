// Who leads: the players of a match against others, the best on top. Rows glide to their places.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class PvPPlayerScore;

class PvPScoreBoard : public Component
{
public:
    void OnStart() override;
    void Describe(Fields& fields) override; // "ListPlayerScore", "ListRank"

private:
    void Sort();
    void UpdateRankingBoard();

    std::vector<Ref<PvPPlayerScore>> listPlayerScore, currentListPlayerScore;
    std::vector<Ref<Object>> m_ListRank; // the places, from the first
};
