// What a player or an operator may settle himself, in the file online.json of his folder:
//
//     { "RoomServer": "rooms.example.org:5055", "BossEvent": "https://example.org/event.json", "Country": "DE" }
//
// Without it the game plays with whoever is on this machine.
#pragma once

#include <string>

struct OnlineSettings
{
    static OnlineSettings Read();

    std::string RoomServer; // "host:port", or "tls://host:port"; empty: one that the game starts itself
    std::string BossEvent;  // a file or a page with the running boss event; the console writes the file
    std::string Config;     // a page with values in place of the defaults: see FirebaseRemoteConfigManager
    std::string Country;    // whose flag others see with his name
};
