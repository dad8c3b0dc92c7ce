// Where the host of a boss event writes its record, for all players to read: the file that his settings name.
#pragma once

#include <functional>

struct BossInfor;

class FirebaseServerManager
{
public:
    // The callback hears whether it is written.
    static void CreateBossInformation(const BossInfor& boss, const std::function<void(bool)>& onComplete);
};
