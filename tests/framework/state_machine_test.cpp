// State machines: the order of a change, the pause, and who hears a telegram first.
#include "framework/StateMachine.h"

#include <gtest/gtest.h>

namespace {
struct Ship
{
    std::string calls;
    StateMachine<Ship> machine{*this};
    std::string Calls() { return std::exchange(calls, {}); }
};

template <char kName>
struct Named : State<Ship>
{
    void Enter(Ship& ship) override { ship.calls += std::string("+") + kName; }
    void Execute(Ship& ship) override { ship.calls += kName; }
    void Exit(Ship& ship) override
    {
        ship.calls += std::string("-") + kName;
        if (ship.machine.CurrentState() == this && ship.machine.NextState() == StateInstance<Named<'B'>>())
            ship.calls += "(B next)";
    }
};
using A = Named<'A'>;
using B = Named<'B'>;

struct Leave : State<Ship>
{
    void Execute(Ship& ship) override
    {
        ship.calls += "!";
        if (ship.machine.IsInState<A>())
            ship.machine.ChangeState<B>();
    }
    bool OnMessage(Ship&, const Telegram& telegram) override
    {
        return telegram.Msg == MessageTypes::Msg_MoveOut;
    }
};

struct StateMachineTest : testing::Test
{
    Ship ship;
};
} // namespace

TEST_F(StateMachineTest, AChangeLeavesThenEnters)
{
    auto& machine = ship.machine;
    machine.RevertToPreviousState(); // there is none yet
    machine.SetCurrentState(StateInstance<A>());
    machine.Update();
    machine.ChangeState<B>();
    EXPECT_EQ(ship.Calls(), "A-A(B next)+B");
    machine.RevertToPreviousState();
    EXPECT_EQ(ship.Calls(), "-B+A");
    machine.ChangeState<A>();
    EXPECT_EQ(ship.Calls(), "-A+A") << "the same state is left and entered too";
    EXPECT_TRUE(machine.IsInState<A>());
    EXPECT_EQ(machine.PreviousState(), StateInstance<A>());
}

TEST_F(StateMachineTest, TheGlobalStateRunsFirstAndMayChangeTheOther)
{
    ship.machine.SetCurrentState(StateInstance<A>());
    ship.machine.SetGlobalState(StateInstance<Leave>());
    MatchPause::Set(true);
    ship.machine.Update();
    EXPECT_EQ(ship.Calls(), "");
    EXPECT_TRUE(ship.machine.HandleMessage({.Msg = MessageTypes::Msg_MoveOut}))
        << "messages come in the pause too";
    EXPECT_FALSE(ship.machine.HandleMessage({.Msg = MessageTypes::Msg_Chase}));
    MatchPause::Set(false);
    ship.machine.Update();
    EXPECT_EQ(ship.Calls(), "!-A(B next)+BB");
}

TEST_F(StateMachineTest, TelegramsAreTheSameWithinAQuarterOfASecond)
{
    const Telegram order{.DispatchTime = 1.f, .Sender = 3, .Msg = MessageTypes::Msg_Chase};
    Telegram other = order;
    other.DispatchTime = 1.2f;
    EXPECT_EQ(order, other);
    other.DispatchTime = 1.25f;
    EXPECT_NE(order, other);
}
