#include "framework/EventManager.h"

#include "framework/EventRegister.h"

#include <gtest/gtest.h>

namespace {

enum class Key { Open, Close };

TEST(EventManagerTest, SubscribersReceiveOnlyTheirEvents) {
    Engine::Object owner;
    Core::EventManager<Key> events;
    events.Raise(Key::Open, 1);
    std::string heard;
    const auto hear = [&](const char* who) {
        return [&, who](int32_t value) { heard += who + std::to_string(value); };
    };
    Engine::Subscription first = events.Subscribe<int32_t>(Key::Open, owner, hear("a"));
    events.Subscribe<int32_t>(Key::Open, owner, hear("b"));
    events.Raise(Key::Open, 1);
    first.Dispose();
    events.Raise(Key::Open, 2);
    events.Raise(Key::Close, 3);
    EXPECT_EQ(heard, "a1b1b2");
    EXPECT_THROW(events.Raise(Key::Open, 2.0f), std::logic_error);
    events.Subscribe<int32_t>(Key::Open, owner, [&](int32_t) { events.UnsubscribeAll(); });
    events.Subscribe<int32_t>(Key::Open, owner, hear("never"));
    events.Raise(Key::Open, 4);
    events.Raise(Key::Open, 5);
    EXPECT_EQ(heard, "a1b1b2b4");
}

TEST(EventManagerTest, AOneShotCallbackIsCalledOnce) {
    Engine::Object owner;
    Gui::Utils::EventRegister<int32_t> events;
    std::string heard;
    events.Regist(-1, true, owner, [&] {
        heard += "once";
        events.Regist(-1, false, owner, [&] { heard += "+"; }); // from the next time on
        events.OnAction(-1);
    });
    events.Regist(-1, false, owner, [&] { heard += "."; });
    events.OnAction(-1);
    EXPECT_EQ(heard, "once.+.");
    events.ClearAll();
    events.OnAction(-1);
    EXPECT_EQ(heard, "once.+.");
}

} // namespace
