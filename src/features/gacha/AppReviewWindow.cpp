#include "features/gacha/AppReviewWindow.h"

#include "engine/Log.h"
#include "engine/storage/Preferences.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "records/UserUrlSettingType.h"

namespace Gui::Gacha {

using Core::Rarity;
using Core::UserUrlSettingType;

void AppReviewWindow::OpenByGacha(Rarity highest) {
    constexpr char LastVersion[] = "appReviewVersionCheckKey";
    if (highest != Rarity::R6) return;
    const auto users = Core::Library<CoreManager::User::UserManager>();
    const auto setting = users ? users->GetPlayer().UserInfo->GetUrlSettingConfigMaster(
                                     UserUrlSettingType::ANDROID_RATE_REVIEW_POPUP)
                               : nullptr;
    if (!setting) return;
    Engine::Preferences& preferences = Engine::Preferences::Current();
    const int32_t before = preferences.GetInteger(LastVersion);
    Engine::Log::Debug("App Rate Review Saved Open Version : " + std::to_string(before) +
                       ", Received Version: " + std::to_string(setting->Version));
    if (before >= setting->Version) return;
    Engine::Log::Debug("[not implement] Open Google App Review");
    preferences.SetInteger(LastVersion, setting->Version);
    preferences.Save();
}

} // namespace Gui::Gacha
