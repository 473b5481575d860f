#pragma once

#include "features/banner/widgets/BannerView.h"

namespace Gui::RaidTop {

// The banners of the side menu, except those that lead to quests, the arena or the raid.
class RaidBannerView : public BannerView {
    COMPONENT(RaidBannerView)
protected:
    Banners GetValidBannerList(Banners banners) override;
};

} // namespace Gui::RaidTop
