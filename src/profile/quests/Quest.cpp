#include "profile/quests/Quest.h"

void Quest::SetTarget(MissionTargetID notice, int number)
{
    targetID = notice;
    targetNumber = number;
}

void Quest::OnCollect(int amount)
{
    collected = std::max(0, std::min(collected + amount, targetNumber));
}

std::string Quest::GetProgressString() const
{
    return std::to_string(collected) + "/" + std::to_string(targetNumber);
}

float Quest::GetProgress() const
{
    return targetNumber > 0 ? static_cast<float>(collected) / static_cast<float>(targetNumber) : 1.f;
}
