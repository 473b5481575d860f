#include "bundles/AssetbundleHelper.h"

#include "bundles/AESCryption.h"
#include "bundles/AssetBundleConst.h"
#include "bundles/AssetBundleLoadOperation.h"
#include "bundles/AssetBundleUtils.h"
#include "bundles/BeforeLoadAssetUtils.h"
#include "bundles/SpriteLoader.h"
#include "engine/assets/TextAsset.h"
#include "engine/draw/Picture.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/quest/records/QuestRows.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "scenes/UnloadAssetUtils.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::AssetbundleHelper;
using Gui::AssetLoadCategory;

TEST(AssetBundleListTest, ReadsNamesCategoriesAndSizes) {
    const auto list = Gui::ReadAssetBundleList("item,7,preload,1,2.5,3,4\r\n\n u1 ,1,Normal,0,0,0,0,more\n");
    ASSERT_EQ(list.size(), 2u);
    EXPECT_EQ(list[0].assetName, "item");
    EXPECT_EQ(list[0].assetVersion, 7);
    EXPECT_EQ(list[0].assetLoadCategory, AssetLoadCategory::Preload);
    EXPECT_EQ(list[0].androidFileSize, 2.5);
    EXPECT_EQ(list[1].assetLoadCategory, AssetLoadCategory::Normal);
    for (const char* broken : {"item,7", "item,x,Normal,1,1,1,1", "item,7,Other,1,1,1,1", "<html>"})
        EXPECT_THROW(Gui::ReadAssetBundleList(broken), Engine::FormatError) << broken;
}

TEST(AssetBundleListTest, FormatsSizesWithUnits) {
    EXPECT_EQ(AssetbundleHelper::CountSize(0), "0.00 Byte");
    EXPECT_EQ(AssetbundleHelper::CountSize(1023), "1023.00 Byte");
    EXPECT_EQ(AssetbundleHelper::CountSize(1024), "1.00 KB");
    EXPECT_EQ(AssetbundleHelper::CountSize(157286400), "150.00 MB");
    EXPECT_EQ(AssetbundleHelper::CountSize(1 << 30), "1.00 GB");
}

TEST(AssetBundleListTest, SelectsBundlesByCategoryOrAll) {
    AssetbundleHelper bundles;
    bundles.ReadAssetListCSV("a,1,Preload,1,1,1,1\nb,1,Normal,1,1,1,1\nc,1,Tutorial,1,1,1,1\n");
    EXPECT_EQ(bundles.GetDownloadAssetList(AssetLoadCategory::Preload).size(), 1u);
    EXPECT_EQ(bundles.GetDownloadAssetList(AssetLoadCategory::None).size(), 3u);
}

TEST(AssetBundleLoadOperationTest, SimulatedLoadIsDoneAtOnceAndChecksTypes) {
    Gui::AssetBundleLoadAssetOperationSimulation load(Engine::MakePtr<Engine::Picture>(Engine::Pixels(2, 1)));
    EXPECT_FALSE(load.MoveNext());
    EXPECT_EQ(load.GetAsset<Engine::Picture>()->Size().X, 2);
    EXPECT_FALSE(load.GetAsset<Engine::TextAsset>());
}

// A player at home, with everything downloaded.
class AssetbundleHelperTest : public testing::Test {
protected:
    AssetbundleHelperTest() { Player.ComeHome(); }

    static AssetbundleHelper& Bundles() { return *AssetbundleHelper::Instance(); }

