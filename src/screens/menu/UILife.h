// The player's lives, the time until the next one, and the way to more when they run low.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Button;
class Picture;
class Text;

class UILife : public Component
{
public:
    void OpenAskLife();

    void OnStart() override;
    void OnEnable() override { OnUpdateLife(); }
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void OnUpdateLife();

    Ref<Text> _TxtHour, _TxtLife;
    Ref<Button> m_ButtonAdd; // may be missing
    Ref<Picture> _LifeIcon;
    std::vector<SpriteRef> _SpriteLifeIcon; // while there are lives, when there are none
};
