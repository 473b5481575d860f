#include "startup/ErrorCanvasmanager.h"
#include "startup/LoadSceneHelper.h"
#include "startup/LoadingViewManager.h"
#include "startup/MoveSceneHelper.h"
#include "tests/play/BuiltBundles.h"
#include "tests/play/Player.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/ErrorMessages.h"

#include <gtest/gtest.h>

namespace Play {

using namespace Gui;
namespace Texts = Gui::MessageConstants;

// Each window over a screen, at each size: for the eye, and no text may leave its box.
TEST(OverlayTest, AllWindowsAtEverySize) {
    for (const Engine::Window::Format format : Engine::Window::Formats) {
        Player player(
            {.FirstScene = "Lasting", .Format = format, .Scenes = VELMORA_SOURCE_DIR "/tests/startup/scenes"});
        BuiltBundles::Use();
        player.WaitForScene("Lasting");
        LoadSceneHelper::Instance()->LoadScene("Home", SceneLoadType::Load, SceneLoadModel::Single);
        player.WaitForScene("Home");
        const auto look = [&](const std::string& name) {
            player.SavePicture("Window-" + name + "-" + std::to_string(format.Width));
            EXPECT_EQ(player.TextsThatLeaveTheirBoxes(), std::vector<std::string>{});
            EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
        };

        MoveSceneHelper::Instance()->Initialize();
        player.Wait(0.5f);
        look("Menu");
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
        loading.ActiveLoadingWindow(LoadingWindowType::SceneLoading);
        player.Wait(0.6f);
        look("Scene");
        loading.ActiveLoadingWindow(LoadingWindowType::DataLoading);
        loading.ActiveGauge(true);
        loading.SetTotalProgressPersent(0.4f, 120, 300);
        loading.SetAssetSize("24.5MB", "61.3MB");
        player.Wait(0.8f);
        look("Data");
        loading.CloseLoadingWindow();
        player.Wait(0.5f);

        ErrorCanvasmanager::Instance()->OpenErrorPopup(Texts::ErrMsg_SystemError, "", "1004");
        player.Wait(0.5f);
        look("Fatal");
    }
}

} // namespace Play
