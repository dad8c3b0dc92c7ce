// Stands in for a platform where none can be reached. Its cards say so: a payment takes no money, a card takes a video's
// place, and nothing leaves this machine. What was paid and not yet finished is written down in the player's folder.
//
// assets/Data/Platform.json has what it knows: configuration, what it offers, and the gift codes.
#pragma once

#include "engine/data/DataNode.h"
#include "engine/scene/Component.h"
#include "platform/sdk/ISdkProxyClient.h"

class LocalPlatform : public ISdkProxyClient
{
public:
    LocalPlatform();

    std::string GetConfig() override;
    std::string GetAppInfo(const std::string& key) override;
    AppIdentity GetApp() override;
    std::string GetChannel() override;
    std::vector<PayPoint> GetPayPoints() override; // the whole catalog, at its own prices
    bool IsAppInstalled(const std::string& /*package*/) override { return false; }

    void Pay(const PayPoint& product, PayListener listener) override;
    static bool WriteDownPaid(const PayPoint& product); // false when the disk refuses
    void CheckPay(int payId, const std::string& payCode, PayListener listener) override;
    bool FinishPay(int payId, const std::string& payCode) override;

    void Exit(ExitListener listener) override;
    void ExCode(const std::string& code, ExcodeListener listener) override;
    void OpenPage(const std::string& page) override;
    void LogEvent(const std::string& name, const std::string& json) override;

    bool IsRewardVideoAdLoaded() override { return !m_Video; }
    void ShowRewardVideoAd(AdListener listener) override;
    // It has nothing to advertise: no card comes between the player and his game unasked.
    bool IsInterstitialAdLoaded() override { return false; }
    void ShowInterstitialAd(AdListener /*listener*/) override {}
    void ShowBannerAd(AdPosition /*position*/) override {}
    void HideBannerAd() override {}
    void ShowFloatAd(AdPosition /*position*/) override {}
    void HideFloatAd() override {}

private:
    void Redeem(const std::string& code, const ExcodeListener& listener) const;
    DataNode m_Data;
    Ref<Component> m_Video; // while it is shown
};
