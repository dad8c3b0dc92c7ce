// A state that only says which of its owner's operations run when it is entered, each frame, and when it is left:
//
//     struct BossLandState : MethodState<Character, &Boss::OnStartLand, &Boss::OnLanding> {};
//
// The operations may belong to a class derived from the owner; only such owners may be in this state.
#pragma once

#include "framework/StateMachine.h"

template <class Owner, auto kEnter, auto kExecute = nullptr, auto kExit = nullptr>
struct MethodState : State<Owner>
{
    void Enter(Owner& owner) override { Run<kEnter>(owner); }
    void Execute(Owner& owner) override { Run<kExecute>(owner); }
    void Exit(Owner& owner) override { Run<kExit>(owner); }

private:
    template <class Class>
    static Class& As(Owner& owner, void (Class::*)())
    {
        return static_cast<Class&>(owner);
    }
    template <auto kMethod>
    static void Run(Owner& owner)
    {
        if constexpr (!std::is_null_pointer_v<decltype(kMethod)>)
            (As(owner, kMethod).*kMethod)();
    }
};
