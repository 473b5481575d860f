#include "features/banner/records/BannerMasterModel.h"

namespace CoreManager::Banner {

RECORD(BannerMainMasterModel, FIELD("banner_id", BannerId), FIELD("banner_order", BannerOrder),
       FIELD("is_enable", IsEnable), FIELD("move_type", MoveType), FIELD("move_id", MoveId),
       FIELD("move_url", MoveUrl), FIELD("home_banner_image", HomeBannerImage),
       FIELD("home_side_menu_banner_image", HomeSideMenuBannerImage),
       FIELD("quest_banner_image", QuestBannerImage), FIELD("from_date", FromDate), FIELD("to_date", ToDate));

RECORD(BannerMasterModel, FIELD("BannerMain", BannerMainMasters));

} // namespace CoreManager::Banner
