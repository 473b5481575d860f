#include "features/gacha/records/GachaDataModel.h"

#include "framework/ArrayExtensions.h"

#include <charconv>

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
    std::vector<int32_t> ids;
    for (const std::string& part : Core::ArrayExtensions::Split(CharacterIds, ","))
        if (int32_t id = 0; std::from_chars(part.data(), part.data() + part.size(), id).ec == std::errc())
            ids.push_back(id);
    return ids;
}

RECORD(GachaDataModel, FIELD("gachaId", GachaId), FIELD("gachaName", GachaName),
       FIELD("gachaText", GachaText), FIELD("gachaType", GachaType),
       FIELD("displayButtonType", DisplayButtonType), FIELD("order", Order),
       FIELD("costItemKind", CostItemKind), FIELD("gachaCount", GachaCount),
       FIELD("lineupButtonIndex", LineupButtonIndex), FIELD("weekType", WeekType),
       FIELD("conditionType", ConditionType), FIELD("fromDate", FromDate), FIELD("toDate", ToDate),
       FIELD("gacha_banner", GachaBanner));

} // namespace CoreManager::Gacha
