#include "engine/ProgramWide.h"
#include "engine/input/InputDispatcher.h"
#include "engine/particles/Particles.h"
#include "engine/time/Clock.h"
#include "ui/TapEffectControll.h"
#include "ui/UnscaleTimeParticle.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

// Sets a component's field, as a scene file would.
template <class T> void Set(Component& component, std::string_view member, T value) {
    const Field* field = component.GetType().FindMember(member);
    *reinterpret_cast<T*>(reinterpret_cast<std::byte*>(&component) + field->Offset) = value;
}

TEST(TapEffectTest, SparksFollowTheFingerEvenWhilePaused) {
    SceneObject& place = SceneObject::Make("place");
    const auto make = [&](const char* name, bool isLooping) {
        SceneObject& object = SceneObject::Make(name, place);
        object.SetActive(false);
        Particles& particles = object.AddComponent<Particles>();
        object.AddComponent<Gui::UnscaleTimeParticle>();
        Set(particles, "plays", false);
        Set(particles, "loop", isLooping);
        Set(particles, "rate", 100.0f);
        Set(particles, "duration", 0.1f);
        Set(particles, "life", Vector2{0.4f, 0.4f});
        object.SetActive(true);
        return Ref(&particles);
    };
    const Ref<Particles> tap = make("tap", false), hold = make("hold", true);
    auto& effect = SceneObject::Make("effect").AddComponent<Gui::TapEffectControll>();
    Set(effect, "parent", Ref(&place));
    Set(effect, "tap", tap);
    Set(effect, "hold", hold);
    const auto wait = [](float seconds) {
        for (int frame = 0; frame < std::lround(seconds * 50); ++frame) Stage::Current().Step(0.02f);
    };
    Clock::SetTimeScale(0);
    wait(0.1f);
    InputDispatcher::Instance().Press(0, {300, 200});
    wait(0.04f);
    EXPECT_EQ(place.AnchoredPosition(), Vector2(300, 200));
    EXPECT_TRUE(tap->IsPlaying());
    InputDispatcher::Instance().Move(0, {320, 200});
    wait(0.7f);
    EXPECT_EQ(place.AnchoredPosition(), Vector2(320, 200));
    EXPECT_FALSE(tap->IsPlaying()); // plays once per touch
    effect.PlayHoldEffect();
    wait(1);
    EXPECT_TRUE(hold->IsPlaying());
    InputDispatcher::Instance().Release(0);
    wait(0.6f);
    EXPECT_FALSE(hold->IsPlaying());
    EndProgram();
}

} // namespace
