#include "features/equipment/smith/BlacksmithView.h"

#include "features/equipment/BlacksmithCategory.h"
#include "features/equipment/smith/BlacksmithBackgroundView.h"
#include "features/equipment/smith/BlacksmithTopView.h"
#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopView.h"
#include "features/equipment/smith/levelup/BlacksmithLevelupListView.h"
#include "features/equipment/smith/levelup/BlacksmithLevelupView.h"
#include "features/equipment/smith/motion/DevelopConfirmView.h"
#include "features/equipment/smith/motion/DevelopMotionView.h"
#include "features/equipment/smith/motion/DevelopResultView.h"
#include "features/equipment/smith/sell/BlacksmithEquipmentSellView.h"
#include "features/equipment/widgets/GettingResourcesView.h"
#include "features/item/widgets/UseItemGlobalPopupView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithView, Core::GameBaseView, FIELD("header", commonHeaderView),
               FIELD("background", blacksmithBackgroundView), FIELD("top", blacksmithTopView),
               FIELD("develop", blacksmithEquipmentDevelopView), FIELD("sell", blacksmithEquipmentSellView),
               FIELD("list", blacksmithLevelupListView), FIELD("levelup", blacksmithLevelupView),
               FIELD("confirm", blacksmithDevelpConfirmPopupView),
               FIELD("result", blacksmithDevelopResultPopuView), FIELD("motion", developMotionView),
               FIELD("useItem", blacksmithUseItemPopupView), FIELD("resources", gettingResourcesView));

using CoreManager::Equipment::BlacksmithCategory;

void BlacksmithView::InitiallizeFromService() {
    commonHeaderView->DeactiveHomeContext(); // this screen is ready, so home can hide
    const auto category = Core::DataManager::Instance().GetDataOnce(Core::DataTransferKeys::HomeToBlacksmith);
    if (category == BlacksmithCategory::Develop)
        OpenBlacksmithDevelopmentView([this] { OpenBlacksmithTop(); });
    else if (category == BlacksmithCategory::Levelup)
        OpneBlacksmithLevelupListView();
    else if (category == BlacksmithCategory::Sell)
        OpenBlacksmithEquipmentSellView([this] { OpenBlacksmithTop(); });
    else
        OpenBlacksmithTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void BlacksmithView::OnEnabled() {
    Core::Sound::SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast2);
}

void BlacksmithView::OnDisabled() {
    Core::Sound::SoundManager::Instance()->VoiceDataClear(Core::VoiceType::Cast2);
}

void BlacksmithView::OpenBlacksmithTop() {
    blacksmithBackgroundView->CloseNavi();
    blacksmithTopView->OpenBlacksmithTop();
}

void BlacksmithView::OpenBlacksmithDevelopmentView(Callback closed) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->OpenNavi();
    blacksmithEquipmentDevelopView->OpenEquipDevelopmentView(std::move(closed));
}

void BlacksmithView::OpneBlacksmithLevelupListView(const Equipment& selected) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->OpenNavi();
    SetHeaderInfo(MessageConstants::BlackSmithHeader_EqLvup,
                  [this] { blacksmithLevelupListView->Close([this] { OpenBlacksmithTop(); }); });
    const auto& user = *CoreManager::User::Player().UserInfo;
    blacksmithLevelupListView->Open(user.EquipmentMaxCount, selected);
}

void BlacksmithView::OpenBlacksmithEquipmentSellView(Callback closed) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->CloseNavi();
    blacksmithEquipmentSellView->OpenSellView(std::move(closed));
}

void BlacksmithView::OpenBlacksmithLevelupView(const Equipment& equipment,
                                               BlacksmithContext::Returned returned) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->OpenNavi();
    blacksmithLevelupView->OpenEqipmentLevelupView(equipment, std::move(returned));
}

void BlacksmithView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    commonHeaderView->InitHeader(LoadSceneConst::BLACKSMITH, title, std::move(returnAction));
}

} // namespace Gui::Blacksmith
