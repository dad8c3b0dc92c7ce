// Rewards that are neither bought nor part of a quest: for time online, the lucky spin, the boxes and VIP
// ranks.
#pragma once

#include "config/ItemPackage.h"

#include <string>
#include <vector>

struct OnlinePackage
{
    int id = 0;
    double requiredTime = 0.0; // seconds online
    ItemPackage item;
};

struct SpinPackage
{
    int id = 0;
    ItemPackage item;
    float chance = 0.f; // weight among the slots
};

struct BoxRewardPackage
{
    int id = 0;
    ItemPackage item;
    int chance = 0; // weight among the box's rows
};

struct VipPackage
{
    int id = 0; // the rank
    int requiredVipPoint = 0;
    std::vector<ItemPackage> items; // to claim once
    std::vector<std::string> permanentBenefitDescriptions;

    // A copy: the caller may change it.
    std::vector<ItemPackage> GetPackage() const { return items; }
};
