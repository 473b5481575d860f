#include "tests/battle/units/Arena.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/AutoModeController.h"
#include "battle/records/BattleDataModel.h"
#include "battle/session/BattleMasterLinks.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "engine/Random.h"
#include "engine/figure/Figure.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/character/CharacterManager.h"
#include "features/enemy/EnemyManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/LibraryManager.h"

namespace Play {

using CoreManager::Character::CharacterManager;
using CoreManager::Enemy::EnemyCharacterModel;
using CoreManager::Enemy::EnemyDeckModel;
using CoreManager::Enemy::EnemyManager;
using namespace Gui::Battle;

namespace {

template <class List> const auto& PickRandom(const List& list) {
    return list.at(static_cast<size_t>(Engine::Random::Integer(0, static_cast<int32_t>(list.size()))));
}

Engine::Ptr<EnemyCharacterModel> MakeRandomEnemy(int32_t level, bool isBoss) {
    const auto& rows =
        Core::LibraryManager::Instance().GetLibrary<EnemyManager>()->EnemyMaster->EnemyMainMasters;
    auto enemy = Engine::MakePtr<EnemyCharacterModel>();
    const auto& row = [&]() -> const auto& {
        while (true)
            if (const auto& drawn = PickRandom(rows); (drawn.CharacterBaseId > 0) == isBoss) return drawn;
    }
    ();
    enemy->MasterId = row.CharacterId;
    enemy->Level = level;
    enemy->EnemyType = Core::EnemyType::ENEMY;
    enemy->EnemyBossType = isBoss ? Core::EnemyBossType::NORMAL_BOSS7 : Core::EnemyBossType::NONE;
    enemy->AdjustHp = enemy->AdjustAtk = enemy->AdjustDef = 1000;
    enemy->BattleContentEnemyHpGauge = 1;
    enemy->EnemySkillLevel = enemy->EnemySpSkillLevel = 1;
    enemy->DropType = static_cast<Core::DropType>(Engine::Random::Integer(0, 4));
    CoreManager::Battle::BattleMasterLinks::Link(*enemy);
    enemy->SetEnemyCharacterSpSkillAbility();
    return enemy;
}

Engine::Ptr<BattleDeckModel> MakeRandomDeck(int32_t count, int32_t level) {
    const auto characters = Core::LibraryManager::Instance().GetLibrary<CharacterManager>();
    auto deck = Engine::MakePtr<BattleDeckModel>();
    for (int32_t place = 1; place <= count; ++place) {
        const auto& row = PickRandom(characters->CharacterMaster->CharacterMainMasters);
        const auto character = characters->GetPreviewCharacter(row.CharacterId, level, 0);
        character->ObjectCd = std::to_string(place);
        character->SkillLevel = 1;
        deck->SetDeckDataModel({place, character, "ミナト"});
    }
    return deck;
}

} // namespace

Arena::Arena(LocalServer& server, Engine::Window::Format format, bool isSeen)
    : Player({.Format = format, .Draws = isSeen, .Server = &server}) {
    Tap("Ui/Start");
    Tap("Consent/Box");
    Tap("同意する");
    Tap("開始する");
    WaitFor("Home/Player");
    Wait(0.5f);
    BattleScreen::SetHeadless(!isSeen);
}

Arena::~Arena() {
    BattleScreen::SetHeadless(false);
}

Engine::Ptr<BattleDataModel> Arena::MakeRandomBattle(Kind kind, int32_t level) {
    using Core::BattleTypeState;
    static constexpr BattleTypeState Types[] = {BattleTypeState::Normal,   BattleTypeState::PVPChara,
                                                BattleTypeState::PVPChara, BattleTypeState::BossBattle,
                                                BattleTypeState::RaidBoss, BattleTypeState::Dungeon};
    auto battle = Engine::MakePtr<BattleDataModel>();
    battle->BattleType = Types[static_cast<size_t>(kind)];
    battle->BattleTime = 180;
    const bool isPvp = battle->BattleType == BattleTypeState::PVPChara;
    const int32_t decks = kind == Kind::Rounds ? 3 : kind == Kind::EventBoss ? 2 : 1;
    battle->battleMainDeck = MakeRandomDeck(5 * decks, level);
    if (kind == Kind::Rounds)
        battle->PlayerBattleRuleType = CoreManager::PlayerBattle::PlayerBattleRuleType::ROUND_BATTLE;
    if (isPvp) {
        battle->battlePVPEnemyDeck = MakeRandomDeck(5 * decks, level);
        return battle;
    }
    battle->battleSupDeck = MakeRandomDeck(Engine::Random::Integer(0, 3), level);
    const int32_t waves = kind == Kind::Raid ? 1 : Engine::Random::Integer(1, 4);
    for (int32_t number = 1; number <= waves; ++number) {
        auto wave = Engine::MakePtr<EnemyDeckModel>();
        wave->Wave = number;
        const int32_t count = Engine::Random::Integer(1, 6);
        for (int32_t place = 1; place <= count; ++place) {
            const bool isBoss = number == waves && place == 1 && (waves == 3 || kind != Kind::Quest);
            wave->Enemies.push_back(MakeRandomEnemy(level, isBoss));
            wave->Enemies.back()->Position = place;
        }
        battle->EnemyDecks.push_back(wave);
    }
    return battle;
}

Engine::Ref<BattlePlayView> Arena::View() {
    return Engine::Stage::Current().FindComponent<BattlePlayView>();
}

void Arena::Begin(Engine::Ptr<BattleDataModel> battle) {
    PlayManageSingleton& handOver = PlayManageSingleton::Instance();
    handOver.BattleDataModelInfo = std::move(battle);
    handOver.BattleProgressInfo = Engine::MakePtr<BattleProgressBuilder>();
    handOver.BattleResultStatus = Core::BattleResultStatus::UNSPECIFIED;
    Engine::Stage::Current().GetScenes().Load("BattlePlay");
    WaitUntil("both sides are on the field", [] { return View() && View()->UpdateController->IsActive(); });
    View()->AutoMode->Current = AutoType::AutoAttack;
}

Arena::Outcome Arena::Fight() {
    const double start = Engine::Clock::GameSeconds();
    Outcome outcome;
    while (!outcome.IsOver && outcome.Seconds < 900) {
        Wait(0.1f);
        outcome.Seconds = static_cast<float>(Engine::Clock::GameSeconds() - start);
        outcome.IsWon = BattlePlayView::BattlePlayStatus == BattleState::Win;
        outcome.IsOver = outcome.IsWon || BattlePlayView::BattlePlayStatus == BattleState::Lose;
    }
    return outcome;
}

size_t Arena::Leave() {
    std::vector<std::weak_ptr<void>> left;
    const auto remember = [&](const BattleCharacterConst::Units& units) {
        for (const auto& unit : units) {
            left.emplace_back(unit.Shared());
            if (unit->Skeleton) left.emplace_back(unit->Skeleton->Character().Shared());
        }
    };
    const BattleCharacterList& all = *View()->CharaList;
    remember(all.GetArmies());
    remember(all.GetSupArmies());
    for (const auto& wave : all.GetAllWaveEnemies()) remember(wave);
    View()->ToTitle();
    WaitForScene("Title");
    return static_cast<size_t>(std::ranges::count_if(left, [](const auto& one) { return !one.expired(); }));
}

} // namespace Play
