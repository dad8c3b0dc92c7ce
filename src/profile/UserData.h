// What a social service would keep of a player for his friends. No service is attached, so only the sample script
// below touches the form.
#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <vector>

struct LevelData
{
    int score, star;
};
struct ChestData
{
    int chest, map;
};
struct InviteData
{
    int invite;
};
struct UserData
{
    std::string fbid, fbName, email;
    std::vector<LevelData> levels;
    std::vector<ChestData> chests;
    std::vector<InviteData> invites;
};
struct UserDataFlatten
{
    std::string fbid;
    int score, star;
};

// For developers: placed in a scene, it shows on the log how such data reads.
class UserDataEditor : public Component
{
public:
    std::string text; // data to check: the log tells where it is broken

    void OnStart() override;
    void Describe(Fields& fields) override;
};
