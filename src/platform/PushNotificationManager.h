// Reminders on the phone while the game is closed. No service sends any.
#pragma once

class PushNotificationManager
{
public:
    static void ScheduleDailyPush() {}
    static void ScheduledFullLivePush(int /*seconds*/) {} // when all lives will be back
    static void ClearAllPush() {}
    static void ClearOldFullLivesPush() {}
    static void AskNotificationPermission() {}
};
