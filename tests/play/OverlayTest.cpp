#include "engine/input/InputDispatcher.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/tips/TipsManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ErrorCanvasmanager.h"
#include "tests/scenes/SceneWorld.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Play {

using namespace Gui;
namespace Texts = Gui::MessageConstants;

namespace {

template <class Manager> Manager& Regist() {
    Core::LibraryManager::Instance().Regist(Engine::MakePtr<Manager>());
    return *Core::LibraryManager::Instance().GetLibrary<Manager>();
}

// Registers a player who has been playing for a while, with an arena and characters back from an expedition.
void MakeExperiencedPlayer() {
    using namespace CoreManager;
    User::PlayerModel& player = Regist<User::UserManager>().GetPlayer();
    player.UserInfo = Engine::MakePtr<User::UserInfoModel>();
    player.UserInfo->IsFinishedTutorial = 1;
    const auto arena = Engine::MakePtr<Town::FacilityMasterModel>();
    arena->FacilityKind = static_cast<int32_t>(Town::FacilityType::Arena);
    player.UserFacilities = {Engine::MakePtr<Town::UserFacilityModel>()};
    player.UserFacilities[0]->MainMaster = arena;
    player.UserExpeditions = {Engine::MakePtr<Expedition::UserExpeditionModel>()};
    player.UserExpeditions[0]->EndDate = "20200101000000";
    Regist<Town::TownManager>();

    const auto expeditions = Engine::MakePtr<Expedition::ExpeditionMasterModel>();
    expeditions->ExpeditionMainMasters.resize(1);
    Regist<Expedition::ExpeditionManager>().ExpeditionMaster = expeditions;
    const auto passes = Engine::MakePtr<BattlePass::BattlePassMasterModel>();
    passes->BattlePassMainMasters.resize(1);
    passes->BattlePassMainMasters[0].BattlePassId = 1;
    Regist<BattlePass::BattlePassManager>().BattlePassMaster = passes;
    const auto tips = Engine::MakePtr<Tips::TipsMasterModel>();
    tips->TipsMainMasters = {{999, "tips_all_1", "", ""}};
    Regist<Tips::TipsManager>().TipsMaster = tips;
}

} // namespace

// Saves a picture of each window at each size, and checks that no text overflows its box.
TEST(OverlayTest, AllWindowsAtEverySize) {
    for (const Engine::Window::Format format : Engine::Window::Formats) {
        SceneWorld player(format);
        const auto look = [&](const std::string& name) {
            player.SavePicture("Window-" + name + "-" + std::to_string(format.Width));
            EXPECT_EQ(player.OverflowingTexts(), std::vector<std::string>{});
            EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
        };

        MoveSceneHelper::Instance()->Initialize();
        player.Wait(0.5f);
        look("MenuAtFirst");
        MakeExperiencedPlayer();
        MoveSceneHelper::Instance()->Open(true);
        player.Wait(0.5f);
        look("MenuOver");
        MoveSceneHelper::Instance()->Close();

        AlertPopupManager& alert = *AlertPopupManager::Instance();
        const auto lookAtAlert = [&](const std::string& name) {
            player.Wait(0.5f);
            look(name);
            alert.ClosePopup();
        };
        alert.OpenAlertPopup(PopupType::OneButtonBack, Texts::ErrMsg_NotEnoughGem, "", Texts::Button_Back);
        lookAtAlert("Back");
        alert.OpenAlertPopup(PopupType::TwoButton, Texts::ErrMsg_TimeOutRetry, "通信エラー",
                             Texts::Button_Retry, {}, Texts::Button_ReturnToTitle);
        lookAtAlert("Two");
        alert.OpenAlertPopup(PopupType::ThreeButton, Texts::ErrMsg_AppVersion, "", Texts::Button_Yes, {},
                             Texts::Button_No, {}, Texts::Button_Shop);
        lookAtAlert("Three");
        alert.OpenAlertPopup(PopupType::TwoButton, "蒼輝晶を<color=yellow>50個</color>使用しますか？", "確認",
                             Texts::Button_Yes, {}, Texts::Button_No, {}, "", {}, true, [](auto) {});
        lookAtAlert("Transaction");
        alert.OpenAlertPopup(PopupType::CloseButton, Texts::ErrMsg_Default, "お知らせ");
        lookAtAlert("Close");

        LoadingViewManager& loading = *LoadingViewManager::Instance();
        loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        player.Wait(0.6f);
        look("Request");
        loading.ActiveSceneLoadingWindow("Quest", CoreManager::Tips::TipsParam::None);
        player.Wait(0.6f);
        look("Scene");
        player.Wait(1.6f);
        look("Hint");
        loading.ActiveLoadingWindow(LoadingWindowType::DataLoading);
        loading.ActiveGauge(true);
        loading.SetTotalProgressPersent(0.4f, 120, 300);
        loading.SetAssetSize("24.5MB", "61.3MB");
        player.Wait(0.8f);
        look("Data");
        loading.CloseLoadingWindow();
        player.Wait(0.5f);

        Engine::InputDispatcher::Instance().Press(0, {400, 300});
        player.Wait(0.15f);
        look("Tap");
        Engine::InputDispatcher::Instance().Release(0);

        ErrorCanvasmanager::Instance()->OpenErrorPopup(Texts::ErrMsg_SystemError, "", "1004");
        player.Wait(0.5f);
        look("Fatal");
    }
}

} // namespace Play
