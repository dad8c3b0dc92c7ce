// Advertises the makers' other games. No list of them is given, so nothing shows.
#pragma once

#include <string>

class CrossAdsManager
{
public:
    static void Preload(const std::string& /*listAddress*/, const std::string& /*secondAddress*/) {}
    static void ShowFloatAds() {}
    static void HideFloatAds() {}
};
