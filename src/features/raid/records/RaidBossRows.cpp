#include "features/raid/records/RaidBossRows.h"

namespace CoreManager::Raid {

#define ENEMY(number)                                                                                        \
    FIELD_IN("enemy" #number "_id", Enemies, number - 1, Id),                                                \
        FIELD_IN("enemy" #number "_type", Enemies, number - 1, Type),                                        \
        FIELD_IN("enemy" #number "_boss_flag", Enemies, number - 1, BossFlag),                               \
        FIELD_IN("enemy" #number "_lv", Enemies, number - 1, Lv),                                            \
        FIELD_IN("enemy" #number "_skill_lv", Enemies, number - 1, SkillLv),                                 \
        FIELD_IN("enemy" #number "_sp_skill_lv", Enemies, number - 1, SpSkillLv),                            \
        FIELD_IN("enemy" #number "_ex_skill_lv", Enemies, number - 1, ExSkillLv),                            \
        FIELD_IN("enemy" #number "_awakening_skill_lv", Enemies, number - 1, AwakeningSkillLv),              \
        FIELD_IN("enemy" #number "_hp_correction", Enemies, number - 1, HpCorrection),                       \
        FIELD_IN("enemy" #number "_atk_correction", Enemies, number - 1, AtkCorrection),                     \
        FIELD_IN("enemy" #number "_def_correction", Enemies, number - 1, DefCorrection)

RECORD(RaidBossSettingGroupMasterModel, FIELD("setting_group", SettingGroup), FIELD("raid_id", RaidId),
       FIELD("stage", Stage), FIELD("raid_enemy_deck_id", RaidEnemyDeckId),
       FIELD("enemy_lv_limit", EnemyLvLimit), FIELD("battletime", Battletime), FIELD("need_cp", NeedCp),
       FIELD("raid_battle_reward_group", RaidBattleRewardGroup),
       FIELD("raid_ranking_reward_group", RaidRankingRewardGroup), FIELD("battle_bg", BattleBg));

RECORD(RaidEnemyDeckMasterModel, FIELD("enemy_deck_id", EnemyDeckId), FIELD("raid_lv_from", RaidLvFrom),
       FIELD("raid_lv_to", RaidLvTo), ENEMY(1), ENEMY(2), ENEMY(3), ENEMY(4), ENEMY(5));

} // namespace CoreManager::Raid
