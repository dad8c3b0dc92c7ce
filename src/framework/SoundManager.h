// The scene's music and short sounds. Silent so far.
#pragma once

#include "engine/scene/Component.h"

class SoundManager : public Component
{
public:
    static inline Ref<SoundManager> Instance;

    void PlayMenuBG() {}
    void PlayIngameBG() {}
    void StopAllBackgroundSound() {}
    void PlayButtonClick() {}

    void OnCreate() override { Instance = this; }
};
