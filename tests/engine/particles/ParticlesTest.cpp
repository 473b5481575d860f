#include "engine/particles/Particles.h"

#include "Places.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace ParticlesTests {

using namespace Engine;

class ParticlesTest : public testing::Test {
protected:
    ~ParticlesTest() override { EndProgram(); }

    template <class Value> static void Set(Particles& particles, std::string_view key, Value value) {
        const Field* field = particles.GetType().FindMember(key);
        field->Type->Copy(reinterpret_cast<char*>(&particles) + field->Offset, &value);
    }

    static Particles& Make(SceneObject& parent, Vector2 place) {
        SceneObject& object = SceneObject::Make("effect", parent);
        object.SetAnchoredPosition(place);
        Particles& particles = object.AddComponent<Particles>();
        Pixels disc(32, 32);
        for (int y = 0; y < 32; ++y)
            for (int x = 0; x < 32; ++x) {
                const float distance =
                    std::hypot(static_cast<float>(x) - 15.5f, static_cast<float>(y) - 15.5f);
                disc.At(x, y) =
                    static_cast<uint32_t>(std::clamp(1 - distance / 16, 0.0f, 1.0f) * 255) * 0x01010101u;
            }
        Set(particles, "sprite", MakePtr<Picture>(std::move(disc)));
        return particles;
    }

    static size_t CountBright() {
        const Pixels& frame = Renderer::Instance().Frame();
        return static_cast<size_t>(std::count_if(frame.Data.begin(), frame.Data.end(),
                                                 [](uint32_t pixel) { return (pixel & 255) > 40; }));
    }
};

TEST_F(ParticlesTest, AppearMoveAndExpire) {
    SceneObject& canvas = SceneObject::Make("canvas");
    canvas.AddComponent<Canvas>();
    Particles& burst = Make(canvas, {-400, 0});
    Set(burst, "burst", int32_t{40});
    Set(burst, "speed", Vector2{100, 300});
    Set(burst, "size", Vector2{10, 40});
    Set(burst, "gravity", -300.0f);
    Set(burst, "colour", Colour{1, 0.7f, 0.3f, 1});
    Set(burst, "material", Material::Light);
    Particles& fountain = Make(burst.Host(), {700, -200});
    Set(fountain, "rate", 60.0f);
    Set(fountain, "spread", 30.0f);
    Set(fountain, "speed", Vector2{400, 500});
    Set(fountain, "gravity", -500.0f);
    Set(fountain, "size", Vector2{20, 20});

    burst.Play();
    EXPECT_TRUE(burst.IsPlaying());
    for (int step = 0; step < 18; ++step) Stage::Current().Step(1.0f / 30);
    EXPECT_GT(CountBright(), 5000u);
    std::filesystem::create_directories(VELMORA_PICTURES_DIR);
    Renderer::Instance().SavePicture(std::string(VELMORA_PICTURES_DIR) + "/particles.png");
    for (int step = 0; step < 60; ++step) Stage::Current().Step(1.0f / 30);
    EXPECT_FALSE(burst.IsPlaying());
    EXPECT_EQ(CountBright(), 0u);
}

TEST_F(ParticlesTest, LongAndShortStepsGiveSimilarResults) {
    SceneObject& canvas = SceneObject::Make("canvas");
    canvas.AddComponent<Canvas>();
    Particles& fountain = Make(canvas, {0, 0});
    Set(fountain, "rate", 100.0f);
    Set(fountain, "loop", true);
    Set(fountain, "life", Vector2{0.5f, 0.5f});
    Set(fountain, "size", Vector2{30, 30});
    Set(fountain, "area", Vector2{600, 600});
    fountain.Play();
    fountain.AdvanceAll(5);
    Renderer::Instance().DrawNow();
    const size_t once = CountBright();
    fountain.Play();
    for (int step = 0; step < 100; ++step) fountain.AdvanceAll(0.05f);
    Renderer::Instance().DrawNow();
    EXPECT_NEAR(static_cast<double>(once), static_cast<double>(CountBright()),
                static_cast<double>(once) * 0.15);
    fountain.Stop();
    EXPECT_TRUE(fountain.IsPlaying());
    fountain.AdvanceAll(0.5f);
    EXPECT_FALSE(fountain.IsPlaying());
}

TEST_F(ParticlesTest, FollowTheirObjectOrStayBehind) {
    for (const bool staysBehind : {false, true}) {
        SceneObject& canvas = SceneObject::Make("canvas");
        canvas.AddComponent<Canvas>();
        Particles& trail = Make(canvas, {-300, 0});
        Set(trail, "staysBehind", staysBehind);
        Set(trail, "rate", 100.0f);
        Set(trail, "life", Vector2{2, 2});
        Set(trail, "size", Vector2{30, 30});
        trail.Play();
        trail.Advance(0.1f);
        trail.Host().SetAnchoredPosition({300, 0});
        trail.Advance(0.4f);
        Renderer::Instance().DrawNow();
        const Pixels& frame = Renderer::Instance().Frame();
        for (const int x : {367, 667, 967}) // where it was, on the way, where it is
            EXPECT_EQ((frame.At(x, 375) & 255) > 40, staysBehind || x == 967) << x;
        canvas.DestroyNow();
    }
}

TEST_F(ParticlesTest, RareAndShortLivedParticlesAreDrawn) {
    SceneObject& canvas = SceneObject::Make("canvas");
    canvas.AddComponent<Canvas>();
    Particles& drip = Make(canvas, {0, 0});
    Set(drip, "rate", 1.0f);
    Set(drip, "loop", true);
    Set(drip, "life", Vector2{0.5f, 0.5f});
    Set(drip, "size", Vector2{30, 30});
    drip.Play();
    drip.AdvanceAll(1.1f);
    Renderer::Instance().DrawNow();
    EXPECT_GT(CountBright(), 0u);
}

} // namespace ParticlesTests
