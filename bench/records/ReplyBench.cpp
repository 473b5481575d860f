#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/JsonUtils.h"

#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

// A login reply of a megabyte: 500 characters, 800 pieces of equipment, 6,000 quests.

namespace {

using Core::JsonUtils;
using Engine::Json;

template <class Record, class Fill> Json Make(int32_t count, Fill fill) {
    std::vector<Record> records(static_cast<size_t>(count));
    for (int32_t i = 0; Record & record : records) fill(record, ++i);
    return Engine::ToJson(records);
}

const std::string& Reply() {
    using namespace CoreManager;
    static const std::string text =
        Json::Dictionary(
            {
                {"status", 1000},
                {"characters",
                 Make<Character::UserCharacterModel>(500,
                                                     [](auto& character, int32_t i) {
                                                         character.ObjectCd =
                                                             "c" + std::to_string(1'000'000'000'000 + i);
                                                         character.MasterId = 1000 + i;
                                                         character.Exp = i * 997;
                                                         character.Level = i % 100;
                                                         character.RegisterDate = "20240401123456";
                                                         character.LoyaltyUpdateDate = "20240401123456";
                                                     })},
                {"equipments",
                 Make<Equipment::UserEquipmentModel>(800,
                                                     [](auto& equipment, int32_t i) {
                                                         equipment.ObjectCd =
                                                             "e" + std::to_string(1'000'000'000'000 + i);
                                                         equipment.MasterId = 2000 + i % 300;
                                                         equipment.RegisterDate = "20240401123456";
                                                     })},
                {"quests", Make<Quest::UserQuestModel>(6000,
                                                       [](auto& quest, int32_t i) {
                                                           quest.QuestId = 10'000'000 + i;
                                                           quest.PlayCount = i % 30;
                                                           quest.ClearCount = i % 20;
                                                           quest.FirstClearFlg = 1;
                                                       })},
            })
            .ToText();
    return text;
}

void ParseAndApply(benchmark::State& state) {
    using namespace CoreManager;
    for (auto _ : state) {
        const Json reply = JsonUtils::Parse(Reply());
        benchmark::DoNotOptimize(
            JsonUtils::ParseJsonObjectToList<Character::UserCharacterModel>(reply["characters"]));
        benchmark::DoNotOptimize(
            JsonUtils::ParseJsonObjectToList<Equipment::UserEquipmentModel>(reply["equipments"]));
        benchmark::DoNotOptimize(JsonUtils::ParseJsonObjectToList<Quest::UserQuestModel>(reply["quests"]));
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Reply().size()));
}

void ParseOnly(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(JsonUtils::Parse(Reply()));
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Reply().size()));
}

void ParseWithNlohmann(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(Reply()));
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Reply().size()));
}

BENCHMARK(ParseAndApply)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedIntoRecords");
BENCHMARK(ParseOnly)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedOnly");
BENCHMARK(ParseWithNlohmann)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedByNlohmann");

} // namespace
