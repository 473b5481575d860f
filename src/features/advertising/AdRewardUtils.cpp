#include "features/advertising/AdRewardUtils.h"

#include "engine/text/Format.h"
#include "features/advertising/AdRewardManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

bool AdRewardUtils::IsEnableAdReward(AdRewardType type) {
    const bool isOnInSettings =
        Core::EasySaveUtils::LoadData(Core::EasySaveKeyConst::ES_Advertise_Enabled, true);
    if (!isOnInSettings) return false;
    const auto& user = *CoreManager::User::Player().UserInfo;
    switch (type) {
    case AdRewardType::Gacha:
        return user.EnableGachaAdReward();
    case AdRewardType::Shop:
        return user.EnableShopAdReward();
    case AdRewardType::Mission:
        return user.EnableMissionAdReward();
    case AdRewardType::Home:
        return user.EnableHomeAdReward();
    default:
        return false;
    }
}

void AdRewardUtils::ShowAd(std::function<void()> watched) {
    const auto onVideoEnd = [watched = std::move(watched)](int32_t status) {
        if (status == AdRewardManager::Watched) return watched();
        const std::string message = status == AdRewardManager::Canceled
                                        ? MessageConstants::ErrMsg_AdRewardCancel
                                        : Engine::Format(MessageConstants::ErrMsg_AdRewardError, status);
        LoadingViewManager::Instance()->CloseLoadingWindow(
            [message] { AlertPopupManager::Instance()->OpenAlertPopup(PopupType::CloseButton, message); });
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, [onVideoEnd] {
        AdRewardManager::Instance()->LoadAndShow(onVideoEnd);
    });
}

} // namespace Gui
