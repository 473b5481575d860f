#include "tests/battle/flow/Battles.h"

#include "battle/records/BattleDataModel.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/session/BattleManager.h"
#include "battle/session/BossBattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/raid/RaidManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/features/playerBattle/ContestTime.h"

namespace Play {

using namespace CoreManager;
using Core::BattleResultStatus;
using Gui::LoadSceneConst;

namespace {

template <class Manager> Manager& Get() {
    return *Core::LibraryManager::Instance().GetLibrary<Manager>();
}

void Weaken(const Gui::Battle::BattleCharacterList::CharacterRefs& units) {
    for (const auto& unit : units) unit->CharaParam->SetHealth(unit->CharaParam->Health() - 1, true);
}

} // namespace

void Battles::RequestAndWait(const std::function<void(std::function<void()> answered)>& ask) {
    const auto isAnswered = std::make_shared<bool>(false);
    ask([isAnswered] { *isAnswered = true; });
    m_player.WaitUntil("the server has answered", [&] { return *isAnswered; });
}

Battles::Codes Battles::FirstCharacters(size_t count) {
    Codes codes;
    for (const auto& character : Get<User::UserManager>().GetPlayer().UserCharacters)
        if (codes.size() < count) codes.push_back(character->ObjectCd);
    return codes;
}

void Battles::StartQuest(int32_t questId, int32_t deckId) {
    RequestAndWait([&](const auto& answered) {
        Get<Battle::BattleManager>().StartBattle(questId, deckId, {}, [=](const auto&) { answered(); });
    });
    Open(LoadSceneConst::BATTLE_LOAD);
}

void Battles::StartEventBoss() {
    constexpr int32_t MedalQuest = 500101, BossQuest = 500201, BossArea = 5002;
    for (int i = 0; i < 5; ++i) { // the boss costs medals
        RequestAndWait([&](const auto& answered) {
            Get<Battle::BattleManager>().StartBattle(MedalQuest, 1, {}, [=](const auto&) { answered(); });
        });
        RequestAndWait([&](const auto& answered) {
            Get<Battle::BattleManager>().BattleEnd(BattleResultStatus::WIN, false,
                                                   Get<Deck::DeckManager>().GetMainDeck()->CharacterCds(), {},
                                                   [=](int32_t, const auto&) { answered(); });
        });
    }
    RestoreStamina();
    RequestAndWait([&](const auto& answered) {
        Get<Deck::DeckManager>().Update(Core::DeckType::BOSS_EVENT, BossArea, FirstCharacters(10), answered);
    });
    RequestAndWait([&](const auto& answered) {
        Get<BossBattle::BossBattleManager>().Start(BossQuest, BossArea,
                                                   [=](int32_t, const auto&) { answered(); });
    });
    Open(LoadSceneConst::BATTLE_LOAD);
}

void Battles::StartPlayerBattle(PlayerBattle::PlayerBattleRuleType rule, size_t fighters) {
    GoToContest(rule);
    m_player.Wait(0.1f); // lets the server's clock follow
    auto& arena = Get<PlayerBattle::PlayerBattleManager>();
    RequestAndWait([&](const auto& answered) { arena.GetOpenList([=](int32_t) { answered(); }); });
    const int32_t area = arena.playerBattleList.at(0)->PlayerBattleAreaId;
    RequestAndWait([&](const auto& answered) {
        arena.UpdateDeck(area, FirstCharacters(fighters), [=](int32_t, const auto&) { answered(); });
    });
    RequestAndWait([&](const auto& answered) {
        arena.PlayerBattleStart(area, [=](int32_t, const auto&) { answered(); });
    });
    Open(LoadSceneConst::PLAYER_BATTLE);
}

void Battles::StartPractice() {
    StartPlayerBattle(PlayerBattle::PlayerBattleRuleType::NORMAL_BATTLE, 5);
    Gui::Battle::PlayManageSingleton::Instance().BattleDataModelInfo->questId = 0;
}

void Battles::StartRaid() {
    RequestAndWait([&](const auto& answered) {
        Get<Raid::RaidManager>().GetRaidStatus([=](const auto& status) {
            Get<Raid::RaidManager>().StartRaidBossBattle(*status->BossStatusList.front(),
                                                         Get<Deck::DeckManager>().GetMainDeck(), answered,
                                                         [=](int32_t) { answered(); });
        });
    });
    Open(LoadSceneConst::BATTLE_LOAD);
}

int32_t Battles::StepIntoLabyrinth() {
    auto& labyrinth = Get<BattleContents::DungeonManager>();
    const auto run = [&] { return labyrinth.GetDungeonData()->UserDungeon; };
    RequestAndWait([&](const auto& answered) { labyrinth.GetOpenData(answered); });
    if (!run() || run()->Floor == 0)
        RequestAndWait([&](const auto& answered) { labyrinth.Enter(1, 1, [=](int32_t) { answered(); }); });
    if (!run()->SelectableSquares.empty())
        RequestAndWait([&](const auto& answered) {
            const auto& square = *run()->SelectableSquares.front();
            labyrinth.SelectSquare(1, square.SquareNum, square.Position, [=](int32_t) { answered(); });
        });
    return run()->Squares.back()->SquareNum;
}

void Battles::StartDungeon() {
    auto& labyrinth = Get<BattleContents::DungeonManager>();
    const int32_t square = StepIntoLabyrinth();
    std::vector<Engine::Ptr<Character::UserCharacterModel>> standing;
    const auto deck = Get<Deck::DeckManager>().GetMainDeck();
    for (const auto& member : deck->DeckCharacters)
        if (labyrinth.GetHpGauge(*member->Character) > 0) standing.push_back(member->Character);
    RequestAndWait([&](const auto& answered) {
        labyrinth.StartBattle(1, square, Engine::MakePtr<Deck::DeckModel>(1, standing),
                              [=](int32_t) { answered(); });
    });
    Open(LoadSceneConst::BATTLE_LOAD);
}

bool Battles::Start(const std::string& kind) {
    using enum PlayerBattle::PlayerBattleRuleType;
    const std::pair<const char*, std::function<void()>> kinds[] = {
        {"Fight/Quest", [this] { StartQuest(100101); }},
        {"Fight/Boss", [this] { StartEventBoss(); }},
        {"Fight/Players", [this] { StartPlayerBattle(RANK_BATTLE, 5); }},
        {"Fight/Rounds", [this] { StartPlayerBattle(ROUND_BATTLE, 13); }},
        {"Fight/Practice", [this] { StartPractice(); }},
        {"Fight/Raid", [this] { StartRaid(); }},
        {"Fight/Labyrinth", [this] { StartDungeon(); }}};
    for (const auto& [name, start] : kinds) {
        if (name != kind) continue;
        Get<Deck::DeckManager>().SaveDeckId(1); // an empty deck may be selected
        RestoreStamina();
        m_player.Wait(0.1f);
        start();
        return true;
    }
    return false;
}

void Battles::RestoreStamina() {
    constexpr int64_t Hours = 6;
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + Hours * 3'600'000);
}

void Battles::Open(const char* scene) {
    Gui::LoadSceneHelper::Instance()->LoadSceneWithLoading(scene, Gui::SceneLoadType::LoadAsync,
                                                           Gui::SceneLoadModel::Single);
    m_player.WaitForScene(scene);
    m_player.WaitUntil(
        "the two sides walk in",
        [&] { return View().UpdateController && View().UpdateController->IsActive(); }, 60);
}

Gui::Battle::BattlePlayView& Battles::View() const {
    return *Engine::Stage::Current().FindComponent<Gui::Battle::BattlePlayView>();
}

void Battles::WeakenEnemies() const {
    Weaken(View().CharaList->GetAliveEnemies());
}

void Battles::WeakenArmy() const {
    Weaken(View().CharaList->GetMainAliveArmies());
}

void Battles::Defeat(const Gui::Battle::BattleCharacterList::CharacterRefs& units) {
    for (const auto& unit : units) {
        unit->CharaParam->SetHealth(unit->CharaParam->Health(), true);
        unit->Dead();
    }
}

} // namespace Play
