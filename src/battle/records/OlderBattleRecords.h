#pragma once

#include "engine/data/Field.h"

namespace Gui::Battle {

// Records of older master data. Nothing sends or uses them any more, but they can still be read.
struct BattleConfigModel {
    double attack_value{};
    double defence_value{};
    double attack_critical{};
    double critical_atk_value{};
    double critical_def_value{};
    double defence_critical{};
    double critical_def_x{};
    double augmenting_value{};
    double attack_power_value{};
    double power_max_value{};
    double power_min_value{};
    double damage_aver_value{};
    double enemy_attack_type{};
    double enemy_attack_com_value{};
    double enemy_attack_attr_value{};
    double army_attack_affect_value{};
    double army_defence_affect_value{};
    double enemy_attack_affect_value{};
    double enemy_defence_affect_value{};
    double boss_poison_damage_per{};
    double boss_health_return_per{};
    double speed_sort_change_value{};
    double miss_speed_value{};
    double miss_army_attack{};
    double miss_enemy_attack{};
    double miss_skill_max{};
    double miss_attack_max{};
    double raid_boss_skill_down_value{};
    double raid_boss_support_skill_value{};
    double raid_boss_chara_select_value{};

    // The same values as floats, as battles used them.
    float attackValue() const { return static_cast<float>(attack_value); }
    float attackCritical() const { return static_cast<float>(attack_critical); }
    float criticalAtkValue() const { return static_cast<float>(critical_atk_value); }
    float criticalDefValue() const { return static_cast<float>(critical_def_value); }
    float defenceCritical() const { return static_cast<float>(defence_critical); }
    float criticalDefX() const { return static_cast<float>(critical_def_x); }
    float defenceValue() const { return static_cast<float>(defence_value); }
    float attackPowerValue() const { return static_cast<float>(attack_power_value); }
    float powerMaxValue() const { return static_cast<float>(power_max_value); }
    float powerMinValue() const { return static_cast<float>(power_min_value); }
    float armyAttackAffectValue() const { return static_cast<float>(army_attack_affect_value); }
    float armyDefenceAffectValue() const { return static_cast<float>(army_defence_affect_value); }
    float enemyAttackAffectValue() const { return static_cast<float>(enemy_attack_affect_value); }
    float enemyDefenceAffectValue() const { return static_cast<float>(enemy_defence_affect_value); }
    float augmentingValue() const { return static_cast<float>(augmenting_value); }
    float enemyAttackType() const { return static_cast<float>(enemy_attack_type); }
    float enemyAttackComValue() const { return static_cast<float>(enemy_attack_com_value); }
    float enemyAttackAttrValue() const { return static_cast<float>(enemy_attack_attr_value); }
    float damageAverValue() const { return static_cast<float>(damage_aver_value); }
    float missSpeedValue() const { return static_cast<float>(miss_speed_value); }
    float missArmyAttack() const { return static_cast<float>(miss_army_attack); }
    float missEnemyAttack() const { return static_cast<float>(miss_enemy_attack); }
    float bossPoisonDamagePer() const { return static_cast<float>(boss_poison_damage_per); }
    float bossHealthReturnPer() const { return static_cast<float>(boss_health_return_per); }
    float speedChangeValue() const { return static_cast<float>(speed_sort_change_value); }
    float missSkillMax() const { return static_cast<float>(miss_skill_max); }
    float missAttackMax() const { return static_cast<float>(miss_attack_max); }
    float raidBossSkillValue() const { return static_cast<float>(raid_boss_skill_down_value); }
    float raidBossSupportSkillValue() const { return static_cast<float>(raid_boss_support_skill_value); }
    float raidBossCharaSelectValue() const { return static_cast<float>(raid_boss_chara_select_value); }

    static const Engine::RecordType Type;
};

struct AllBattleConfigModel {
    std::vector<BattleConfigModel> battleConfig;

