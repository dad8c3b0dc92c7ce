// A tween at work. Tween.h is what the game sees of it.
#pragma once

#include "engine/anim/Ease.h"
#include "engine/anim/PathLine.h"
#include "engine/scene/Object.h"

#include <array>
#include <functional>
#include <memory>
#include <vector>

struct TweenTask : Trackable
{
    // What it changes; two that share a part are in each other's way.
    enum Part : unsigned
    {
        kNothing = 0,
        kX = 1,
        kY = 2,
        kZ = 4,
        kAngle = 8,
        kScale = 16,
        kColor = 32,
        kAlpha = 64
    };
    using Values = std::array<float, 4>;

    Ref<Object> object;
    Ref<Component> component; // for a number of its own
    bool ofComponent = false;
    unsigned parts = kNothing;
    std::function<Values(const Object&)> read;
    std::function<void(Object&, const Values&)> write;

    Values from{}, to{};
    bool byAmount = false, shortestWay = false;
    float swings = 0.f, elasticity = 0.f; // of a punch
    PathLine path;

    Ease ease = Ease::OutQuad;
    double seconds = 0., time = 0.; // below 0 while it is delayed
    int times = 1;
    bool yoyo = false, realTime = false, paused = false;
    bool isNew = true, begun = false, over = false;
    std::function<void()> then;
    Ref<const Trackable> thenOwner;
    bool thenOwned = false;

    // In the order in which they were made.
    static std::vector<std::unique_ptr<TweenTask>>& All();

    bool IsOrphan() const { return !object || (ofComponent && !component); }
    bool IsInTheWayOf(const TweenTask& other) const
    {
        return !over && (parts & other.parts) && object == other.object;
    }
    void TakeOver(TweenTask& older);
    void Begin();
    void Show(float t);
    void Step(double delta);
    void Finish();
    void Kill();
};
