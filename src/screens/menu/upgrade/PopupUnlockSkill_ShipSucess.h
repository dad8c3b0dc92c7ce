// Something is the player's own now: a ship, a skill or a card, shown in the light for a moment.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/widgets/ScalingPopup.h"

class Picture;
class Text;

class PopupUnlockSkill_ShipSucess : public ScalingPopup
{
public:
    // A card has its value written on it; a ship comes with a word on how to fly it.
    static void Celebrate(const std::string& words, SpriteRef sprite, const std::string& value = {},
                          const std::string& hint = {});
    void SetView(const std::string& des, SpriteRef sprite);

    void Describe(Fields& fields) override;

private:
    Ref<Text> _txtDesUnlock, m_TextValue, m_TextHint;
    Ref<Picture> _imgItemUnlock;
};
