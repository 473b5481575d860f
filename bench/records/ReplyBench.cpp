#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/JsonUtils.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <simdjson.h>

// A login reply of a megabyte: 500 characters, 800 pieces of equipment, 6,000 quests.

namespace {

using Core::JsonUtils;
using Engine::Json;

using CoreManager::Character::UserCharacterModel;
using CoreManager::Equipment::UserEquipmentModel;
using CoreManager::Quest::UserQuestModel;

const std::string Date = "20240401123456";

std::string Code(char kind, int32_t i) {
    return kind + std::to_string(1'000'000'000'000 + i);
}

const std::string& Reply() {
    static const std::string text = [] {
        std::vector<UserCharacterModel> characters;
        std::vector<UserEquipmentModel> equipments;
        std::vector<UserQuestModel> quests;
        for (int32_t i = 0; i < 500; ++i) {
            UserCharacterModel& character = characters.emplace_back();
            character.ObjectCd = Code('c', i);
            character.MasterId = i;
            character.Exp = i * 997;
            character.RegisterDate = character.LoyaltyUpdateDate = Date;
        }
        for (int32_t i = 0; i < 800; ++i)
            equipments.push_back({.ObjectCd = Code('e', i), .MasterId = i % 300, .RegisterDate = Date});
        for (int32_t i = 0; i < 6000; ++i)
            quests.push_back({.QuestId = 10'000'000 + i, .PlayCount = i % 30, .FirstClearFlg = 1});
        return Json::Dictionary({{"status", 1000},
                                 {"characters", Engine::ToJson(characters)},
                                 {"equipments", Engine::ToJson(equipments)},
                                 {"quests", Engine::ToJson(quests)}})
            .ToText();
    }();
    return text;
}

void ParseAndApply(benchmark::State& state) {
    for (auto _ : state) {
        const Json reply = JsonUtils::Parse(Reply());
        benchmark::DoNotOptimize(JsonUtils::ParseJsonObjectToList<UserCharacterModel>(reply["characters"]));
        benchmark::DoNotOptimize(JsonUtils::ParseJsonObjectToList<UserEquipmentModel>(reply["equipments"]));
        benchmark::DoNotOptimize(JsonUtils::ParseJsonObjectToList<UserQuestModel>(reply["quests"]));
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

void ParseWithSimdjson(benchmark::State& state) {
    const simdjson::padded_string text(Reply());
    simdjson::dom::parser parser;
    for (auto _ : state) benchmark::DoNotOptimize(parser.parse(text).value());
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Reply().size()));
}

BENCHMARK(ParseAndApply)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedIntoRecords");
BENCHMARK(ParseOnly)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedOnly");
BENCHMARK(ParseWithNlohmann)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedByNlohmann");
BENCHMARK(ParseWithSimdjson)->Unit(benchmark::kMillisecond)->Name("LoginReply/ParsedBySimdjson");

} // namespace
