#include "tests/battle/units/Fights.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/hud/AutoModeController.h"
#include "battle/records/BattleDataModel.h"
#include "battle/session/BattleMasterLinks.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "engine/Random.h"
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

template <class List> const auto& Draw(const List& list) {
    return list.at(static_cast<size_t>(Engine::Random::Integer(0, static_cast<int32_t>(list.size()))));
}

Engine::Ptr<EnemyCharacterModel> DrawEnemy(int32_t level, bool isBoss) {
    const auto& rows =
        Core::LibraryManager::Instance().GetLibrary<EnemyManager>()->EnemyMaster->EnemyMainMasters;
    auto enemy = Engine::MakePtr<EnemyCharacterModel>();
    do enemy->MasterId = Draw(rows).CharacterId;
    while ((enemy->MasterId >= 310) != isBoss);
    enemy->Level = level;
    enemy->EnemyType = Core::EnemyType::ENEMY;
    enemy->EnemyBossType = isBoss ? Core::EnemyBossType::NORMAL_BOSS7 : Core::EnemyBossType::NONE;
    enemy->AdjustHp = enemy->AdjustAtk = enemy->AdjustDef = 1000;
    enemy->EnemySkillLevel = enemy->EnemySpSkillLevel = 1;
    enemy->DropType = static_cast<Core::DropType>(Engine::Random::Integer(0, 4));
    CoreManager::Battle::BattleMasterLinks::Link(*enemy);
    enemy->SetEnemyCharacterSpSkillAbility();
    return enemy;
}

} // namespace

Arena::Arena(LocalServer& server) : Tourist(server, Engine::Window::Formats[0]) {
    ComeHome();
    BattleScreen::SetSilent(true);
}

Arena::~Arena() {
    BattleScreen::SetSilent(false);
}

Engine::Ptr<BattleDataModel> Arena::DrawBattle(int32_t level) {
    auto battle = Engine::MakePtr<BattleDataModel>();
    battle->BattleType = Core::BattleTypeState::Normal;
    battle->BattleTime = 300;
    battle->battleMainDeck = Engine::MakePtr<BattleDeckModel>();
    const auto characters = Core::LibraryManager::Instance().GetLibrary<CharacterManager>();
    for (int32_t place = 1; place <= 5; ++place) {
        const auto& row = Draw(characters->CharacterMaster->CharacterMainMasters);
        const auto character = characters->GetPreviewCharacter(row.CharacterId, level, 0);
        character->ObjectCd = std::to_string(place);
        character->SkillLevel = 1;
        battle->battleMainDeck->SetDeckDataModel({place, character, "ミナト"});
    }
    const int32_t waves = Engine::Random::Integer(1, 4);
    for (int32_t number = 1; number <= waves; ++number) {
        auto wave = Engine::MakePtr<EnemyDeckModel>();
        wave->Wave = number;
        const int32_t count = Engine::Random::Integer(1, 6);
        for (int32_t place = 1; place <= count; ++place) {
            wave->Enemies.push_back(DrawEnemy(level, number == waves && place == 1 && waves == 3));
            wave->Enemies.back()->Position = place;
        }
        battle->EnemyDecks.push_back(wave);
    }
    return battle;
}

Arena::Outcome Arena::Fight(Engine::Ptr<BattleDataModel> battle) {
    PlayManageSingleton& handOver = PlayManageSingleton::Instance();
    handOver.BattleDataModelInfo = std::move(battle);
    handOver.BattleProgressInfo = Engine::MakePtr<BattleProgressBuilder>();
    handOver.BattleResultStatus = Core::BattleResultStatus::UNSPECIFIED;
    Engine::Stage::Current().GetScenes().Load("BattlePlay");
    BattlePlayView::BattlePlayStatus = BattleState::None;

    Engine::Ref<BattlePlayView> view;
    Outcome outcome;
    const double start = Engine::Clock::GameSeconds();
    while (!outcome.IsOver && outcome.Seconds < 600) {
        Wait(0.5f);
        if (!view) view = Engine::Stage::Current().FindComponent<BattlePlayView>();
        if (view && view->AutoMode) view->AutoMode->Current = AutoType::AutoAttack;
        outcome.Seconds = static_cast<float>(Engine::Clock::GameSeconds() - start);
        outcome.IsWon = BattlePlayView::BattlePlayStatus == BattleState::Win;
        outcome.IsOver = outcome.IsWon || BattlePlayView::BattlePlayStatus == BattleState::Lose;
    }
    return outcome;
}

void Arena::Leave() {
    Engine::Stage::Current().GetScenes().Load("ReturnTitle");
    Wait(0.1f);
}

} // namespace Play
