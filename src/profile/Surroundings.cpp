#include "profile/Surroundings.h"

namespace Surroundings {

bool IsCheating()
{
    return false;
}

bool IsTestDevice()
{
    return false;
}

void AskToOpenGemShop() {}
void AskToOpenGoldShop() {}
void ShowDailyBenefit() {}

} // namespace Surroundings
