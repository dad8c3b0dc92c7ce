// What the platform has configured for this game. Read once, shortly after the start.
#pragma once

#include "engine/scene/Component.h"

#include <string_view>

class GameConfig : public Component
{
public:
    static inline bool BONUS = false, BANNER = false, No_Ads = false, Show_Ad = false;
    // The chance, in percent, that a pack is offered when the game begins.
    static inline int PACK = 0;

    // { "pack": 30, "bonus": 1 }; what isn't named stays as it was.
    static void OnGetConfig(std::string_view config);

    void OnStart() override;
};
