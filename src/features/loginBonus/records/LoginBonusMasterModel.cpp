#include "features/loginBonus/records/LoginBonusMasterModel.h"

namespace CoreManager::LoginBonus {

RECORD(LoginBonusMainMasterModel, FIELD("login_bonus_id", LoginBonusId),
       FIELD("login_bonus_name", LoginBonusName), FIELD("login_bonus_type", LoginBonusType),
       FIELD("login_bonus_days", LoginBonusDays), FIELD("open_condition_id", OpenConditionId),
       FIELD("order", Order), FIELD("isRepeat", IsRepeat), FIELD("reasonCd", ReasonCd),
       FIELD("bg_image", BgImage), FIELD("character_image", CharacterImage),
       FIELD("tablebg_image", TablebgImage), FIELD("title_image", TitleImage), FIELD("spot_image", SpotImage),
       FIELD("spot_text", SpotText), FIELD("character_name", CharacterName),
       FIELD("character_text", CharacterText), FIELD("from_date", FromDate), FIELD("to_date", ToDate));

RECORD(LoginBonusRewardMasterModel, FIELD("login_bonus_id", LoginBonusId), FIELD("login_count", LoginCount),
       FIELD("login_item_id", LoginItemId), FIELD("login_item_kind", LoginItemKind),
       FIELD("login_item_amount", LoginItemAmount));

RECORD(LoginBonusMasterModel, FIELD("LoginBonusMain", LoginBonusMainMasters),
       FIELD("LoginBonusReward", LoginBonusRewardMasters));

} // namespace CoreManager::LoginBonus
