// Reminders on the phone while the game is closed. No service sends any.
#pragma once

class PushNotificationManager
{
public:
    static void ScheduleDailyPush() {}
    static void AskNotificationPermission() {}
};
