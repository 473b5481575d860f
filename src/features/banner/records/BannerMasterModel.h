#pragma once

#include "engine/data/Field.h"
#include "records/BannerMoveType.h"

namespace CoreManager::Banner {

// A picture that leads somewhere when tapped. It only appears in the places for which it has an image.
struct BannerMainMasterModel {
    int32_t BannerId{};
    int32_t BannerOrder{};
    int32_t IsEnable{}; // 0: a tap does nothing
    Core::BannerMoveType MoveType{};
    int32_t MoveId{}; // the gacha or quest that it leads to
    std::string MoveUrl;
    std::string HomeBannerImage;
    std::string HomeSideMenuBannerImage;
    std::string QuestBannerImage;
    std::string FromDate; // empty: no limit
    std::string ToDate;

    static const Engine::RecordType Type;
};

struct BannerMasterModel {
    std::vector<BannerMainMasterModel> BannerMainMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Banner
