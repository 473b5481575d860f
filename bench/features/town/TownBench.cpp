#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/home/screens/HomeContext.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

#include <benchmark/benchmark.h>

#include <ctime>

// One frame of the home screen: the town at its largest with every building and thirty people, and the
// widgets over it.
namespace {

using Core::Library;
using Gui::Town::TownMap;

class FullTown {
public:
    explicit FullTown(Engine::Window::Format format) : m_player({.Format = format, .Server = &m_server}) {
        // No login bonus and no daily news: their windows would cover the town.
        m_server.Faults().Next(
            "loginBonus/getLoginBonus",
            {.Answer = Server::HttpReply{.Body = R"({"status": 1000, "loginBonus": []})"}});
        for (const char* step : {"Ui/Start", "Consent/Box", "同意する", "開始する"}) m_player.Tap(step);
        m_player.WaitFor("Home/Player", 60);
        Gui::HomeService& home = *Gui::HomeContext::Service();
        home.LoadFirstInfoFlag();
        home.FinishTodayInformationChecked();
        home.LoadFirstInfoFlag();
        m_player.Tap("Name/Field");
        m_player.Type("ミナト");
        m_player.Tap("決定");
        m_player.WaitUntilGone("決定");
        auto& owner = Library<CoreManager::User::UserManager>()->GetPlayer();
        owner.UserTown->TownLevel = 5;
        const auto& characters =
            Library<CoreManager::Character::CharacterManager>()->CharacterMaster->CharacterMainMasters;
        owner.UserTownUnits.clear();
        for (size_t index = 0; index < 30; ++index) {
            const auto unit = Engine::MakePtr<CoreManager::Town::UserTownUnitModel>();
            unit->CharacterCd = std::to_string(index);
            unit->CharacterId = characters[index].CharacterId;
            unit->Action = 1;
            owner.UserTownUnits.push_back(unit);
        }
        const auto& town = *Library<CoreManager::Town::TownManager>()->TownMaster;
        owner.UserFacilities.clear();
        for (size_t index = 0; index < town.FacilityMasters.size(); ++index) {
            const auto facility = Engine::MakePtr<CoreManager::Town::UserFacilityModel>();
            facility->FacilityId = town.FacilityMasters[index].FacilityId;
            facility->MainMaster = {Library<CoreManager::Town::TownManager>()->TownMaster,
                                    &town.FacilityMasters[index]};
            facility->X = town.TownMapSettingMasters[index].X;
            facility->Y = town.TownMapSettingMasters[index].Y;
            facility->Level = 1;
            owner.UserFacilities.push_back(facility);
        }
        Map().mapCharacterManager->SetMapCharacters(Map().mapManager->GetGridManager());
        Map().mapManager->TownMapLevelUp(5, {});
        m_player.Wait(5);
        Map().mapCameraTouchController->SetMapUnlockLevel(5);
        Engine::Renderer::Instance().SetDrawing(true);
    }

    static TownMap& Map() { return *Engine::Stage::Current().FindComponent<TownMap>(); }
    static void Frame() { Engine::Stage::Current().Step(1.0f / 60); }

private:
    Play::LocalServer m_server;
    Play::Player m_player;
};

// "all_threads_ms" is the CPU time per frame: at 60 frames a second, 5.5 ms are a third of a core.
void FrameOfTheTown(benchmark::State& state) {
    FullTown town({static_cast<int>(state.range(0)), static_cast<int>(state.range(1))});
    float zoom = static_cast<float>(state.range(2)); // half the visible height, in world units
    const bool isZooming = state.range(3) != 0;
    auto& camera = *FullTown::Map().mapCameraTouchController->Host().GetComponent<Engine::TouchCamera>();
    camera.SetZoom(zoom);
    for (int frame = 0; frame < 60; ++frame) FullTown::Frame();
    const std::clock_t before = std::clock();
    for (auto _ : state) {
        if (isZooming) camera.SetZoom(zoom -= 0.05f);
        FullTown::Frame();
    }
    state.counters["all_threads_ms"] =
        benchmark::Counter(1000.0 * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC,
                           benchmark::Counter::kAvgIterations);
}
BENCHMARK(FrameOfTheTown)
    ->ArgNames({"width", "height", "zoom", "zooming"})
    ->Args({1334, 750, 18, 0})
    ->Args({1334, 750, 8, 0})
    ->Args({1334, 750, 4, 0})
    ->Args({1334, 750, 18, 1})
    ->Args({1920, 1080, 18, 0})
    ->Args({1920, 1080, 4, 0})
    ->Iterations(200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

} // namespace
