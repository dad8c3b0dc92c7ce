#include "platform/sdk/SdkProxyController.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "platform/sdk/ExitDialog.h"

#include <nlohmann/json.hpp>

void SdkProxyController::Exit(std::function<void()> onConfirm, std::function<void()> onCancel)
{
    if (Object* dialog = Instantiate("ExitDialog"))
        dialog->Get<ExitDialog>()->Ask(std::move(onConfirm), std::move(onCancel));
}

void SdkProxyController::LogEvent(const std::string& name, const std::map<std::string, std::string>& values)
{
    Log::Info("event " + name + " " + nlohmann::json(values).dump());
}
