#include "engine/time/Clock.h"
#include "engine/widgets/Slider.h"
#include "features/settings/screens/OtherSettingContext.h"
#include "features/shop/store/IAPManager.h"
#include "framework/sound/SoundManager.h"
#include "tests/play/Tour.h"
#include "texts/ShopMessages.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

void OpenWindow(Tourist& tourist, const std::string& entry, const std::string& picture) {
    tourist.Tap(entry);
    tourist.WaitFor("閉じる");
    tourist.Wait(0.5f);
    tourist.Look(picture);
}

void CloseWindow(Tourist& tourist) {
    tourist.Tap("閉じる");
    tourist.WaitUntilGone("閉じる");
}

// Opens every window, and issues a code for moving to another phone.
const TourStop settings([](Tourist& tourist) {
    tourist.TapInSideMenu("その他");
    tourist.WaitFor("音量設定");
    tourist.Wait(1);
    tourist.Look("Settings");
    OpenWindow(tourist, "音量設定", "SettingsVolume");
    CloseWindow(tourist);
    OpenWindow(tourist, "通知設定", "SettingsNotices");
    CloseWindow(tourist);
    OpenWindow(tourist, "広告設定", "SettingsAds");
    CloseWindow(tourist);
    OpenWindow(tourist, "引き継ぎパスワード", "SettingsTakeOver");
    tourist.Tap("Input/Password");
    tourist.Type("kazenomichi");
    tourist.Tap("発行");
    tourist.WaitFor("Output/Id");
    tourist.Wait(0.5f);
    tourist.Look("SettingsTakeOverCode");
    CloseWindow(tourist);
    OpenWindow(tourist, "連携パスワード", "SettingsIntegrate");
    CloseWindow(tourist);
    tourist.Tap("お問い合わせ");
    tourist.WaitFor("不具合報告");
    tourist.Wait(0.5f);
    tourist.Look("SettingsInquiry");
    tourist.Tap("戻る");
    tourist.WaitUntilGone("不具合報告");
    tourist.Tap("OtherSetting/LoginBonus");
    tourist.WaitFor("LoginBonusBoard/Window/Sheet/Next");
    tourist.Wait(0.6f);
    tourist.Look("LoginBonusBoard");
    tourist.Tap("LoginBonusBoard/Window/Sheet/Next");
    tourist.WaitUntilGone("LoginBonusBoard/Window");
    tourist.Tap("プレイヤー情報");
    tourist.WaitForScene("LoadInformation");
    tourist.Wait(1);
    tourist.Tap("Header/Return");
    tourist.WaitFor("音量設定");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

class SettingsTest : public testing::Test {
protected:
    SettingsTest() {
        Player.ComeHome();
        Player.TapInSideMenu("その他");
        Player.WaitFor("音量設定");
        Player.Wait(0.5f);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(SettingsTest, VolumesAreSavedOnlyByTheCloseButton) {
    const auto& sound = *Core::Sound::SoundManager::Instance();
    const auto setMusic = [&](float volume) {
        Player.Tap("音量設定");
        Player.WaitFor("初期設定");
        Player.Wait(0.5f);
        Player.Find("Volume/Music")->GetComponent<Engine::Slider>()->SetValue(volume);
        EXPECT_FLOAT_EQ(sound.BgmVolume(), volume);
    };
    setMusic(0.9f);
    Player.Tap("閉じる");
    Player.WaitUntilGone("初期設定");
    EXPECT_FLOAT_EQ(sound.BgmVolume(), 0.9f);
    setMusic(0.1f);
    Player.TapAt({20, 700});
    Player.WaitUntilGone("初期設定");
    EXPECT_FLOAT_EQ(sound.BgmVolume(), 0.9f);
    Player.Tap("音量設定");
    Player.WaitFor("初期設定"); // the window is still opening
    EXPECT_FLOAT_EQ(Player.Find("Volume/Music")->GetComponent<Engine::Slider>()->Value(), 0.9f);
}

TEST_F(SettingsTest, ReplacingAValidCodeNeedsConfirmation) {
    const auto issue = [&](const std::string& password) {
        Player.WaitFor("発行");
        Player.Wait(0.5f);
        Player.Tap("Input/Password");
        Player.Type(password);
        const Engine::Vector2 leftPart = Player.PlaceOf("発行") - Engine::Vector2{100, 0};
        Player.TapAt(leftPart);
        Player.WaitFor("Output/Id");
        Player.Wait(0.5f);
        Player.TapAt(leftPart); // a second tap mustn't close the window
        Player.Wait(0.5f);
        EXPECT_TRUE(Player.Sees(password));
        Player.Tap("閉じる");
        Player.WaitUntilGone("閉じる");
    };
    Player.Tap("引き継ぎパスワード");
    issue("kazenomichi");
    Engine::Clock::Pass((7 * 24 - 5) * 3600); // the code is valid for a few more hours
    Player.Tap("引き継ぎパスワード");
    Player.Tap("いいえ");
    Player.Wait(0.5f);
    EXPECT_FALSE(Player.Sees("発行"));
    Player.Tap("引き継ぎパスワード");
    Player.Tap("はい");
    issue("umi-no-michi");
}

TEST_F(SettingsTest, WarnsOfPendingPurchasesBeforeAccountTransfer) {
    using namespace CoreManager::Shop;
    struct Paid : Store {
        void Initialize(const std::vector<IAPProductModel>&, Listener& listener) override {
            listener.ProcessPurchase({.TransactionID = "not yet credited"});
            listener.OnInitialized({});
        }
        void InitiatePurchase(const StoreProduct&) override {}
        void ConfirmPendingPurchase(const StoreProduct&) override {}
        bool IsPurchasedProductDeferred(const StoreProduct&) const override { return false; }
    };
    IAPManager::Instance()->Reset(std::make_shared<Paid>());
    IAPManager::Instance()->InitializePurchasing({}, {}, {});
    Player.Tap("引き継ぎパスワード");
    Player.WaitFor(Gui::MessageConstants::IAPContinueAlart);
    Player.Tap("確認");
    Player.WaitFor("発行");
}

TEST_F(SettingsTest, RefusedCodeCanBeRequestedAgain) {
    const auto refuse = [&](int32_t status) {
        Server.Faults().Next("accountIntegrate/phoneToLumex/prepare", Server::Fault::Status(status));
    };
    refuse(18002);
    Player.Tap("連携パスワード");
    Player.WaitFor("現在、データ連携はメンテナンス中のため\n利用できません");
    Player.Tap("確認");
    Player.Tap("連携パスワード");
    Player.Tap("Integrate/Input/Password");
    Player.Type("kazenomichi");
    refuse(12003);
    Player.Tap("発行");
    Player.WaitFor("入力されたデータ連携パスワードは無効です");
    Player.Tap("確認");
    Player.Tap("発行");
    Player.WaitFor("Output/Id");
}

TEST_F(SettingsTest, StoryListOpensAndLeadsBack) {
    Player.Tap("シナリオリスト");
    Player.WaitFor("プロローグ");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("音量設定");
    Player.Wait(0.5f);
    Server.Faults().Next("quest/getPlayedUserData",
                         {.Answer = Server::HttpReply{.Body = R"({"status": 10004})"}});
    Player.Tap("シナリオリスト");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Wait(0.5f);
    Player.Tap("シナリオリスト");
    Player.WaitFor("プロローグ");
    Player.Wait(0.5f);
    Player.Tap("Header/Home");
    Player.Tap("ToHome");
    Player.WaitFor("Home/Player");
    EXPECT_FALSE(Gui::OtherSetting::OtherSettingContext::Instance());
}

} // namespace Play
