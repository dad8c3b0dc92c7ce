// All that may come out of a box passes by, without end.
#pragma once

#include "config/RewardPackages.h"
#include "engine/scene/Component.h"

#include <vector>

class RewardTicker : public Component
{
public:
    void Fill(std::vector<BoxRewardPackage> rewards);

    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    // Of the reward that is next.
    void ShowNextOn(Object& tile);

    Ref<Object> m_Strip; // of tiles; the first one becomes the last when it has passed
    std::vector<BoxRewardPackage> m_Rewards;
    std::size_t m_Next = 0;
};
