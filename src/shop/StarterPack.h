// The offer of packs for beginners. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

struct IAPPackage;

class StarterPack : public UICanvas
{
public:
    void InitPack() {} // before it is shown
    // Standing alone, it shows no buttons for the other packs.
    void SelectPack(const IAPPackage* /*pack*/, bool /*standsAlone*/) {}
};