    static const Engine::RecordType Type;
};

struct CharacterEffectModel {
    int32_t character_effect_id{};
    std::string effect_data;
    std::string effect_anime;

    static const Engine::RecordType Type;
};

struct ExskillAbilityModel {
    int32_t exskill_ability_id{};
    int32_t exskill_target_cond_1{};
    int32_t exskill_target_cond_2{};
    int32_t exskill_target_cond_3{};
    int32_t exskill_target_cond_4{};
    int32_t exskill_target_choice_1{};
    int32_t exskill_target_choice_2{};
    int32_t exskill_contents_id{};
    int32_t exskill_scale_min{};
    int32_t exskill_scale_max{};
    int32_t exskill_hit_min{};
    int32_t exskill_hit_max{};
    int32_t turn_scale_min{};
    int32_t turn_scale_max{};

    int32_t exskillAbilityId() const { return exskill_ability_id; }
    int32_t exskillTargetCond1() const { return exskill_target_cond_1; }
    int32_t exskillTargetCond2() const { return exskill_target_cond_2; }
    int32_t exskillTargetCond3() const { return exskill_target_cond_3; }
    int32_t exskillTargetCond4() const { return exskill_target_cond_4; }
    int32_t exTargetChoice1() const { return exskill_target_choice_1; }
    int32_t exTargetChoice2() const { return exskill_target_choice_2; }
    int32_t exskillContentsId() const { return exskill_contents_id; }
    int32_t exskillScaleMax() const { return exskill_scale_max; }
    int32_t exskillScaleMin() const { return exskill_scale_min; }
    int32_t exskillHitMax() const { return exskill_hit_max; }
    int32_t exskillHitMin() const { return exskill_hit_min; }
    int32_t turnScaleMin() const { return turn_scale_min; }
    int32_t turnScaleMax() const { return turn_scale_max; }

    static const Engine::RecordType Type;
};

struct ExskillConditionModel {
    int32_t exskill_contents_id{};
    int32_t contents_kind{};
    int32_t contents_type{};
    int32_t contents_recovery{};
    int32_t contents_value{};
    int32_t contents_status{};
    int32_t contents_buff{};

    int32_t exskillContentsId() const { return exskill_contents_id; }
    int32_t contentsKind() const { return contents_kind; }
    int32_t contentsRecovery() const { return contents_recovery; }
    int32_t contentsValue() const { return contents_value; }
    int32_t contentsStatus() const { return contents_status; }
    int32_t contentsBuff() const { return contents_buff; }

    static const Engine::RecordType Type;
};

struct ExSkillMainModel {
    int32_t exskill_id{};
    int32_t exskill_base_id{};
    std::string exskill_name;
    std::string exskill_text;
    int32_t exskill_abi_1{};
    int32_t exskill_abi_2{};
    int32_t exskill_abi_3{};
    int32_t exskill_abi_4{};
    int32_t exskill_abi_5{};
    int32_t exskill_abi_6{};
    int32_t exskill_abi_7{};
    int32_t exskill_abi_8{};
    int32_t exskill_abi_9{};

    static const Engine::RecordType Type;
};

struct SkillExpTypeModel {
    int32_t skill_exp_type_id{};
    int32_t skill_exp_type_group_id{};
    int32_t skill_lv{};
    int32_t next_level_exp{};
    int32_t total_exp{};

    static const Engine::RecordType Type;
};

struct SkillLvUpGoldModel {
    int32_t skill_lv{};
    int32_t need_gold{};

    static const Engine::RecordType Type;
};

struct SkillMainModel {
    int32_t skill_id{};
    int32_t skill_base_id{};
    std::string skill_name;
    std::string skill_text;
    int32_t skill_type{};
    int32_t skill_turn{};
    int32_t skill_abi_1{};
    int32_t skill_abi_2{};
    int32_t skill_abi_3{};
    int32_t skill_abi_4{};
    int32_t skill_lv{};
    int32_t exp_type{};

    static const Engine::RecordType Type;
};

} // namespace Gui::Battle
