#include "Places.h"
#include "engine/ProgramWide.h"
#include "engine/data/MessagePack.h"
#include "features/character/CharaSortType.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/skill/SkillManager.h"
#include "features/town/TownManager.h"
#include "framework/EnumUtils.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "player/MasterLinks.h"
#include "server/master/MasterData.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

// The list of all characters, from parsing the reply to sorting it for display. All of it should take less
// time than nlohmann-json needs to parse the reply.

namespace {

using namespace CoreManager::Character;
using CharacterList = CharacterManager::CharacterList;

// The managers with the game's own master data.
class Game {
public:
    Game() {
        Load<CharacterManager>("character", &CharacterManager::CharacterMaster);
        Load<CoreManager::Skill::SkillManager>("skill", &CoreManager::Skill::SkillManager::SkillMaster);
        Regist<CoreManager::Equipment::EquipmentManager>();
        Regist<CoreManager::Town::TownManager>();
    }
    ~Game() { Engine::EndProgram(); }

private:
    template <class Manager> Engine::Ptr<Manager> Regist() {
        const auto manager = Engine::MakePtr<Manager>();
        Core::LibraryManager::Instance().Regist(manager);
        return manager;
    }
    template <class Manager, class Bundle>
    void Load(const char* category, Engine::Ptr<const Bundle> Manager::*bundle) {
        (*Regist<Manager>()).*bundle = Engine::ReadMessagePack<Bundle>(m_master.Bundle(category));
    }

    Server::MasterData m_master{VELMORA_SOURCE_DIR "/content/master"};
};

std::string Reply(int64_t count) {
    std::vector<UserCharacterModel> characters;
    characters.reserve(static_cast<size_t>(count));
    for (int32_t i = 0; i < count; ++i) {
        UserCharacterModel& character = characters.emplace_back();
        character.ObjectCd = "100000001-" + std::to_string(i);
        character.MasterId = 101 + i * 7 % 36;
        character.Level = 1 + i * 13 % 80;
        character.AwakeningCount = i % 9;
        character.ExceedLimitCount = i % 6;
        character.Exp = i * 997;
        character.RegisterDate = character.LoyaltyUpdateDate = std::to_string(20240101000000 + i * 31 % 997);
    }
    return Engine::Json::Dictionary({{"status", 1000}, {"characters", Engine::ToJson(characters)}}).ToText();
}

CharacterList Linked(const std::string& reply) {
    CharacterList characters = Core::JsonUtils::ParseJsonObjectToList<UserCharacterModel>(
        Core::JsonUtils::Parse(reply)["characters"]);
    for (const auto& character : characters) CoreManager::Application::MasterLinks::Link(*character);
    return characters;
}

CharacterManager::ProficiencyList Arts(const CharacterList& characters) {
    CharacterManager::ProficiencyList arts;
    for (size_t i = 0; i < characters.size() * 3; ++i) {
        arts.push_back(Engine::MakePtr<UserProficiencyModel>());
        arts.back()->CharacterCd = characters[i * i % characters.size()]->ObjectCd;
        arts.back()->IsMastered = 1;
    }
    return arts;
}

void ReadByNlohmann(benchmark::State& state) {
    const std::string reply = Reply(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(reply));
}

void ReadAndLink(benchmark::State& state) {
    const Game game;
    const std::string reply = Reply(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(Linked(reply));
}

void Link(benchmark::State& state) {
    const Game game;
    const CharacterList characters = Linked(Reply(state.range(0)));
    for (auto _ : state)
        for (const auto& character : characters) CoreManager::Application::MasterLinks::Link(*character);
    state.SetComplexityN(state.range(0));
}

void Total(benchmark::State& state) {
    const Game game;
    const CharacterList characters = Linked(Reply(state.range(0)));
    for (auto _ : state)
        for (const auto& character : characters) benchmark::DoNotOptimize(character->Total());
    state.SetComplexityN(state.range(0));
}

void FilterAndSort(benchmark::State& state, CharaSortType key) {
    const Game game;
    const CharacterManager& manager = *Core::LibraryManager::Instance().GetLibrary<CharacterManager>();
    const CharacterList characters = Linked(Reply(state.range(0)));
    const CharacterManager::ProficiencyList arts = Arts(characters);
    for (auto _ : state)
        benchmark::DoNotOptimize(manager.GetSortCharacterListCommon(
            manager.GetFilteredCharacterList(characters, {.Wisdom = false}), arts,
            {static_cast<int32_t>(key), true}));
    state.SetComplexityN(state.range(0));
}

constexpr int64_t Most = 2000;

BENCHMARK(ReadByNlohmann)->Unit(benchmark::kMillisecond)->Name("Characters/ReplyReadByNlohmann")->Arg(Most);
BENCHMARK(ReadAndLink)->Unit(benchmark::kMillisecond)->Name("Characters/ReplyReadAndLinked")->Arg(Most);
BENCHMARK(Link)->Unit(benchmark::kMillisecond)->Name("Characters/Link")->Range(250, Most)->Complexity();
BENCHMARK(Total)->Unit(benchmark::kMillisecond)->Name("Characters/Total")->Range(250, Most)->Complexity();

const int registered = [] {
    for (int32_t key = 0; key < 10; ++key)
        benchmark::RegisterBenchmark(
            ("Characters/SortBy" + std::string(Core::EnumUtils::GetName(static_cast<CharaSortType>(key))))
                .c_str(),
            FilterAndSort, static_cast<CharaSortType>(key))
            ->Unit(benchmark::kMillisecond)
            ->Range(250, Most)
            ->Complexity();
    return 0;
}();

} // namespace
