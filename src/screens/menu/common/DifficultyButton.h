// One of the three buttons for a level's difficulty. It stands in a row, where the chosen one is wider.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class DifficultyButton : public Component
{
public:
    enum Look
    {
        CHOOSABLE,
        CHOSEN,
        LOCKED
    };
    void Show(Look look);

    void Describe(Fields& fields) override { fields("Sprites", m_Sprites); }

private:
    std::vector<SpriteRef> m_Sprites; // by look
};
