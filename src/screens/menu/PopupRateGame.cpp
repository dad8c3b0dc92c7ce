#include "screens/menu/PopupRateGame.h"

#include "engine/app/Device.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Button.h"
#include "framework/GUIManager.h"

REGISTER_COMPONENT(PopupRateGame);

namespace {
constexpr const char* kAnswer = "Rate_Game";
constexpr int kYes = 1, kNo = 2;
} // namespace

void PopupRateGame::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("linkRate", linkRate)("btNo", _btNo)("btYes", _btYes)("btLater", _btLater);
}

void PopupRateGame::OnStart()
{
    GUIManager::AddClickEvent(_btLater, [this] { OnLater(); });
    GUIManager::AddClickEvent(_btNo, [this] { OnNo(); });
    GUIManager::AddClickEvent(_btYes, [this] { OnRate(); });
}

void PopupRateGame::Answered()
{
    if (const auto callback = std::exchange(_MyCallback, {}))
        callback();
}

void PopupRateGame::OnLater()
{
    if (IsLeaving())
        return;
    Answered();
    OnClose();
}

void PopupRateGame::OnNo()
{
    if (IsLeaving())
        return;
    Preferences::SetInt(kAnswer, kNo);
    Answered();
    OnClose();
}

void PopupRateGame::OnRate()
{
    if (IsLeaving())
        return;
    Preferences::SetInt(kAnswer, kYes);
    Answered();
    if (!linkRate.empty())
        Device::OpenAddress(linkRate);
}

void PopupRateGame::OnBack()
{
    Answered();
    ScalingPopup::OnBack();
}
