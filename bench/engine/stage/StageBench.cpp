#include "engine/ProgramWide.h"
#include "engine/assets/Bundle.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "tools/scenes/SceneText.h"

#include <benchmark/benchmark.h>
#include <yaml-cpp/yaml.h>

#include <filesystem>
#include <fstream>

// Loading a scene of a thousand nodes, and the speed of a run without drawing.

namespace {

using namespace Engine;

const std::string& SceneYaml() {
    static const std::string text = [] {
        std::string yaml = "name: Root\nsize: [1334, 750]\nwith: {Canvas: {}}\nchildren:\n";
        for (int row = 0; row < 333; ++row) {
            const std::string number = std::to_string(row);
            yaml += "  - name: Row" + number + "\n    at: [0, " + number +
                    "]\n    size: [400, 60]\n    with: {Image: {colour: " +
                    "\"#fff6e5\"}, Button: {target: .}}\n    children:\n" +
                    "      - {name: Text, anchor: stretch, with: {Label: {text: 行" + number +
                    ", fontSize: 24, wrap: false}}}\n" +
                    "      - {name: Icon, anchor: left, size: [40, 40], with: {Image: {colour: [1, 0.5, 0.5, "
                    "1]}}}\n";
        }
        return yaml;
    }();
    return text;
}

void PackedSceneOntoTheStage(benchmark::State& state) {
    const std::filesystem::path file = std::filesystem::temp_directory_path() / "velmora-bench-scene.yaml";
    std::ofstream(file) << SceneYaml();
    const std::string packed = Tools::SceneText("").Pack(file);
    for (auto _ : state) {
        PackWriter writer("bench");
        writer.Add("scene", "template", StoredBytes::Make(std::as_bytes(std::span(packed))));
        const Ptr<Bundle> bundle = Bundle::Open("bench", SharedBytes(writer.Write()));
        SceneObject& made = bundle->Load<ObjectTemplate>("scene")->Make({});
        benchmark::DoNotOptimize(made.ChildCount());
        state.PauseTiming();
        EndProgram();
        state.ResumeTiming();
    }
}

void YamlTextAlone(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(YAML::Load(SceneYaml()));
}

// Plays an hour of a busy screen with 300 moving objects.
void AnHourWithoutDrawing(benchmark::State& state) {
    for (auto _ : state) {
        Renderer::Instance().SetDrawing(false);
        SceneObject& root = SceneObject::Make("root");
        for (int index = 0; index < 300; ++index)
            Tweens::MoveLocalX(SceneObject::Make("mover", root), 100, 1).SetEndless(Repeat::BackAndForth);
        constexpr float Frame = 1.0f / 45;
        while (Clock::GameSeconds() < 3600) Stage::Current().Step(Frame);
        EndProgram();
    }
    state.counters["hours per hour"] =
        benchmark::Counter(3600, benchmark::Counter::kIsIterationInvariantRate);
}

BENCHMARK(PackedSceneOntoTheStage)->Unit(benchmark::kMillisecond)->Name("Scene1000/Packed");
BENCHMARK(YamlTextAlone)->Unit(benchmark::kMillisecond)->Name("Scene1000/YamlTextAlone");
BENCHMARK(AnHourWithoutDrawing)->Unit(benchmark::kSecond)->Iterations(1)->Name("Windowless/AnHour");

} // namespace
