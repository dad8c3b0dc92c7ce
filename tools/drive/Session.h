// A whole script from its first line to its last. The game runs in a process of its own, and in a new one
// after each `restart`, as on a phone; so a crash is told with its line too.
#pragma once

#include "Script.h"

struct SessionOptions
{
    std::string userFolder; // empty: a new one, thrown away at the end
    bool showAll = false;
    std::string rooms; // "host:port" of a room server; empty: online play finds none
};

bool PlaySession(const Script& script, const SessionOptions& options);
