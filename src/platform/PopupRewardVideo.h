// Offers two rewards for watching a video. Its screen is still to come.
#pragma once

#include "config/ItemPackage.h"
#include "framework/UICanvas.h"

#include <vector>

class PopupRewardVideo : public UICanvas
{
public:
    void Setup(const std::vector<ItemPackage>& /*rewards*/, std::function<void()> /*onClose*/) {}
};
