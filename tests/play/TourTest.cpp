#include "tests/play/Tour.h"

#include "Places.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/Stage.h"
#include "features/home/screens/HomeContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/ServerTimer.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/maintenance/MaintenanceCheckManager.h"
#include "tests/play/NewPlayerChange.h"

#include <gtest/gtest.h>

namespace Play {

std::vector<TourStop::Visit>& TourStop::All() {
    static std::vector<Visit> s_all;
    return s_all;
}

void Tourist::Look(const std::string& name) {
    for (const std::string& scene : Engine::Stage::Current().GetScenes().LoadedNames()) Seen.insert(scene);
    SavePicture(name + "-" + std::to_string(m_format.Width));
    EXPECT_EQ(OverflowingTexts(), std::vector<std::string>{}) << name;
    EXPECT_EQ(BlockingButtons(), std::vector<std::string>{}) << name;
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{}) << name;
}

void Tourist::ComeHome() {
    WaitFor("Ui/Start", 60);
    Tap("Ui/Start");
    Wait(0.5f);
    if (Sees("Consent/Box")) {
        Tap("Consent/Box");
        Tap("同意する");
    }
    ArriveHome();
}

void Tourist::ArriveHome() {
    WaitUntil(
        "home or the download window is open", [&] { return Sees("開始する") || Sees("Home/Player"); }, 60);
    if (Sees("開始する")) Tap("開始する");
    WaitFor("Home/Player", 60);
    SkipNews();
    Wait(0.5f);
    if (Sees("決定")) {
        Tap("Name/Field");
        Type("ミナト 2");
        Wait(0.1f);
        Look("Name");
        Tap("決定");
        WaitUntilGone("決定");
    }
    TakeLoginBonuses();
}

void Tourist::TakeLoginBonuses() {
    const auto isOpen = [](const std::string& scene) {
        const auto scenes = Gui::LoadSceneHelper::Instance();
        return scenes->loadTargetSceneName == scene || scenes->IsValidScene(scene);
    };
    WaitUntil("today's login bonus has arrived", [] {
        return Core::DataManager::Instance().GetData(Core::DataTransferKeys::RegistKeyForLoginBonus) ==
               Core::ServerTimer::Instance()->GetServerTimeNow().Date();
    });
    SkipNews(); // skips the hints of a new month, too
    Wait(0.1f);
    const auto take = [&](const std::string& scene, const std::string& button) {
        if (!Engine::InputDispatcher::Instance().IsOn() || !Sees(scene + button)) return;
        if (LooksAtLoginBonuses) Look(scene + (button.ends_with("Description") ? "Today" : ""));
        Tap(scene + button);
    };
    // The sheet advances by itself, so wait a moment before choosing what to tap.
    const float glance = LooksAtLoginBonuses ? 0.6f : 0.1f;
    while (isOpen("LoginBonus")) {
        Wait(glance);
        take("LoginBonus", Sees("LoginBonus/Description") ? "/Description" : "/Window/Sheet/Get");
    }
    Wait(0.1f);
    while (isOpen("CampaignLoginBonus")) {
        Wait(glance);
        take("CampaignLoginBonus", "/Window/Ok");
    }
    Wait(0.1f);
}

void Tourist::TapInSideMenu(const std::string& entry) {
    Tap("SideMenu/Panel/Toggle");
    Tap(entry);
}

void Tourist::SkipNews() {
    Gui::HomeService& service = *Gui::HomeContext::Service();
    service.LoadFirstInfoFlag();
    service.MarkNoticesAsSeen();
    service.LoadFirstInfoFlag();
}

void Tourist::RemoveStories() {
    const std::filesystem::path files = VELMORA_SOURCE_DIR "/content/files";
    for (const auto& file : std::filesystem::recursive_directory_iterator(files / "stories"))
        if (file.is_regular_file()) Server.Files().Withdraw(std::filesystem::relative(file.path(), files));
}

void Tourist::ReturnToTitle() {
    TapInSideMenu("その他");
    Tap("タイトルへ戻る");
    Tap("はい");
}