    // Returns a callback that appends the text to Heard, which shows what was called and in which order.
    std::function<void()> Note(const char* what) {
        return [this, what] { Heard += what; };
    }
    // Returns the names of those that are open. As the cache is cleared first, only open bundles call back at
    // once.
    static std::string OpenAmong(const std::vector<std::string>& bundles) {
        Engine::BundleCache::Clear();
        std::string open;
        for (const std::string& name : bundles)
            Bundles().LoadAssetBundle(name, [&] { open += name + ' '; }, {});
        Bundles().StopAllAssetLoadRoutine();
        return open;
    }
    // Packs texts into a bundle, as the server delivers it.
    static std::string Pack(const std::string& name,
                            const std::vector<std::pair<std::string, std::string>>& texts) {
        Engine::PackWriter writer(name);
        for (const auto& [asset, text] : texts)
            writer.Add(asset, std::string(Engine::TextAsset::Kind.Name), std::as_bytes(std::span(text)));
        const std::vector<std::byte> bytes = writer.Write();
        return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
    }
    void Fail(const std::string& bundle, int times) {
        Server.Faults().Next("Android/" + bundle, Server::Fault::HttpStatus(503), times);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
    std::string Heard;
};

TEST_F(AssetbundleHelperTest, DownloadsChangedAndMissingBundlesAgain) {
    Gui::AssetDataModel item{.assetName = "item", .assetVersion = 1};
    EXPECT_FALSE(Bundles().IsUpdateAsset(item));
    Engine::BundleCache::Forget("item");
    EXPECT_TRUE(Bundles().IsUpdateAsset(item));

    const auto readWord = [this] {
        Bundles().GetAsset<Engine::TextAsset>("news", "word",
                                              [&](const auto& text) { Heard += text->Text(); });
        Player.Wait(0.5f);
    };
    Server.Files().Publish("Android/news", Pack("news", {{"word", "old "}}));
    readWord();
    Server.Files().Publish("Android/news", Pack("news", {{"word", "new "}}));
    readWord(); // from the open bundle
    Bundles().ReadAssetListCSV("News,7,Normal,1,1,1,1");
    Bundles().StartRoutine(Bundles().DownLoadAssetBundles(
        Bundles().GetDownloadAssetList(AssetLoadCategory::Normal),
        [&](const auto& entry) { Bundles().SaveAssetFiles({entry.assetName}); }, {}, 0));
    Player.Wait(0.5f);
    readWord();
    EXPECT_EQ(Heard, "old old new ");

    // A bundle that isn't in the record of downloads is discarded when the list names a newer version.
    Heard.clear();
    for (const char* version : {"8", "8", "9"}) {
        Server.Files().Publish("Android/news", Pack("news", {{"word", version}}));
        Server.Files().Publish("AssetBundleList.csv", std::string("news,") + version + ",Normal,1,1,1,1");
        Bundles().DownloadAssetList([](bool, const std::string&) {}, 1);
        Player.Wait(0.5f);
        readWord();
    }
    EXPECT_EQ(Heard, "889");

    Gui::AssetDataModel news{.assetName = "News", .assetVersion = 6};
    EXPECT_FALSE(Bundles().IsUpdateAsset(news));
    news.assetVersion = 8;
    EXPECT_TRUE(Bundles().IsUpdateAsset(news));
}

TEST_F(AssetbundleHelperTest, RetriesAFailedDownload) {
    Fail("arena", 1);
    Bundles().LoadAssetBundle("Arena", Note("done"), Note("failed"));
    Player.Wait(2);
    EXPECT_EQ(Heard, "done");

    Fail("training", Server::FaultPlan::Always);
    Bundles().LoadAssetBundle("training", Note(" done"), Note(" failed"));
    Bundles().LoadAssetBundle("0", Note(" done"), Note(" at once"));
    Player.Wait(2);
    EXPECT_EQ(Heard, "done at once failed");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{"AssetSingleLoad Failed : training"});
}

TEST_F(AssetbundleHelperTest, ParallelLoadsAreEachReportedOnce) {
    Fail("quest_bg_101", 2);
    Fail("quest_bg_102", Server::FaultPlan::Always);
    Bundles().LoadAssetbundles({"quest_bg_101", "quest_bg_103"}, Note("A"), Note("a"), 0.5f);
    Bundles().LoadAssetbundles({"quest_bg_102", "quest_bg_104"}, Note("B"), Note("b"), 0.5f);
    Bundles().LoadAssetbundles({}, Note("-"), {}, 0.5f);
    Player.Wait(10);
    std::ranges::sort(Heard); // the order depends on the machine
    EXPECT_EQ(Heard, "-Ab");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{"Summary Download Failed : 1"});
}

TEST_F(AssetbundleHelperTest, DelaysDownloadsButNotCachedBundles) {
    std::vector<std::string> places;
    for (int place = 1; place <= 14; ++place) places.push_back("quest_landmark_" + std::to_string(place));
    Engine::BundleCache::Clear();
    Bundles().LoadAssetbundles(places, Note("fetched "), {}, 0.5f);
    Player.Wait(0.9f);
    EXPECT_EQ(Heard, "");
    Player.WaitUntil("the last bundle has arrived", [&] { return !Heard.empty(); });
    for (const std::string& place : places) Bundles().UnloadAsset(place);
    Bundles().LoadAssetbundles(places, Note("at once"), {}, 0.5f);
    EXPECT_EQ(Heard, "fetched at once");
}

