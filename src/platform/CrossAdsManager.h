// Advertises the makers' other games: by a small icon that changes from time to time, and in a list. A tap opens a game's web
// page. The game gives no address of a list (see CrossAdsConfig.h), so nothing is fetched and nothing shows.
#pragma once

#include "engine/scene/Component.h"
#include "platform/CrossAdsConfig.h"

#include <functional>

class Picture;
class PlatformCard;

class CrossAdsManager : public Component
{
public:
    // Does nothing without an address, or when a list is there or on its way.
    static void Preload(const std::string& listAddress, const std::string& secondAddress);

    static void ShowFloatAds();
    static void ShowFloatAds(Vector2 atPos, Vector2 size); // its middle, from the screen's lower left corner
    static void HideFloatAds();
    static void ShowAdList(); // all of them, above everything else
    static void HideAdList();

    // Whether the network answers; the action hears it within ten seconds.
    static void CheckInternetConnection(std::function<void(bool)> action);

    void OnClickFloatAds();

    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Routine Load(std::string address);
    Routine LoadIcons();
    void SetEnabled(bool isEnabled);

    static inline Ref<CrossAdsManager> s_Instance;
    CrossAdsConfig m_Config;
    const AdsItem* m_Shown = nullptr;
    bool m_IsEnabled = false;
    double m_NextChange = 0.; // real time: a pause doesn't stretch it
    Ref<Picture> m_Icon;
    Ref<Object> m_Row;
    Ref<PlatformCard> m_List; // while it is open
};
