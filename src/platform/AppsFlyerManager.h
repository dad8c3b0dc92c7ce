// Where purchases would be told to whoever advertised the game. Nobody listens; the log shows them.
#pragma once

#include "engine/core/Log.h"

class AppsFlyerManager
{
public:
    static void TrackEvent(const std::string& price, const std::string& currencyCode)
    {
        Log::Info("Firebase Purchase Event " + price + " Currency Code " + currencyCode);
    }
};