TEST_F(AssetbundleHelperTest, ParallelRequestsShareOneDownload) {
    Server.Faults().Next("Android/arena", Server::Fault::Late(0.05), 2);
    Bundles().LoadAssetBundle("arena", Note("a"), {});
    Bundles().LoadAssetbundles({"arena"}, Note("b"), {}, 0);
    Player.WaitUntil("both requests are answered", [&] { return Heard.size() == 2; });
    EXPECT_TRUE(Server.Faults().TakeAfterDelay("Android/arena")) << "both requests must share one download";

    Server.Faults().Next("Android/training", Server::Fault::Silence());
    Bundles().LoadAssetBundle("training", Note("c"), {});
    Player.SimulateLatency(true); // or each frame would wait for the silent download
    Player.Wait(4);
    Bundles().LoadAssetbundles({"training"}, Note("d"), {}, 0);
    Player.WaitUntil("both requests are answered despite the silent download",
                     [&] { return Heard.size() == 4; });
}

TEST_F(AssetbundleHelperTest, PreloadsTheBundlesThatAScreenNeeds) {
    using Gui::BeforeLoadAssetUtils;
    const auto& managers = Core::LibraryManager::Instance();
    const auto characters = managers.GetLibrary<CoreManager::Character::CharacterManager>();
    const auto character = characters->GetUserCharacters().front();
    const int32_t asset = character->MainMaster->CharacterAssetname;

    auto rewards = Engine::MakePtr<CoreManager::LoginBonus::LoginBonusMasterModel>();
    rewards->LoginBonusMainMasters = {{.LoginBonusId = 7, .LoginBonusDays = 3}};
    rewards->LoginBonusRewardMasters = {{7, 1, 4020001, 402, 1},
                                        {7, 2, character->MasterId, 500, 1},
                                        {7, 3, character->MasterId, 500, 1},
                                        {8, 1, 0, 500, 1}};
    const auto bonuses = managers.GetLibrary<CoreManager::LoginBonus::LoginBonusManager>();
    bonuses->LoginBonusMaster = rewards;
    bonuses->SetLoginBonusData(
        Engine::Json::Parse(R"([{"loginBonusId": 7, "loginCount": 1, "isReceived": 1}])"));
    ASSERT_EQ(bonuses->LoginBonus.size(), 1u);
    EXPECT_EQ(bonuses->LoginBonus[0]->RemainCount(), 2);
    ASSERT_EQ(bonuses->LoginBonus[0]->RewardMasters.size(), 1u); // today's
    EXPECT_EQ(bonuses->LoginBonus[0]->RewardMasters[0]->LoginItemId, 4020001);

    using CoreManager::Gacha::GachaUtils;
    const auto card = GachaUtils::CreateGachaResultData(character, 0, {});
    BeforeLoadAssetUtils::LoadCharaIconFromLoginBonusModels(bonuses->LoginBonus, Note("i"));
    BeforeLoadAssetUtils::LoadCharaCardFromGachaResultModels({card, card}, Note("c"));
    BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(
        std::vector<CoreManager::Quest::QuestDataModel>{{.PointType = 2}, {.PointType = 2}}, Note("p"));
    BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(std::vector<int32_t>(), Note("-"));
    EXPECT_EQ(Heard, "-"); // nothing to wait for
    Player.Wait(2);
    std::ranges::sort(Heard);
    EXPECT_EQ(Heard, "-cip");

    const std::string icon = Engine::Format("character_item_icon_{0}", asset);
    const std::string art =
        Engine::Format("character_card_{0}", character->MainMaster->CharacterResources[0]);
    EXPECT_EQ(OpenAmong({icon, art, "quest_landmark_2"}), icon + ' ' + art + " quest_landmark_2 ");
}

TEST_F(AssetbundleHelperTest, TutorialBundleIsPartOfTheProgram) {
    for (const char* name : Gui::AssetBundleConst::TutorialAssets)
        Bundles().LoadAssetBundleFromStreaming(name, Note("open"), Note("failed"));
    Player.Wait(0.1f);
    Bundles().GetAsset<Engine::Picture>("tutorial_assets", "hand", [&](const auto& picture) {
        if (picture) Heard += " hand";
    });
    EXPECT_EQ(Heard, "open hand");

    Heard.clear();
    for (const char* name : {"../builtin.pack", "..", "", "/etc/passwd"})
        Bundles().LoadAssetBundleFromStreaming(name, Note("open "), Note("refused "));
    EXPECT_EQ(Heard, "refused refused refused refused ");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); // it didn't try to open a file
}

