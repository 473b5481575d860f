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
    constexpr char LastVersionKey[] = "appReviewVersionCheckKey";
    if (highest != Rarity::R6) return; // asks only players who have just been lucky
    const auto users = Core::Library<CoreManager::User::UserManager>();
    const auto setting = users ? users->GetPlayer().UserInfo->GetUrlSettingConfigMaster(
                                     UserUrlSettingType::ANDROID_RATE_REVIEW_POPUP)
                               : nullptr;
    if (!setting) return;
    Engine::Preferences& preferences = Engine::Preferences::Current();
    const int32_t lastVersion = preferences.GetInteger(LastVersionKey);
    Engine::Log::Debug("App Rate Review Saved Open Version : " + std::to_string(lastVersion) +
                       ", Received Version: " + std::to_string(setting->Version));
    if (lastVersion >= setting->Version) return;
    Engine::Log::Debug("[not implement] Open Google App Review"); // this machine has no app store
    preferences.SetInteger(LastVersionKey, setting->Version);
    preferences.Save();
}

} // namespace Gui::Gacha
