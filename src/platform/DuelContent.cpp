/*
 * Boils the data that shapes a match down to one checksum; a file that matters but isn't listed
 * here would differ unnoticed.
 */
#include "platform/DuelContent.h"

#include "engine/core/Files.h"

std::string DuelContent()
{
    return Files::Checksum({"Data/Enemy.json", "Data/Fighter.json", "Data/Main.json", "Data/Power.json",
                            "Data/Sub.json", "Data/SubFighter.json", "templates/bosses", "templates/combat",
                            "templates/enemies", "templates/items", "templates/levels/endless",
                            "templates/levels/ways.json", "templates/player"});
}
