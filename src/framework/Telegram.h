// What one fighting object tells another: follow, chase, go there, leave. Told at once, from call to call.
#pragma once

#include "engine/scene/Object.h"

#include <cmath>

enum class MessageTypes
{
    Msg_None,
    Msg_Follow,
    Msg_Chase,
    Msg_MoveToTarget,
    Msg_MoveOut
};

struct Telegram
{
    // Two that are nearer in time than this, in seconds, may be the same.
    static constexpr float SmallestDelay = 0.25f;

    float DispatchTime = -1.f;      // game time at which it is due; 0 is at once
    int Sender = -1, Receiver = -1; // ids of entities, -1 for none
    MessageTypes Msg = MessageTypes::Msg_None;
    Ref<Object> ExtraObject; // whom to follow
    Vector3 ExtraVector;     // where to go

    // The same order from the same sender at nearly the same time.
    bool operator==(const Telegram& other) const
    {
        return std::abs(DispatchTime - other.DispatchTime) < SmallestDelay && Sender == other.Sender &&
               Receiver == other.Receiver && Msg == other.Msg;
    }
};
