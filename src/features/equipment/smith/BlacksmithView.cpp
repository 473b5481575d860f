#include "features/equipment/smith/BlacksmithView.h"

#include "features/equipment/BlacksmithCategory.h"
#include "features/equipment/smith/BlacksmithBackgroundView.h"
#include "features/equipment/smith/BlacksmithContext.h"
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
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/messages/EquipmentMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithView, Core::GameBaseView, FIELD("header", commonHeaderView),
               FIELD("background", blacksmithBackgroundView), FIELD("top", blacksmithTopView),
               FIELD("develop", blacksmithEquipmentDevelopView), FIELD("sell", blacksmithEquipmentSellView),
               FIELD("list", blacksmithLevelupListView), FIELD("levelup", blacksmithLevelupView),
               FIELD("confirm", blacksmithDevelpConfirmPopupView),
               FIELD("result", blacksmithDevelopResultPopuView), FIELD("motion", developMotionView),
               FIELD("useItem", blacksmithUseItemPopupView), FIELD("resources", gettingResourcesView),
               OPERATION(OpneBlacksmithLevelupListView), OPERATION(OpenBlacksmithDevelopmentView),
               OPERATION(OpenBlacksmithEquipmentSellView));

using CoreManager::Equipment::BlacksmithCategory;

namespace {

// The view belongs to a feature that this only knows by name.
void ReturnAndTell(MoveScenePoint screen, const char* operation) {
    BlacksmithContext::Return([screen, operation] {
        for (Engine::SceneObject* root :
             Engine::Stage::Current().GetScenes().Get(LoadSceneConst::SceneOf(screen)).Roots())
            if (const auto view = root->GetComponentBelow<Core::GameBaseView>(true))
                view->Host().Send(operation);
    });
}

} // namespace

void BlacksmithView::InitiallizeFromService() {
    commonHeaderView->DeactiveHomeContext();
    const auto category = Core::DataManager::Instance().GetDataOnce<BlacksmithCategory>(
        Core::DataTransferKeys::HomeToBlacksmith);
    if (category == BlacksmithCategory::Develop)
        OpenBlacksmithDevelopmentView(MoveScenePoint::Home);
    else if (category == BlacksmithCategory::Levelup)
        OpneBlacksmithLevelupListView(MoveScenePoint::Home);
    else if (category == BlacksmithCategory::Sell)
        OpenBlacksmithEquipmentSellView(MoveScenePoint::Home);
    else
        OpenBlacksmithTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void BlacksmithView::OnEnabled() {
    Core::Sound::SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast2);
}

void BlacksmithView::OpenBlacksmithTop() {
    blacksmithBackgroundView->CloseNavi();
    blacksmithTopView->OpenBlacksmithTop();
}

void BlacksmithView::OpenBlacksmithDevelopmentView(MoveScenePoint fromScene) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->OpenNavi();
    blacksmithEquipmentDevelopView->OpenEquipDevelopmentView(fromScene);
}

void BlacksmithView::OpneBlacksmithLevelupListView(MoveScenePoint) {
    blacksmithBackgroundView->OpenNavi();
    OpenLevelupList(nullptr);
}

void BlacksmithView::OpenBlacksmithEquipmentSellView(MoveScenePoint fromScene) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->CloseNavi();
    blacksmithEquipmentSellView->OpenSellView(fromScene);
}

void BlacksmithView::OpenBlacksmithLevelupView(const Equipment& equipment, MoveScenePoint fromScene) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    blacksmithBackgroundView->OpenNavi();
    blacksmithLevelupView->OpenEqipmentLevelupView(equipment, fromScene);
}

void BlacksmithView::OpenLevelupList(const Equipment& selected) {
    blacksmithTopView->ActiveBlacksmithTopView(false);
    SetHeaderInfo(MessageConstants::BlackSmithHeader_EqLvup, [this] { CloseLevelupList(); });
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    blacksmithLevelupListView->Open(user.EquipmentMaxCount, selected);
}

void BlacksmithView::CloseLevelupList() {
    blacksmithLevelupListView->Close([this] { OpenBlacksmithTop(); });
}

void BlacksmithView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    if (!returnAction) returnAction = [this] { BackToFromScene(); };
    commonHeaderView->InitHeader(LoadSceneConst::BLACKSMITH, title, std::move(returnAction));
}

void BlacksmithView::BackToFromScene() {
    Core::Sound::SoundManager::Instance()->VoiceDataClear();
    BlacksmithContext::Return();
}

void BlacksmithView::BackToTheQuestConfirm() {
    BlacksmithContext::Return([] { Quest::QuestContext::View().OpenDeckFormation(); });
}

void BlacksmithView::BackToPvpConfirm() {
    ReturnAndTell(MoveScenePoint::Pvp, "BackFromBarrackDeckSetting");
}
void BlacksmithView::BackToDungeonConfirm() {
    ReturnAndTell(MoveScenePoint::Dungeon, "BackFromSellEquipment");
}

} // namespace Gui::Blacksmith
