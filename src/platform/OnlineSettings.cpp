/*
 * Gives the settings by rank: what Settle left wins outright, then online.json, then the defaults.
 * The file is read anew at each call.
 */
#include "platform/OnlineSettings.h"

#include "engine/core/Files.h"
#include "engine/data/DataNode.h"

#include <optional>

static std::optional<OnlineSettings> s_Settled;

void OnlineSettings::Settle(const OnlineSettings& settings)
{
    s_Settled = settings;
}

OnlineSettings OnlineSettings::Read()
{
    if (s_Settled)
        return *s_Settled;
    OnlineSettings settings;
    settings.BossEvent = Files::Cache("boss_event.json"); // where all players of this machine find it
    const std::string path = Files::User("online.json");
    if (!Files::Exists(path))
        return settings;
    const DataNode file = DataNode::FromFile(path);
    // Each name goes with a pointer to its field, so only what the file holds is replaced: with
    // RoomServer alone, BossEvent keeps its path in the cache.
    for (const auto& [name, text] :
         {std::pair("RoomServer", &settings.RoomServer), std::pair("BossEvent", &settings.BossEvent)})
        if (const DataNode* value = file.Find(name))
            *text = value->AsText();
    return settings;
}
