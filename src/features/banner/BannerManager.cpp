#include "features/banner/BannerManager.h"

#include "features/gacha/GachaManager.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Banner {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Banner);

} // namespace

void BannerManager::Initialize() {
    LoadMasterData(Service, BannerMaster);
}

BannerManager::Banners BannerManager::GetBanners(std::string BannerMainMasterModel::*image) const {
    // A banner has a picture for each place where it is shown.
    Banners banners =
        Core::AllRows(BannerMaster, &BannerMasterModel::BannerMainMasters, [image](const auto& row) {
            return !(row.*image).empty() && Core::IsOpenNow(row.FromDate, row.ToDate) &&
                   IsSpecificCondition(row);
        });
    std::ranges::stable_sort(banners, {}, [](const auto& banner) { return banner->BannerOrder; });
    return banners;
}

bool BannerManager::IsSpecificCondition(const BannerMainMasterModel& model) {
    if (model.MoveType != Core::BannerMoveType::LIMITED_GACHA) return true;
    const auto gachas = Core::Library<Gacha::GachaManager>();
    return gachas && gachas->IsOpenLimitedGacha(model.MoveId);
}

} // namespace CoreManager::Banner
