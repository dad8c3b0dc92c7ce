// Keeps its object, a child of a skeleton's object, where a part of that skeleton is: a muzzle, a flame, a
// light.
#pragma once

#include "engine/scene/Component.h"

#include <string>

class PartFollower : public Component
{
public:
    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // "Part"
    // For the main loop, when the skeletons have moved.
    static void FollowAll();

    std::string m_Part;

private:
    void Follow();
};
