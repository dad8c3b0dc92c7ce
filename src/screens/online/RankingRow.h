// One player of a ranking: his place, his name and what he has done. The first three shine.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class Picture;
class RankBadge;
class Text;
struct RankingEntry;

class RankingRow : public Component
{
public:
    void Setup(int place, const RankingEntry& entry); // 0: not in the list

    void Describe(Fields& fields) override;

private:
    std::vector<SpriteRef> m_Backgrounds; // of the first, second, third and all others
    Ref<Picture> m_Background, m_Flag, m_Unit;
    Ref<RankBadge> m_Badge;
    Ref<Text> m_RankNo, m_PlayerName, m_Value, m_Detail;
};
