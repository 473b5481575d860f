#pragma once

#include "features/banner/records/BannerMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Banner {

// Manages the banners that lead to what is new. Each place has its own list, sorted by BannerOrder.
class BannerManager : public Application::GameBaseManager {
public:
    using Banners = std::vector<Engine::Ptr<const BannerMainMasterModel>>;

    Engine::Ptr<const BannerMasterModel> BannerMaster;

    void Initialize() override;

    Banners GetHomeBanners() const { return GetBanners(&BannerMainMasterModel::HomeBannerImage); }
    Banners GetSideMenuBanners() const { return GetBanners(&BannerMainMasterModel::HomeSideMenuBannerImage); }
    Banners GetQuestBanners() const { return GetBanners(&BannerMainMasterModel::QuestBannerImage); }

private:
    Banners GetBanners(std::string BannerMainMasterModel::*image) const;
    static bool IsSpecificCondition(const BannerMainMasterModel& model);
};

} // namespace CoreManager::Banner
