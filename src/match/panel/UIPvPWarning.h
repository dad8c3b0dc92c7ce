// Tells in a player-versus-player match that who leads has fallen and waits for his win, and how long it takes.
#pragma once

#include "engine/scene/Component.h"

class Text;

class UIPvPWarning : public Component
{
public:
    void Setup(bool isWin); // whether it is this player

    void OnFrame() override;
    void Describe(Fields& fields) override; // "TextWarning", "TextCooldownTime"

private:
    Ref<Text> m_TextWarning, m_TextCooldownTime;
};
