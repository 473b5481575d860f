#include "features/mission/records/MissionMasterModel.h"

#include "texts/MissionMessages.h"

namespace CoreManager::Mission {

RECORD(MissionMainMasterModel, FIELD("mission_base_id", MissionBaseId), FIELD("mission_kind", MissionKind),
       FIELD("week_display", WeekDisplay), FIELD("from_date", FromDate), FIELD("to_date", ToDate));

RECORD(MissionDetailMasterModel, FIELD("mission_base_id", MissionBaseId), FIELD("mission_id", MissionId),
       FIELD("mission_index", MissionIndex), FIELD("mission_name", MissionName),
       FIELD("mission_release", MissionRelease), FIELD("is_enable", IsEnable),
       FIELD("mission_achieve", MissionAchieve), FIELD("mission_condition", MissionCondition),
       FIELD("mission_count", MissionCount), FIELD("mission_move", MissionMove),
       FIELD("mission_item_id", MissionItemId), FIELD("mission_item_kind", MissionItemKind),
       FIELD("mission_item_amount", MissionItemAmount), FIELD("mission_reset_type", MissionResetType));

RECORD(MissionMasterModel, FIELD("MissionMain", MissionMainMasters),
       FIELD("MissionNormal", MissionNormalMasters), FIELD("MissionDaily", MissionDailyMasters),
       FIELD("MissionEvent", MissionEventMasters));

std::string MissionAchieveTypeExtention::GetTimesStr(int32_t achieveType) {
    namespace Texts = Gui::MessageConstants;
    switch (static_cast<MissionAchieveType>(achieveType)) {
    case MissionAchieveType::LoginDay:
        return Texts::TimesDay;
    case MissionAchieveType::PlayerLevel:
    case MissionAchieveType::CharaLevelUpNum:
    case MissionAchieveType::CharaLevelXUp:
        return Texts::TimesLv;
    case MissionAchieveType::FriendNum:
    case MissionAchieveType::BlessNum:
    case MissionAchieveType::LoyaltyMaxNum:
        return Texts::TimesMei;
    case MissionAchieveType::EventBossBattleTotalDamagePoint:
        return Texts::TimesDamagePoint;
    default:
        return Texts::TimesNum;
    }
}

} // namespace CoreManager::Mission
