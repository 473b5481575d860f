#include "features/quest/QuestBattleFieldTypeExtention.h"

#include "texts/QuestMessages.h"

namespace CoreManager::Quest {

using Core::QuestBattleFieldType;

std::string QuestBattleFieldTypeExtention::ToString(QuestBattleFieldType type) {
    if (type == QuestBattleFieldType::GROUND) return Gui::MessageConstants::QuestFieldTypeGround;
    if (type == QuestBattleFieldType::SKY) return Gui::MessageConstants::QuestFieldTypeSky;
    return Gui::MessageConstants::QuestFieldTypeNone;
}

bool QuestBattleFieldTypeExtention::IsDisplayAble(const UserQuestModel& userQuestModel,
                                                  int32_t characterFieldType) {
    const auto& area = userQuestModel.Mst_QuestAreaData;
    // Only the quests of boss events have a battle field.
    if (!area || area->EventType != Core::QuestEventType::BOSS_EVENT) return false;
    const QuestBattleFieldType field = userQuestModel.Mst_QuestData->AdvantageBattleFieldType;
    return field != QuestBattleFieldType::INVALID && field != QuestBattleFieldType::NONE &&
           static_cast<int32_t>(field) == characterFieldType;
}

} // namespace CoreManager::Quest
