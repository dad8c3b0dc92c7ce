// Advertises the makers' other games by a small icon that changes from time to time; a tap opens a game's web page. The game
// gives no address of a list, so nothing is fetched and nothing shows.
//
//     { "changeAdsDuration": 10, "adsList": [ { "percentage": 3, "floatAdsImageUrl": "https://...", "adsUrl": "https://..." } ] }
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class DataNode;
class Picture;

// The games of such a list, and whose turn it is: each as often as its percentage says.
struct CrossAdsConfig
{
    struct AdsItem
    {
        float percentage = 0.f;
        std::string floatAdsImageUrl, adsUrl;
        float timer = 1.f; // grows with each turn
        SpriteRef icon;    // once it is downloaded
    };
    float changeAdsDuration = 0.f; // seconds
    std::vector<AdsItem> adsList;

    static CrossAdsConfig Read(const DataNode& list);
    AdsItem* GetNextAd(); // none when no percentage is above 0
};

class CrossAdsManager : public Component
{
public:
    // Does nothing without an address, or when a list is there or on its way.
    static void Preload(const std::string& listAddress, const std::string& secondAddress);
    static void ShowFloatAds();
    static void HideFloatAds();

    void OnClickFloatAds();

    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Routine Load(std::string address);
    void SetEnabled(bool isEnabled);

    static inline Ref<CrossAdsManager> s_Instance;
    CrossAdsConfig m_Config;
    const CrossAdsConfig::AdsItem* m_Shown = nullptr;
    bool m_IsEnabled = false;
    double m_NextChange = 0.; // real time: a pause doesn't stretch it
    Ref<Picture> m_Icon;
};
