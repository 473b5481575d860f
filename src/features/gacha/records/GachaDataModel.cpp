#include "features/gacha/records/GachaDataModel.h"

#include "engine/text/IntegerList.h"

namespace CoreManager::Gacha {

RECORD(GachaButtonModel, FIELD("gachaId", GachaId), FIELD("buttonId", ButtonId), FIELD("step", Step),
       FIELD("drawCount", DrawCount), FIELD("costItemKind", CostItemKind), FIELD("costItemId", CostItemId),
       FIELD("costItemCount", CostItemCount), FIELD("discountType", DiscountType),
       FIELD("discountCostItemCount", DiscountCostItemCount), FIELD("discountText", DiscountText),
       FIELD("buttonType", ButtonType), FIELD("enable", Enable), FIELD("playCount", PlayCount),
       FIELD("buttonPresentCountCondition", ButtonPresentCountCondition));

RECORD(GachaBannerModel, FIELD("gachaId", GachaId), FIELD("order", Order), FIELD("category", Category),
       FIELD("bannerText", BannerText), FIELD("banner", Banner), FIELD("characterIds", CharacterIds));

std::vector<int32_t> GachaBannerModel::Characters() const {
    return Engine::IntegersIn(CharacterIds);
}

RECORD(GachaDataModel, FIELD("gachaId", GachaId), FIELD("gachaName", GachaName),
       FIELD("gachaText", GachaText), FIELD("gachaType", GachaType),
       FIELD("displayButtonType", DisplayButtonType), FIELD("order", Order),
       FIELD("costItemKind", CostItemKind), FIELD("gachaCount", GachaCount),
       FIELD("lineupButtonIndex", LineupButtonIndex), FIELD("weekType", WeekType),
       FIELD("conditionType", ConditionType), FIELD("fromDate", FromDate), FIELD("toDate", ToDate),
       FIELD("gacha_banner", GachaBanner));

} // namespace CoreManager::Gacha