namespace {

void VisitSupport(Tourist& tourist) {
    tourist.Tap("サポート");
    tourist.WaitFor("よくある質問");
    tourist.Wait(0.5f);
    tourist.Look("Support");
    tourist.Tap("よくある質問");
    tourist.WaitFor("Questions/Page/List/View/Content/Heading");
    tourist.Wait(0.5f);
    tourist.Look("Questions");
    tourist.Tap("閉じる");
    tourist.Tap("お問い合わせ");
    tourist.WaitFor("不具合報告");
    tourist.Wait(0.5f);
    tourist.Look("Inquiry");
    tourist.Tap("戻る");
    tourist.Tap("データ引き継ぎ");
    tourist.WaitFor("引き継ぐ");
    tourist.Wait(0.5f);
    tourist.Look("TakeOver");
    tourist.Tap("戻る");
    tourist.Tap("データ連携");
    tourist.Wait(0.6f);
    tourist.Look("IntegrateWarning");
    tourist.Tap("Yes");
    tourist.WaitFor("送信");
    tourist.Wait(0.5f);
    tourist.Look("Integrate");
    tourist.Tap("戻る");
    tourist.WaitFor("よくある質問");
    tourist.Tap("閉じる");
    tourist.WaitUntilGone("よくある質問");
}

void VisitStart(Tourist& tourist) {
    tourist.Wait(2);
    tourist.Look("Boot");
    tourist.WaitForScene("Splash");
    tourist.Wait(1);
    tourist.Look("Logo");
    tourist.Wait(2);
    tourist.Look("Attention");
    tourist.WaitForScene("ReturnTitle");
    tourist.Look("ReturnTitle");
    tourist.WaitFor("Ui/Start", 60);
    tourist.Wait(1.5f);
    tourist.Look("Title");
    VisitSupport(tourist);
    tourist.Tap("Ui/Start");
    tourist.Tap("Consent/Box");
    tourist.Wait(0.3f);
    tourist.Look("Terms");
    tourist.Tap("同意する");
    tourist.WaitForScene("DownloadAssetbundle");
    tourist.Wait(0.7f);
    tourist.Look("Download");
    tourist.ArriveHome();
    tourist.Wait(1);
    tourist.Look("Home");
}

void VisitMaintenance(Tourist& tourist) {
    // Otherwise the game, which checks regularly, might go there by itself.
    Gui::MaintenanceCheckManager::Instance()->CancelMaintenananceCheckTask();
    tourist.TapInSideMenu("その他");
    tourist.Tap("タイトルへ戻る");
    tourist.Server.Files().Publish(
        "Maintenance.json",
        R"({"from_date": "20200101000000", "title": "メンテナンス", "description": "ただいま島の灯台を修理しています。\n終了予定：本日 15:00\n\nご不便をおかけして申し訳ありません。"})");
    tourist.Tap("はい");
    tourist.WaitForScene("Maintenance");
    tourist.WaitFor("もう一度確認");
    tourist.Wait(0.5f);
    tourist.Look("Maintenance");
    tourist.Server.Files().Withdraw("Maintenance.json");
    tourist.Tap("もう一度確認");
}

std::set<std::string> AllScenes() {
    std::set<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(VELMORA_SOURCE_DIR "/content/scenes"))
        names.insert(file.path().stem().string());
    names.erase("Tutorial"); // only new players see it: FirstStepsTest
    return names;
}

} // namespace

class TourTest : public testing::TestWithParam<Engine::Window::Format> {};

TEST_P(TourTest, EveryScreen) {
    LocalServer server(ContentWith({Silver(30000)}));
    Tourist tourist(server, GetParam());
    tourist.LooksAtLoginBonuses = true;
    VisitStart(tourist);
    for (const TourStop::Visit visit : TourStop::All()) visit(tourist);
    VisitMaintenance(tourist);
    tourist.ComeHome();
    for (const std::string& scene : AllScenes())
        EXPECT_TRUE(tourist.Seen.contains(scene)) << "no stop of the tour visits the scene " << scene;
}

INSTANTIATE_TEST_SUITE_P(EverySize, TourTest, testing::ValuesIn(Engine::Window::Formats),
                         [](const auto& size) { return std::to_string(size.param.Width); });

} // namespace Play
