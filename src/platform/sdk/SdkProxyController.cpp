#include "platform/sdk/SdkProxyController.h"

#include "engine/app/Device.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/data/DataNode.h"
#include "engine/scene/Object.h"

#include <algorithm>
#include <nlohmann/json.hpp>

REGISTER_COMPONENT(SdkProxyController);

void SdkProxyController::OnCreate()
{
    s_Instance = this;
    s_Paying.clear();
    GetObject().KeepAcrossScenes();
}

bool SdkProxyController::IsInitialized()
{
    return s_Instance && SdkProxy::HasClient();
}

// So that no screen changes in the midst of a frame. Waits for nothing once the game is over.
void SdkProxyController::AtEndOfFrame(std::function<void()> call)
{
    if (s_Instance && call)
        s_Instance->StartRoutine(s_Instance->Finish(std::move(call)));
}

Routine SdkProxyController::Finish(std::function<void()> call)
{
    co_await EndOfFrame();
    call();
}

// --- Payments.

std::optional<PayPoint> SdkProxyController::GetPayPoint(const std::string& productId)
{
    const std::vector<PayPoint> products = GetPayPoints();
    const auto found = std::ranges::find(products, productId, &PayPoint::code);
    return found == products.end() ? std::nullopt : std::optional(*found);
}

std::optional<PayPoint> SdkProxyController::GetPayPoint(int payId)
{
    const std::vector<PayPoint> products = GetPayPoints();
    const auto found = std::ranges::find(products, payId, &PayPoint::id);
    return found == products.end() ? std::nullopt : std::optional(*found);
}

std::string SdkProxyController::FormatPrice(int payId)
{
    const int price = GetPayPoint(payId).value_or(PayPoint()).price;
    Log::Info("FormatPrice payId=" + std::to_string(payId) + ", price=" + std::to_string(price));
    return std::to_string(price / 100) + "元";
}

bool SdkProxyController::EndPaying(const SdkProxy::OpenPayment& payment)
{
    if (s_Paying != payment.token)
        return false;
    s_Paying.clear();
    return true;
}

void SdkProxyController::Pay(const PayPoint& product, const SdkProxy::OpenPayment& payment,
                             OnPaid onPaySuccess, OnFailed onPayFailure, std::function<void()> onPayCanceled)
{
    s_Paying = payment.token;
    SdkProxy::Pay(product, {.onPaySuccess =
                                [payment, onPaySuccess] {
                                    Log::Info("HandlePaySuccess");
                                    EndPaying(payment);
                                    AtEndOfFrame([payment, onPaySuccess] { onPaySuccess(payment); });
                                },
                            .onPayFailure =
                                [payment, onPayFailure](const FailedEventArgs& why) {
                                    Log::Info("HandlePayFailed " + why.Message);
                                    EndPaying(payment);
                                    SdkProxy::ForgetPayment(payment);
                                    AtEndOfFrame([why, onPayFailure] { onPayFailure(why); });
                                },
                            .onPayCanceled =
                                [payment, onPayCanceled] {
                                    Log::Info("HandlePayCanceled");
                                    EndPaying(payment);
                                    SdkProxy::ForgetPayment(payment);
                                    onPayCanceled();
                                }});
}

void SdkProxyController::CheckPay(const SdkProxy::OpenPayment& payment, OnPaid onPaySuccess,
                                  OnFailed onPayFailure)
{
    const auto fail = [payment, onPayFailure](const FailedEventArgs& why) {
        Log::Info("HandlePayFailed " + why.Message);
        // The player may still be about to pay, or the platform may know more next time.
        if (!EndPaying(payment) && why.Code == FailedEventArgs::kNotPaid)
            SdkProxy::ForgetPayment(payment);
        AtEndOfFrame([why, onPayFailure] { onPayFailure(why); });
    };
    SdkProxy::CheckPay(payment, {.onPaySuccess =
                                     [payment, onPaySuccess] {
                                         Log::Info("HandlePaySuccess");
                                         EndPaying(payment);
                                         AtEndOfFrame([payment, onPaySuccess] { onPaySuccess(payment); });
                                     },
                                 .onPayFailure = fail,
                                 .onPayCanceled =
                                     [fail] {
                                         fail({-1, "Canceled"});
                                     }});
}

// --- Dialogs, pages, reports.

void SdkProxyController::Exit(std::function<void()> onConfirm, std::function<void()> onCancel)
{
    if (!onConfirm)
        onConfirm = &Device::Quit;
    SdkProxy::Exit({[onConfirm = std::move(onConfirm)] {
                        Log::Info("HandleExitConfirm");
                        AtEndOfFrame(onConfirm);
                    },
                    [onCancel = std::move(onCancel)] {
                        Log::Info("HandleExitCancel");
                        if (onCancel)
                            onCancel();
                    }});
}

void SdkProxyController::Excode(const std::string& code, std::function<void(const DataNode&)> onSuccess,
                                std::function<void(const std::string&)> onFailure,
                                std::function<void()> onCanceled)
{
    const auto isTaken = std::make_shared<bool>(false); // a platform may confirm it twice
    const auto take = [onSuccess = std::move(onSuccess), isTaken](const std::string& json) {
        Log::Info("HandleExcodeSuccess");
        const DataNode answer = DataNode::Parse(json, "the platform's answer to a gift code");
        const DataNode* mark = answer.Find("mark");
        if (const DataNode* award = answer.Find("award"); award && !std::exchange(*isTaken, true))
            AtEndOfFrame([onSuccess, given = *award, used = mark ? mark->AsText() : ""] {
                if (!used.empty())
                    Preferences::SetInt(used, 1);
                onSuccess(given);
            });
    };
    const auto refuse = [onFailure = std::move(onFailure)](const std::string& reason) {
        AtEndOfFrame([onFailure, reason] { onFailure(reason); });
    };
    SdkProxy::ExCode(code, {take, refuse, std::move(onCanceled)});
}

void SdkProxyController::LogEvent(const std::string& name, const std::map<std::string, std::string>& values)
{
    SdkProxy::LogEvent(name, values.empty() ? "{}" : nlohmann::json(values).dump());
}
