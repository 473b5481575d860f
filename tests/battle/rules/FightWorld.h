#pragma once

#include "battle/flow/BattlePlayView.h"
#include "battle/records/BattleDataModel.h"
#include "battle/records/BattleMasterModel.h"
#include "battle/rules/BattleCharacterDamage.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleSkillTargetModel.h"
#include "battle/units/CharacterBase.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/SkillAbilityModel.h"

namespace Gui::Battle {

// Stands where it is put, does nothing by itself, and is worth what its parameters say.
class StillUnit : public CharacterBase {
public:
    ExSkillMain ExSkill;
    ExSkillRows ExAbilities;
    AwakeningSkillRows AwakeningAbilities;

    void Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) override;
    void SetActionState(::Gui::Battle::ActionState state) override { ActionState = state; }
    ExSkillMain ExSkillMaster() const override { return ExSkill; }
    ExSkillRows ExSkillAbilities() const override { return ExAbilities; }
    AwakeningSkillMain AwakeningSkillMaster() const override { return {}; }
    AwakeningSkillRows AwakeningSkillAbilities() const override { return AwakeningAbilities; }
};

// A character with these rates, whatever it wears.
struct PlainCharacter : CoreManager::Character::UserCharacterModel {
    double HitRate = 1, Avoid = 1;

    double TotalHitRate() const override { return HitRate; }
    double TotalAvoid() const override { return Avoid; }
};

// A field on which units stand still, under rules of which every factor is 1. Rules and affinities may be
// changed until the first unit is asked for something.
class FightWorld {
public:
    Engine::Ptr<CoreManager::Battle::BattleConfigMasterModel> Config;
    Engine::Ptr<CoreManager::Character::CharacterMasterModel> Affinities;
    BattlePlayView& View;

    explicit FightWorld(Core::BattleTypeState type = Core::BattleTypeState::Normal);
    ~FightWorld();

    // In the order of the roster; at the given place on the field.
    StillUnit& Add(BattleUnitType side, BattleMainParameters parameters, float x = 0,
                   CharaModelType model = CharaModelType::None);
    StillUnit& AddArmy(int32_t hp = 1000, int32_t attack = 100, int32_t defence = 0) {
        return Add(BattleUnitType::Army, {.hpValue = hp, .atkValue = attack, .defValue = defence});
    }
    StillUnit& AddEnemy(int32_t hp = 1000, int32_t attack = 100, int32_t defence = 0) {
        return Add(BattleUnitType::Enemy, {.hpValue = hp, .atkValue = attack, .defValue = defence});
    }

    void Wait(float seconds);
};

// An ability of a normal or special skill at level 1, for these targets.
Engine::Ptr<BattleSkillTargetModel> MakeAbility(Core::SkillContentKind kind, float scale, float seconds,
                                                std::vector<Engine::Ref<CharacterBase>> targets,
                                                BattleSkillType type = BattleSkillType::Skill,
                                                Core::SkillBuffType buff = Core::SkillBuffType::None,
                                                const std::string& statuses = {});

} // namespace Gui::Battle
