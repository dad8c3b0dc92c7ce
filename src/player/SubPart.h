// The wing ships of the player: a pair of one kind, left and right of him. A swap destroys the pair, and the new one flies
// in from below.
#pragma once

#include "combat/CharacterPart.h"

class SubFighter;

class SubPart : public CharacterPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void ChangePart(int id, int level, int rank, float value1, float value2) override;
    void UpdateSubFighter();                                                            // builds them anew
    const std::vector<Ref<SubFighter>>& GetSubFighter() const { return m_SubFighters; } // left, right

private:
    SubFighter* BuildSubFighter(int side, bool isAtPlace); // side: -1 left, 1 right

    std::vector<Ref<SubFighter>> m_SubFighters;
    bool IsStart = true; // the first pair stands at its place at once
};
