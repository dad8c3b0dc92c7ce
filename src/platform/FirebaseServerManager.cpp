/*
 * Logs a boss event's record and writes it to the file from the settings.
 */
#include "platform/FirebaseServerManager.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "platform/BossInfor.h"
#include "platform/OnlineSettings.h"

void FirebaseServerManager::CreateBossInformation(const BossInfor& boss,
                                                  const std::function<void(bool)>& onComplete)
{
    const std::string record = boss.ToJsonString();
    Log::Info(record);
    const std::string file = OnlineSettings::Read().BossEvent;
    // A web address can't be written to: the callback hears false, and Files::Write isn't even
    // tried.
    onComplete(!file.starts_with("http") && Files::Write(file, record));
}