TEST_F(AssetbundleHelperTest, SpriteLoaderFinishesEvenWithoutAPicture) {
    auto& object = Engine::SceneObject::Make("picture");
    auto& image = object.AddComponent<Engine::Image>();
    auto& loader = object.AddComponent<Gui::SpriteLoader>();
    const auto keep = [this](const std::string& name) { Heard += name + ' '; };
    loader.LoadSprite("quest_bg_101", keep, Note("missing "));
    EXPECT_FALSE(loader.IsLoading());
    loader.LoadSprite("pvp_rank_type_1", keep, Note("done "));
    Player.Wait(0.2f);
    EXPECT_FALSE(loader.IsLoading());
    EXPECT_EQ(Heard, "missing done pvp_rank_type_1 ");

    const auto first = image.Sprite();
    EXPECT_TRUE(first);
    loader.StartRoutine(loader.LoadSpriteAsync("quest_bg_101", keep));
    Player.Wait(0.2f);
    EXPECT_FALSE(loader.IsLoading());
    EXPECT_EQ(image.Sprite(), first);
    loader.StartRoutine(loader.LoadSpriteAsync("pvp_rank_type_2", keep));
    Player.Wait(0.2f);
    EXPECT_NE(image.Sprite(), first);
    EXPECT_TRUE(image.Sprite());

    loader.Destroy();
    Player.Wait(0.1f);
    EXPECT_FALSE(image.Sprite());
}

TEST_F(AssetbundleHelperTest, AssetsOutliveTheirBundleUntilAllIsReleased) {
    Engine::Ptr<Engine::Picture> item, other;
    Bundles().GetAsset<Engine::Picture>("ITEM", "item_4200000", [&](const auto& picture) { item = picture; });
    Bundles().GetAsset<Engine::Picture>("item", "no such", [&](const auto& picture) {
        other = picture;
        Heard = "answered";
    });
    Player.Wait(0.5f);
    ASSERT_TRUE(item);
    EXPECT_FALSE(other);
    EXPECT_EQ(Heard, "answered");
    Bundles().UnloadAsset("item");
    EXPECT_FALSE(item->IsReleased());

    Bundles().GetAsset<Engine::Picture>("item", "item_4200000", [&](const auto& picture) { item = picture; });
    Player.Wait(0.5f);
    const std::weak_ptr<Engine::Picture> unused = item.Shared();
    Bundles().UnloadUnusedAssets();
    EXPECT_FALSE(unused.expired());
    item = nullptr;
    Bundles().UnloadUnusedAssets();
    EXPECT_TRUE(unused.expired());

    Bundles().GetAsset<Engine::Picture>("item", "item_4200000", [&](const auto& picture) { item = picture; });
    Bundles().UnloadAllAsset(true);
    EXPECT_TRUE(item->IsReleased());
}

TEST_F(AssetbundleHelperTest, PicturesAreReturnedInTheRequestedOrder) {
    std::vector<bool> came;
    Gui::AssetBundleUtils::LoadAssetsAsync<Engine::Picture>(
        {"pvp_rank_type_1", "quest_bg_101", "tips_gacha"}, [&](const auto& pictures) {
            for (const auto& picture : pictures) came.push_back(static_cast<bool>(picture));
        });
    Player.Wait(1);
    EXPECT_EQ(came, (std::vector<bool>{true, false, true})); // the second isn't downloaded in advance
}

TEST_F(AssetbundleHelperTest, ScreensUnloadTheirBundles) {
    using Gui::UnloadAssetUtils;
    constexpr auto Here = Gui::MoveScenePoint::Mission;
    UnloadAssetUtils::Init(Here);
    UnloadAssetUtils::AddRangeUnloadList(Here, {"arena", "training", "", "arena"});
    UnloadAssetUtils::AddIgnoreList(Here, "training");
    Bundles().LoadAssetbundles({"arena", "training", "pvp_header"}, Note("open"), {}, 0);
    Player.Wait(1);
    EXPECT_EQ(Heard, "open");
    UnloadAssetUtils::UnloadBundles(Here);
    EXPECT_EQ(OpenAmong({"arena", "training", "pvp_header"}), "training pvp_header ");

    // Bundles that a screen left open are closed when it opens again. Those that all screens need stay open.
    UnloadAssetUtils::AddUnloadList(Here, "training");
    UnloadAssetUtils::Init(Here);
    EXPECT_EQ(OpenAmong({"training", "pvp_header"}), "pvp_header ");
    Bundles().UnloadAssetWithIgnoreAsset();
    EXPECT_EQ(OpenAmong({"pvp_header"}), "pvp_header ");
}

