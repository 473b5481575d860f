#include "features/raid/screens/top/RaidBannerView.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidBannerView, BannerView);

// Leaves out banners that lead to quests, the arena or the raid.
RaidBannerView::Banners RaidBannerView::GetValidBannerList(Banners banners) {
    using Core::BannerMoveType;
    constexpr std::array excluded{BannerMoveType::QUEST_TOP,       BannerMoveType::MAIN_QUEST_TOP,
                                  BannerMoveType::DAILY_QUEST_TOP, BannerMoveType::LIMITED_QUEST_TOP,
                                  BannerMoveType::EVENT_QUEST_TOP, BannerMoveType::ARENA_TOP,
                                  BannerMoveType::RAID_TOP};
    std::erase_if(banners, [&](const BannerInfo& banner) {
        return std::ranges::find(excluded, banner.bannerModel->MoveType) != excluded.end();
    });
    return BannerView::GetValidBannerList(std::move(banners));
}

} // namespace Gui::RaidTop
