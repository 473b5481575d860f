#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "tests/battle/hud/HudWorld.h"

#include <benchmark/benchmark.h>

// One frame of a fight at double speed: ten fighters, each with an effect and damage numbers, and the
// camera's glow effect.
namespace {

using namespace Gui::Battle;

class BusyFight {
public:
    explicit BusyFight(Engine::Window::Format format) : m_world(Core::BattleTypeState::Normal, format) {
        m_world.AddPlayerCharacters();
        for (int32_t slot = 0; slot < 5; ++slot)
            m_world.Add(BattleUnitType::Enemy, 301 + slot,
                        {1 + static_cast<float>(slot % 3) * 1.4f, 0.9f - static_cast<float>(slot) * 0.55f});
        Engine::Clock::SetTimeScale(2);
        Engine::Renderer::Instance().SetDrawing(true);
        m_world.Screen->ActiveGlow(true, 0.15f);
    }

    void Frame() {
        constexpr const char* Effects[] = {
            "ef_se_burn",       "ef_se_poison",    "ef_com_buff",   "ef_com_heal", "ef_se_darkness",
            "ef_com_hp_shield", "ef_se_paralysis", "ef_com_debuff", "ef_se_sleep", "ef_com_state_shield"};
        for (size_t index = 0; index < m_world.Units.size(); ++index) {
            StillUnit& unit = *m_world.Units[index];
            if (m_frame % 60 == 0) m_world.Screen->StartExcpEffect(unit, Effects[index], "Burn", {});
            if (m_frame % 15 == 0) m_world.Screen->DisplayDamage(unit, 1234, AttackAttr::Normal);
        }
        ++m_frame;
        Engine::Stage::Current().Step(1.0f / 60);
    }

private:
    HudWorld m_world;
    int m_frame = 0;
};

void FrameOfAFight(benchmark::State& state) {
    BusyFight fight({static_cast<int>(state.range(0)), static_cast<int>(state.range(1))});
    for (int frame = 0; frame < 60; ++frame) fight.Frame();
    for (auto _ : state) fight.Frame();
}
BENCHMARK(FrameOfAFight)->Args({1334, 750})->Args({1920, 1080})->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
