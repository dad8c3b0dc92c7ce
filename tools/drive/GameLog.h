// What the game logs while a script runs. An error fails the script, unless the script allows it.
#pragma once

#include "engine/core/Log.h"

class GameLog
{
public:
    explicit GameLog(bool showAll);
    // The first error since the last call; empty when there was none.
    std::string TakeError();

    // From now on errors with this text in them are expected.
    static void Allow(const std::string& text);
    // Whether a line with this text was logged since the game started.
    static bool Has(const std::string& text);

private:
    Log::Capture m_Capture;
};
