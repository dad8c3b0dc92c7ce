// One of the three buttons for a level's difficulty. It stands in a row, where the chosen one is wider.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <array>
#include <string>

class DifficultyButton : public Component
{
public:
    // All three, by GameMode. What is harder than `hardest` is locked.
    static void Show(const std::array<DifficultyButton*, 3>& row, GameMode chosen, GameMode hardest);
    // What opens the next one: a star on the hardest that is open. The level is named, for the map may have been scrolled on.
    static std::string HowToOpenNext(int textID, int level, GameMode hardest);

    void Describe(Fields& fields) override { fields("Sprites", m_Sprites); }

private:
    enum Look
    {
        CHOOSABLE,
        CHOSEN,
        LOCKED
    };
    void Show(Look look);

    std::vector<SpriteRef> m_Sprites; // by look
};
