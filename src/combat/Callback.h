// Whom to call back once, and for whom: the call is silent when its owner is gone.
//
//     enemy.SetDeadCallback({this, [this] { --m_Alive; }});
#pragma once

#include "engine/core/Ref.h"

#include <functional>

template <class... Args>
class Callback
{
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    Callback(const Trackable* owner, std::function<void(Args...)> call)
        : m_Owner(owner), m_Call(std::move(call))
    {
    }

    explicit operator bool() const { return m_Owner && m_Call; }
    // The one who is called may set or clear the very callback.
    void operator()(Args... args) const
    {
        if (*this) {
            const auto call = m_Call;
            call(args...);
        }
    }

private:
    Ref<const Trackable> m_Owner;
    std::function<void(Args...)> m_Call;
};
