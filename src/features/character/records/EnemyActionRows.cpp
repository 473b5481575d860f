#include "features/character/records/EnemyActionRows.h"

namespace CoreManager::Character {

RECORD(CharacterAtkGroupMasterModel, FIELD("atk_group_id", AtkGroupId), FIELD("attack_flag", AttackFlag),
       FIELD("special_skill", SpecialSkill), FIELD("skill", Skill), FIELD("select_count", SelectCount));

RECORD(CharacterSpTriggerMasterModel, FIELD("special_trigger_id", SpecialTriggerId),
       FIELD("trigger_kind", TriggerKind), FIELD("trigger_value", TriggerValue),
       FIELD("status_effect_type", StatusEffectType));

} // namespace CoreManager::Character
