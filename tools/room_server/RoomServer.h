// Carries the messages between the room service's rules and the players' lines. One thread does it all.
#pragma once

#include <string>

struct RoomServerSettings
{
    std::string address = "127.0.0.1"; // to listen at; "0.0.0.0" or "::" for the world
    int port = 5055;                   // 0: any free one
    std::string publicName; // "host:port" for players whom other servers send here; the above when left out
    std::string certificate, key; // files (PEM); with them all lines are encrypted
    std::string redis;            // "host:port", shared with other servers
    int linesPerAddress = 100;    // from one address of the network; this machine may have any number
    int idleSeconds = 0;          // ends when nobody was there for so long; 0: never
};

// Until SIGINT or SIGTERM. False, with a reason on the error stream, when it can't begin.
bool RunRoomServer(const RoomServerSettings& settings);
