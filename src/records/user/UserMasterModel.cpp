#include "records/user/UserMasterModel.h"

namespace CoreManager::User {

RECORD(UserConfigMasterModel, FIELD("config_id", ConfigId), FIELD("value", ConfigValue));

RECORD(UserRankMasterModel, FIELD("user_rank", UserRank), FIELD("next_rank_exp", NextRankExp),
       FIELD("total_rank_exp", TotalRankExp), FIELD("stamina_max", StaminaMax));

RECORD(UserUrlSettingMasterModel, FIELD("url_setting_type", SettingType), FIELD("version", Version),
       FIELD("value", SettingValue));

RECORD(UserTutorialMasterModel, FIELD("step", Step), FIELD("next_step", NextStep), FIELD("area_id", AreaId),
       FIELD("quest_id", QuestId), FIELD("name", Name), FIELD("type", StepType),
       FIELD("adventure_id", AdventureId), FIELD("tips", Tips));

RECORD(UserMasterModel, FIELD("UserConfig", UserConfigMasters), FIELD("UserRank", UserRankMasters),
       FIELD("UserUrlSetting", UserUrlSettingMasters), FIELD("UserTutorial", UserTutorialMasters));

} // namespace CoreManager::User
