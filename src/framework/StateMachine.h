// What a ship or a bullet is doing right now, and what it does next.
//
// A state is one way to behave: waiting, hovering, flying home. It has no data; everything is in the owner,
// so one instance serves all owners:
//
//     struct ShipHoverState : State<Ship>
//     {
//         void Enter(Ship& ship) override { ship.OnStartHover(); }
//         void Execute(Ship& ship) override { ship.OnHovering(); }
//     };
//     ...
//     m_StateMachine.ChangeState<ShipHoverState>();
//
// The machine belongs to its owner, who calls Update once a frame. A state may change the state of its own
// machine at any moment.
#pragma once

#include "framework/MatchPause.h"
#include "framework/Telegram.h"

template <class Owner>
class State
{
public:
    virtual ~State() = default;
    virtual void Enter(Owner& /*owner*/) {}
    virtual void Execute(Owner& /*owner*/) {} // once a frame
    virtual void Exit(Owner& /*owner*/) {}
    // True when it was for this state.
    virtual bool OnMessage(Owner& /*owner*/, const Telegram& /*telegram*/) { return false; }
};

// The one instance of a state.
template <class S>
S* StateInstance()
{
    static S state;
    return &state;
}

template <class Owner>
class StateMachine
{
public:
    using AnyState = State<Owner>;

    explicit StateMachine(Owner& owner) : m_Owner(owner) {}
    StateMachine(const StateMachine&) = delete;
    StateMachine& operator=(const StateMachine&) = delete;

    // For the beginning: nobody enters or leaves.
    void SetCurrentState(AnyState* state) { m_CurrentState = state; }
    void SetPreviousState(AnyState* state) { m_PreviousState = state; }
    // Runs every frame, before the current state.
    void SetGlobalState(AnyState* state) { m_GlobalState = state; }

    AnyState* CurrentState() const { return m_CurrentState; }
    AnyState* PreviousState() const { return m_PreviousState; }
    AnyState* GlobalState() const { return m_GlobalState; }
    // The one changed to last. A state that is being left can see here what comes.
    AnyState* NextState() const { return m_NextState; }
    bool IsInState(const AnyState* state) const { return m_CurrentState == state; }
    template <class S>
    bool IsInState() const
    {
        return IsInState(StateInstance<S>());
    }

    // One frame. Nothing happens while the match is paused.
    void Update()
    {
        if (MatchPause::IsOn())
            return;
        if (m_GlobalState)
            m_GlobalState->Execute(m_Owner);
        if (m_CurrentState) // maybe a new one by now
            m_CurrentState->Execute(m_Owner);
    }

    // Leaves the current state and enters the new one, even if it is the same.
    void ChangeState(AnyState* state)
    {
        if (!state)
            return;
        m_NextState = state;
        m_PreviousState = m_CurrentState;
        if (m_CurrentState)
            m_CurrentState->Exit(m_Owner);
        m_CurrentState = state;
        state->Enter(m_Owner);
    }
    template <class S>
    void ChangeState()
    {
        ChangeState(StateInstance<S>());
    }
    void RevertToPreviousState() { ChangeState(m_PreviousState); }

    // Offers it to the current state, then to the global one. The pause doesn't matter here.
    bool HandleMessage(const Telegram& telegram)
    {
        return (m_CurrentState && m_CurrentState->OnMessage(m_Owner, telegram)) ||
               (m_GlobalState && m_GlobalState->OnMessage(m_Owner, telegram));
    }

private:
    Owner& m_Owner;
    AnyState *m_CurrentState = nullptr, *m_PreviousState = nullptr, *m_GlobalState = nullptr,
             *m_NextState = nullptr;
};
