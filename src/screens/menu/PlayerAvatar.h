// The player's own picture. It is a file that arrives when the player has signed in; until then the picture of the layout
// stays.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Picture;

class PlayerAvatar : public Component
{
public:
    void LoadPlayerAvatar();
    void SetFacebookID(const std::string& id);
    void SetSprite(SpriteRef sprite);

    void OnCreate() override;
    void OnStart() override { LoadPlayerAvatar(); }
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Image", "UnknowSprite"

private:
    Routine ShowWhenThere();

    Ref<Picture> m_Image;
    SpriteRef m_UnknowSprite;
    std::string m_FacebookID;
    bool needLoadAvatar = false;
    RoutineHandle m_Loading;
};
