#include "platform/AnalyticsManager.h"

#include "platform/FirebaseManager.h"

void AnalyticsManager::SetLevelToUserProperty(int level)
{
    FirebaseManager::Instance().SetUserProperty("UserLevel", std::to_string(level));
}
