// A hull whose plates move: the skeleton of a boss. While the boss fights, its idle animations take turns. What it does as
// it transforms stays: a plate that was torn off is gone, and the idle animations go on with the rest. With its death it
// plays "die", if it has that.
#pragma once

#include "engine/scene/Component.h"
#include "framework/MatchPause.h"

#include <string>
#include <vector>

class SkeletonAnimation;

class MovingHull : public Component
{
public:
    void Rebuild();                                        // whole again, before a fight
    void TakeTurns(const std::vector<std::string>& idles); // from now on; none changes nothing
    void Transform(const std::string& animation);          // "" is none

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnCreate() override;
    void Describe(Fields& fields) override; // "Idles"

    std::vector<std::string> m_Idles; // those of its arrival

private:
    Routine PlayIdles(std::vector<std::string> idles);
    Ref<SkeletonAnimation> m_Skeleton; // its object's
    int m_Transformations = 0;         // each lies on a track above those before it
};
