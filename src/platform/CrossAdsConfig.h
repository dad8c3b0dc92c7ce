// Other games of the makers, as a page on the web lists them, and whose turn it is:
//
//     { "changeAdsDuration": 10, "adsList": [ {
//         "percentage": 3, "floatAdsImageUrl": "https://...", "adsUrl": "https://store.example.org/?game=ion.heron",
//         "adsTitle": "Ion Heron", "adsDescription": "Fly!", "adsIconUrl": "https://..."
//     } ] }
#pragma once

#include "engine/draw/Sprite.h"

#include <string>
#include <vector>

class DataNode;

struct AdsItem
{
    float percentage = 0.f;
    std::string floatAdsImageUrl, adsUrl; // the address ends in "=" and the game's package
    std::string adsTitle, adsDescription, adsIconUrl;

    bool isInstalled = false;   // then only the list has it
    float timer = 1.f;          // grows with each turn
    SpriteRef floatImage, icon; // once they are downloaded
};

struct CrossAdsConfig
{
    float changeAdsDuration = 0.f; // seconds
    std::vector<AdsItem> adsList;

    static CrossAdsConfig Read(const DataNode& list);
    AdsItem* GetNextAd(); // each as often as its percentage says; none when there is no such game
};
