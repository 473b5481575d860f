#include "player/OpenUrlUtils.h"

#include "engine/platform/Platform.h"
#include "engine/text/DateTime.h"
#include "framework/LibraryManager.h"
#include "network/errors/FailureWindows.h"
#include "player/UserManager.h"

namespace Core {

std::string OpenUrlUtils::GetURL(UserUrlSettingType type) {
    const auto user = Library<CoreManager::User::UserManager>();
    if (!user || !user->GetPlayer().UserInfo) return {};
    return user->GetPlayer().UserInfo->GetUrlSettingMasterUrl(type);
}

void OpenUrlUtils::OpenURL(UserUrlSettingType type) {
    if (const std::string url = GetURL(type); !url.empty()) OpenURL(url, /*isAddTimeStamp=*/false);
}

std::string OpenUrlUtils::AddTimeStamp(const std::string& url) {
    const char* joint = url.find('?') == std::string::npos ? "?t=" : "&t=";
    return url + joint + Engine::DateTime::DeviceNow().ToString("yyyyMMddHHmmss");
}

void OpenUrlUtils::OpenURL(const std::string& url, bool isAddTimeStamp) {
    OpenAddress(isAddTimeStamp ? AddTimeStamp(url) : url);
}

void OpenUrlUtils::OpenAddress(const std::string& address) {
    if (!Engine::Platform::Current().OpenAddress(address))
        Network::FailureWindows::Current().ShowAlert("ブラウザやメールを\n開けませんでした");
}

} // namespace Core
