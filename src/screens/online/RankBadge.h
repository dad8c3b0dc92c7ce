// The badge of an online rank, 1 to 15: five leagues of three steps each, with the rank's number on it.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class Picture;
class Text;

class RankBadge : public Component
{
public:
    void Show(int rank);
    void Describe(Fields& fields) override;

private:
    std::vector<SpriteRef> m_Leagues;
    Ref<Picture> m_League;
    Ref<Text> m_Number;
};
