// What a player or an operator may settle himself, in the file online.json of his folder:
//
//     { "RoomServer": "rooms.example.org:5055", "BossEvent": "https://example.org/event.json" }
//
// Without it the game plays with whoever is on this machine.
#pragma once

#include <string>

struct OnlineSettings
{
    static OnlineSettings Read();
    static void Settle(const OnlineSettings& settings); // in place of the file, for tools

    std::string RoomServer; // "host:port", or "tls://host:port"; empty: one that the game starts itself
    std::string BossEvent;  // a file or a page with the running boss event; the console writes the file
};
