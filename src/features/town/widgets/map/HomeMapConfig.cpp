#include "features/town/widgets/map/HomeMapConfig.h"

#include "framework/LibraryManager.h"
#include "player/UserManager.h"

namespace Gui {

MapTheme HomeMapConfig::MapThemeId() {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    const bool isKnown = users && users->GetPlayer().UserInfo;
    return isKnown ? static_cast<MapTheme>(users->GetPlayer().UserInfo->HomeThemeType()) : MapTheme::Normal;
}

// The numbers are part of the names of maps and pictures.
int32_t HomeMapConfig::ChipThemeOf(MapTheme theme) {
    switch (theme) {
    case MapTheme::Christmas:
        return 2;
    case MapTheme::NewYear:
    case MapTheme::NewYearAndSnow:
        return 3;
    case MapTheme::Spring:
        return 4;
    default:
        return 1;
    }
}

} // namespace Gui
