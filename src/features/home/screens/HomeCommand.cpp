#include "features/home/screens/HomeCommand.h"

#include "bundles/UnloadAssetUtils.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/shop/records/ShopTypes.h"
#include "features/tips/TipsManager.h"
#include "framework/LibraryManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/SettingMessages.h"

namespace Gui {

void HomeCommand::Goto(const ScreenName& screen, Callback then) {
    Screens::Open(screen, MoveScenePoint::Home, std::move(then));
}

void HomeCommand::GotoPurchase() {
    if (!LoadSceneHelper::Instance()->Exists(LoadSceneConst::SHOP)) return LoadSceneHelper::TellUnavailable();
    LoadSceneHelper::Instance()->OpenShop(MoveScenePoint::Home, CoreManager::Shop::ShopCategory::PurchaseGem);
}

// While there are no settings, their one way out is offered by itself.
void HomeCommand::GotoGameSetting() {
    if (LoadSceneHelper::Instance()->Exists(LoadSceneConst::OTHERSETTING))
        return Goto(MoveScenePoint::OtherSetting);
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, MessageConstants::OtherSettingToTitlePopUp, "", MessageConstants::Button_Yes,
        [] { LoadSceneHelper::ReturnToTitle(); }, MessageConstants::Button_No);
}

void HomeCommand::HowToPlay() {
    using CoreManager::Tips::TipsManager;
    HomeContext::UiView()->OpenPlayGuide(
        Core::Library<TipsManager>()->GetTips(CoreManager::Tips::TipsType::HOME_PLAY_GUIDE));
}

void HomeCommand::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::Home, bundleName);
}

void HomeCommand::UnloadViewAndAssets() {
    UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
}

} // namespace Gui