TEST_F(AssetbundleHelperTest, EveryEighthCharacterChangeFreesUnusedAssets) {
    std::weak_ptr<Engine::Picture> unused;
    Bundles().GetAsset<Engine::Picture>("item", "item_4200000",
                                        [&](const auto& picture) { unused = picture.Shared(); });
    for (int change = 1; change <= 8; ++change) {
        EXPECT_FALSE(unused.expired()) << change;
        Gui::UnloadAssetUtils::IncAssetReleaseCounter();
    }
    EXPECT_TRUE(unused.expired());
}

TEST_F(AssetbundleHelperTest, OpensBundlesWithTheirDependencies) {
    Server.Files().Publish("Android/house",
                           Pack("house", {{"dependencies", R"(["arena"])"}, {"door", "oak"}}));
    Server.Files().Publish("Android/ruin", Pack("ruin", {{"dependencies", R"(["gone"])"}, {"door", "no"}}));
    const auto read = [this](const auto& text) { Heard += text ? text->Text() : "none"; };
    Bundles().GetAsset<Engine::TextAsset>("House", "Door", read, Note("failed"));
    Player.Wait(1);
    EXPECT_EQ(Heard, "oak");
    EXPECT_EQ(OpenAmong({"arena", "house"}), "arena house ");
    Bundles().UnloadAssetWithDependencies("house");
    EXPECT_EQ(OpenAmong({"arena", "house"}), "");

    Heard.clear();
    Bundles().GetAsset<Engine::TextAsset>("ruin", "door", read, Note("failed"));
    Player.Wait(5);
    EXPECT_EQ(Heard, "failed");
    Bundles().GetAssetAsync<Engine::TextAsset>("ruin", "door", read,
                                               Note("failed")); // loads it without its dependencies
    Player.WaitUntil("the text has arrived", [&] { return Heard == "failedno"; });
    Player.TakeErrors();
}

TEST_F(AssetbundleHelperTest, DecryptsBundlesWithTheConfiguredPassword) {
    constexpr char Foreign[] = "\x4a\x9e\x90\xd8\x51\x80\xb0\xd5\x36\x63\x01\x19\x7d\x41\x55\xcd"
                               "\xbd\xe6\x8d\x97\xdd\xa5\xd4\x9f\xca\xc4\xd6\x16\x7e\x67\x56\xc9";
    EXPECT_EQ(Gui::AESCryption::Decryption({Foreign, 32}), "bundle bytes");

    const std::string secret = Gui::AESCryption::Encryption(Pack("secret", {{"word", "hidden"}}));
    Server.Files().Publish("Android/secret",
                           Pack("secret", {{"____csab____secret", ""}, {"secret", secret}}));
    Server.Files().Publish("Android/broken",
                           Pack("broken", {{"____csab____broken", ""}, {"broken", secret.substr(32)}}));
    Bundles().GetAsset<Engine::TextAsset>("secret", "word", [&](const auto& text) { Heard += text->Text(); });
    Bundles().LoadAssetBundle("broken", Note(" open"), Note(" failed"));
    Player.Wait(2);
    EXPECT_EQ(Heard, "hidden failed");
}

TEST(DownloadTest, FailedDownloadCanBeRetriedOrResumedLater) {
    LocalServer server;
    constexpr int Tries = 11; // attempts each time before the player is asked
    server.Faults().Next("Android/item", Server::Fault::HttpStatus(503), 2 * Tries);
    Tourist player(server, Engine::Window::Formats[0]);
    player.WaitFor("Ui/Start", 60);
    player.Tap("Ui/Start");
    player.Tap("Consent/Box");
    player.Tap("同意する");
    player.Tap("開始する");
    player.Wait(0.3f);
    player.SavePicture("Downloading-1334");
    player.WaitFor("リトライ", 60);
    player.Wait(0.5f);
    player.SavePicture("DownloadFailed-1334");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{"Download assetdunbles Failed."});
    player.Tap("リトライ");
    player.WaitUntilGone("リトライ");
    player.WaitFor("リトライ", 60);
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{"Download assetdunbles Failed."});

    player.Tap("キャンセル");
    player.WaitFor("Ui/Start", 60);
    player.Tap("Ui/Start");
    player.WaitFor("開始する", 60); // to download the missing bundle
    const auto saved =
        Core::EasySaveUtils::LoadData(Core::EasySaveKeyConst::ES_AssetbundleDownloadedList).value_or("");
    EXPECT_NE(saved.find("\"sound\""), std::string::npos);
    EXPECT_EQ(saved.find("\"item\""), std::string::npos);
    player.ArriveHome();
}

} // namespace Play
