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

// A unit that stands still and does nothing by itself. Its values are exactly those of its parameters.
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

// A character with fixed hit and evasion rates, whatever its equipment.
struct PlainCharacter : CoreManager::Character::UserCharacterModel {
    double HitRate = 1, Avoid = 1;

    double TotalHitRate() const override { return HitRate; }
    double TotalAvoid() const override { return Avoid; }
};

// A battlefield on which units stand still, with rules in which every factor is 1. Tests may change the
// values of the rules and affinities at any time.
class FightWorld {
public:
    Engine::Ptr<CoreManager::Battle::BattleConfigMasterModel> Config;
    Engine::Ptr<CoreManager::Character::CharacterMasterModel> Affinities;
    BattlePlayView& View;

    explicit FightWorld(Core::BattleTypeState type = Core::BattleTypeState::Normal);
    ~FightWorld();

    // Adds a unit to the end of its side's roster, at position x on the field.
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

// Makes an ability at level 1 with these targets.
Engine::Ptr<BattleSkillTargetModel> MakeAbility(Core::SkillContentKind kind, float scale, float seconds,
                                                std::vector<Engine::Ref<CharacterBase>> targets,
                                                BattleSkillType type = BattleSkillType::Skill,
                                                Core::SkillBuffType buff = Core::SkillBuffType::None,
                                                const std::string& statuses = {});

} // namespace Gui::Battle
