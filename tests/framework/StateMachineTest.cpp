#include "framework/StateMachine.h"

#include <gtest/gtest.h>

namespace {

using Gui::Utils::State;
using Gui::Utils::StateMachine;

// Records the steps of its states; '!' marks a state that is already the current one when entered.
struct Walker {
    std::string Steps;
    StateMachine<Walker> Machine{*this};
};
struct Noted : State<Walker> {
    explicit Noted(char name) : Name(name) {}
    void Enter(Walker& walker) override {
        walker.Steps += {'+', Name};
        if (walker.Machine.Current().Get() == this) walker.Steps += '!';
        if (Next) walker.Machine.ChangeState(std::exchange(Next, nullptr));
    }
    void Execute(Walker& walker) override { walker.Steps += Name; }
    void Exit(Walker& walker) override { walker.Steps += {'-', Name}; }

    char Name;
    Engine::Ptr<State<Walker>> Next;
};

TEST(StateMachineTest, OldStateIsCurrentUntilTheNewOneIsEntered) {
    Walker walker;
    const auto a = Engine::MakePtr<Noted>('a'), b = Engine::MakePtr<Noted>('b');
    walker.Machine.Update();
    walker.Machine.ChangeState(a);
    walker.Machine.Update();
    walker.Machine.ChangeState(a);
    EXPECT_EQ(walker.Steps, "+aa-a+a!");

    walker.Steps.clear();
    b->Next = a; // requested while b is being entered: b still ends up as the current state
    walker.Machine.ChangeState(b);
    walker.Machine.Update();
    walker.Machine.ChangeState(nullptr);
    walker.Machine.Update();
    EXPECT_EQ(walker.Steps, "-a+b-a+a!b-b");
}

} // namespace
