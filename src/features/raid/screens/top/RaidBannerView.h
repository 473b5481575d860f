#pragma once

#include "features/banner/widgets/BannerView.h"

namespace Gui::RaidTop {

// The banners of the side menu but for those that lead to quests, the arena or here.
class RaidBannerView : public BannerView {
    COMPONENT(RaidBannerView)
protected:
    Banners GetValidBannerList(Banners banners) override;
};

} // namespace Gui::RaidTop
