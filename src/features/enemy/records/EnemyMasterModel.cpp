#include "features/enemy/records/EnemyMasterModel.h"

namespace CoreManager::Enemy {

RECORD(EnemyMasterModel, FIELD("EnemyMain", EnemyMainMasters), FIELD("EnemyAtkGroup", EnemyAtkGroupMasters),
       FIELD("EnemySpTrigger", EnemySpTriggerMasters), FIELD("EnemySkillMain", EnemySkillMainMasters),
       FIELD("EnemySkillAbility", EnemySkillAbilityMasters),
       FIELD("EnemySpSkillMain", EnemySpSkillMainMasters),
       FIELD("EnemySpSkillAbility", EnemySpSkillAbilityMasters),
       FIELD("EnemyExSkillMain", EnemyExSkillMainMasters),
       FIELD("EnemyExSkillAbility", EnemyExSkillAbilityMasters),
       FIELD("EnemyAwakeningSkillMain", EnemyAwakeningSkillMainMasters),
       FIELD("EnemyAwakeningSkillAbility", EnemyAwakeningSkillAbilityMasters));

} // namespace CoreManager::Enemy
