#include "online/OnlineSettings.h"

#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/data/DataNode.h"

OnlineSettings OnlineSettings::Read()
{
    OnlineSettings settings;
    settings.BossEvent = Files::Cache("boss_event.json"); // where all players of this machine find it
    settings.Country = Preferences::GetString("countryCode", "unknown");
    const std::string path = Files::User("online.json");
    if (!Files::Exists(path))
        return settings;
    const DataNode file = DataNode::FromFile(path);
    for (const auto& [name, text] :
         {std::pair("RoomServer", &settings.RoomServer), std::pair("BossEvent", &settings.BossEvent),
          std::pair("Config", &settings.Config), std::pair("Country", &settings.Country)})
        if (const DataNode* value = file.Find(name))
            *text = value->AsText();
    return settings;
}
