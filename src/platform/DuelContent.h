// What the players of a duel must have alike to be judged fairly: waves, enemies, ships and their guns.
#pragma once

#include <string>

// Changes with any of it. Players for whom it differs never meet.
std::string DuelContent();
