#include "features/raid/screens/top/RaidBannerView.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidBannerView, BannerView);

RaidBannerView::Banners RaidBannerView::GetValidBannerList(Banners banners) {
    using Core::BannerMoveType;
    constexpr std::array left{BannerMoveType::QUEST_TOP,       BannerMoveType::MAIN_QUEST_TOP,
                              BannerMoveType::DAILY_QUEST_TOP, BannerMoveType::LIMITED_QUEST_TOP,
                              BannerMoveType::EVENT_QUEST_TOP, BannerMoveType::ARENA_TOP,
                              BannerMoveType::RAID_TOP};
    std::erase_if(banners, [&](const BannerInfo& banner) {
        return std::ranges::find(left, banner.bannerModel->MoveType) != left.end();
    });
    return BannerView::GetValidBannerList(std::move(banners));
}

} // namespace Gui::RaidTop
