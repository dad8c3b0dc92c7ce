#include "platform/sdk/AndroidBackButtonHandler.h"

#include "config/GameText.h"
#include "engine/scene/GameTime.h"
#include "platform/sdk/SdkProxyController.h"
#include "platform/sdk/Toast.h"

void AndroidBackButtonHandler::OnBackKey()
{
    constexpr double kSeconds = 3.;
    constexpr int kPressAgain = 1305;
    static double s_LastTime = -kSeconds;
    const double now = GameTime::RealNow();
    if (now >= s_LastTime && now - s_LastTime < kSeconds) // time begins anew with each game of a test
        return SdkProxyController::Exit({}, {});
    Toast::ShowMessage(GameText(kPressAgain));
    s_LastTime = now;
}
