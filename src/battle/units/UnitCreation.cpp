// The part of the roster that creates units: a common template, the figure in it, and the controller for
// both.
#include "battle/flow/BattleCharacterListBase.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/ArmyController.h"
#include "battle/units/EnemyController.h"
#include "engine/assets/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/SceneObject.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"

#include <algorithm>
#include <string>

namespace Gui::Battle {

namespace {

using CoreManager::Character::CharacterMainMasterModel;
using CoreManager::Enemy::EnemyCharacterModel;

const CharacterMainMasterModel& MasterOf(const Engine::Ptr<BattleUserCharacterModel>& member) {
    return *member->CharaModel->MainMaster;
}
const CharacterMainMasterModel& MasterOf(const Engine::Ptr<EnemyCharacterModel>& enemy) {
    return *enemy->MainMaster;
}

// Sorted by battle type; units of the same type keep their order.
template <class List> List Sorted(List list) {
    std::ranges::stable_sort(list, {}, [](const auto& unit) { return MasterOf(unit).BattleUnitType; });
    return list;
}

} // namespace

template <class Controller>
Engine::Ptr<Controller> BattleCharacterListBase::MakeUnit(const CharacterMainMasterModel& master,
                                                          std::string name, Node parent) const {
    Engine::SceneObject& self = Engine::Resources::Load<Engine::ObjectTemplate>(MainModelPath)->Make(parent);
    self.SetName(std::move(name));
    Engine::SceneObject& model = Engine::SceneObject::Make(MainModelKey, self);
    const Asset figure =
        GetResouceFromCache(LoadAssetType::CharaModel, std::to_string(master.CharacterAssetname));
    model.AddComponent<Engine::Figure>().SetCharacter(figure->MainModel); // loaded before units are created
    return Engine::MakePtr<Controller>(self, model);
}

void BattleCharacterListBase::InstantiateArmy(BattlePlayView& playView,
                                              const Engine::Ptr<BattleUserCharacterModel>& member) {
    const CharacterMainMasterModel& master = MasterOf(member);
    const auto unit =
        MakeUnit<ArmyController>(master, "army_" + std::to_string(master.CharacterId), MainArmiesParent);
    unit->Initialize(playView, BattleUnitType::Army, CharaModelType::None);
    unit->SetMainArmyParameter(*member);
    MainArmieList.push_back(unit);
}

void BattleCharacterListBase::InitMainArmies(BattlePlayView& playView,
                                             const BattleUserCharacters& characters) {
    MainArmieList.clear();
    for (const auto& member : characters) InstantiateArmy(playView, member);
    armyTotalMaxHp = TotalMaxHp(MainArmieList);
}

Engine::Routine BattleCharacterListBase::InitMainArmiesAsync(BattlePlayView& playView,
                                                             BattleUserCharacters characters) {
    MainArmieList.clear();
    for (const auto& member : characters) {
        InstantiateArmy(playView, member);
        co_await Engine::NextFrame();
    }
    armyTotalMaxHp = TotalMaxHp(MainArmieList);
}

void BattleCharacterListBase::InitSupArmies(BattlePlayView& playView,
                                            const BattleUserCharacters& characters) {
    SupArmieList.clear();
    for (const auto& member : Sorted(characters)) {
        const CharacterMainMasterModel& master = MasterOf(member);
        const auto unit =
            MakeUnit<ArmyController>(master, "army_" + std::to_string(master.CharacterId), SupArmiesParent);
        unit->Initialize(playView, BattleUnitType::Army, CharaModelType::ArmySupp);
        unit->SetSupArmyParameter(*member, static_cast<int32_t>(characters.size()));
        SupArmieList.push_back(unit);
    }
}

void BattleCharacterListBase::InitEnemies(BattlePlayView& playView, const WaveEnemies& wavesList) {
    InitWaves(wavesList.size());
    LoadEnemiesReuse(playView, *wavesList.front(), /*nowWave=*/0);
    enemyTotalMaxHp = TotalMaxHp(Enemies.front());
}

void BattleCharacterListBase::InitWaves(size_t count) {
    WaveParents.assign(count, {});
    Enemies.assign(count, {});
}

BattleCharacterListBase::Node BattleCharacterListBase::CreateWaveParent(size_t wave) {
    Engine::SceneObject& parent = Engine::SceneObject::Make("WAVE" + std::to_string(wave + 1), EnemiesParent);
    parent.SetActive(false);
    Enemies.at(wave).clear();
    return WaveParents.at(wave) = parent;
}

void BattleCharacterListBase::LoadEnemiesReuse(BattlePlayView& playView,
                                               const CoreManager::Enemy::EnemyDeckModel& waveEnemys,
                                               int32_t nowWave) {
    const size_t wave = static_cast<size_t>(nowWave);
    const Node parent = CreateWaveParent(wave);
    Units& units = Enemies.at(wave);
    for (const auto& enemy : Sorted(waveEnemys.Enemies)) {
        const std::string name = EnemyKey + std::to_string(units.size());
        const int32_t slot = enemy->Position - 1; // positions count from 1
        if (enemy->EnemyType == Core::EnemyType::CHARACTER) {
            const auto unit = MakeUnit<ArmyController>(MasterOf(enemy), name, parent);
            unit->Initialize(playView, BattleUnitType::Enemy, CharaModelType::ArmyEnemy);
            unit->SetEnemyArmyParameter(enemy, slot);
            units.push_back(unit);
        } else {
            const auto unit = MakeUnit<EnemyController>(MasterOf(enemy), name, parent);
            unit->Initialize(playView, BattleUnitType::Enemy, CharaModelType::None);
            unit->SetEnemyParameter(enemy, slot);
            units.push_back(unit);
        }
    }
}

void BattleCharacterListBase::InstantiateOpponent(BattlePlayView& playView,
                                                  const Engine::Ptr<BattleUserCharacterModel>& opponent) {
    Units& units = Enemies.front(); // a player battle has a single wave
    const auto unit = MakeUnit<ArmyController>(MasterOf(opponent), EnemyKey + std::to_string(units.size()),
                                               WaveParents.front());
    unit->Initialize(playView, BattleUnitType::Enemy, CharaModelType::ArmyEnemy);
    unit->SetPVPEnemyParameter(*opponent, opponent->posIndex);
    units.push_back(unit);
}

void BattleCharacterListBase::InitPVPEnemies(BattlePlayView& playView,
                                             const BattleUserCharacters& characters) {
    InitWaves(/*count=*/1);
    CreateWaveParent(/*wave=*/0);
    for (const auto& opponent : characters) InstantiateOpponent(playView, opponent);
    enemyTotalMaxHp = TotalMaxHp(Enemies.front());
}

Engine::Routine BattleCharacterListBase::InitPVPEnemiesAsync(BattlePlayView& playView,
                                                             BattleUserCharacters characters) {
    InitWaves(/*count=*/1);
    CreateWaveParent(/*wave=*/0);
    for (const auto& opponent : characters) {
        InstantiateOpponent(playView, opponent);
        co_await Engine::NextFrame();
    }
    enemyTotalMaxHp = TotalMaxHp(Enemies.front());
}

} // namespace Gui::Battle
