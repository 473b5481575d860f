#include "battle/session/BattleManager.h"
#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/item/ItemManager.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

class SpecialQuestTest : public testing::Test {
protected:
    static constexpr int32_t WednesdayQuest = 300301, Ticket = 4010000;

    SpecialQuestTest() {
        const int64_t wednesday = Server::ServerClock::ReadDate("20261223120000");
        Engine::Clock::SetDeviceMilliseconds(wednesday * 1000);
        Player.ComeHome();
    }

    void OpenQuests(const std::string& kind) {
        Player.Tap("Content/Quest");
        Player.Tap("Window/" + kind);
    }

    // Clears a quest without a fight: starts its battle and reports a win at once.
    void Clear(int32_t quest) {
        auto& battles = *Core::Library<CoreManager::Battle::BattleManager>();
        const auto deck = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
        bool isOver = false;
        battles.StartBattle(quest, 1, {}, [&](const auto&) {
            battles.BattleEnd(Core::BattleResultStatus::WIN, false, deck, {},
                              [&](int32_t, const auto&) { isOver = true; });
        });
        Player.WaitUntil("the server has answered", [&] { return isOver; });
    }

    void SeeResults() {
        const auto isBack = [] { return Engine::Stage::Current().GetScenes().IsLoaded("Quest"); };
        while (!isBack()) {
            Player.WaitUntil("the next result or the quest screen appears",
                             [&] { return isBack() || Player.Sees("Frame/Confirm"); });
            if (!isBack()) Player.Tap("Frame/Confirm");
            Player.Wait(2);
        }
    }

    static const CoreManager::Quest::UserQuestModel& Record(int32_t quest) {
        return *Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(quest);
    }
    static int32_t Tickets() {
        return Core::Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(Ticket);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(SpecialQuestTest, DailyQuestLeadsBackToItsList) {
    OpenQuests("Weekday");
    Player.Tap("Special/Next");
    Player.WaitFor("出撃");
    Player.Tap("Header/Return");
    Player.Tap("Special/Next"); // the list is as it was
    Player.Tap("出撃");
    Player.WaitForScene("BattlePlay");
    const Battles fights(Player);
    for (int i = 0; i < 100 && !Engine::Stage::Current().GetScenes().IsLoaded("BattleResult"); ++i) {
        // Makes sure that the player wins.
        if (Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle)
            fights.WeakenEnemies();
        Player.Wait(1);
    }
    SeeResults();
    Player.WaitFor("Special/Next");
    Player.Wait(1);
    EXPECT_TRUE(Record(WednesdayQuest).IsClear());
    EXPECT_TRUE(Player.Sees("水曜の入り江・中級")) << "the next quest is unlocked";
    EXPECT_TRUE(Player.Sees("Panel/Name"));
    Player.Look("SpecialAfterFight");
    Player.Tap("Header/Return");
    Player.WaitFor("Top/Window/Weekday");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, TicketsClearAQuestAtOnce) {
    Clear(WednesdayQuest);
    const int32_t tickets = Tickets();
    OpenQuests("Weekday");
    Player.Tap("水曜の入り江・初級");
    Player.Wait(1);
    Player.Tap("Special/Next");
    Player.Tap("連戦券");
    Player.WaitFor("CleanOut/Window/Count/Plus");
    Player.Wait(0.5f);
    Player.Tap("Header/Return"); // leaves while the window is open; it must be closed next time
    for (const int32_t left : {2, 0}) {
        Player.Tap("Special/Next");
        Player.Tap("連戦券");
        Player.WaitFor("CleanOut/Window/Count/Plus");
        Player.Wait(0.5f);
        Player.Tap("CleanOut/Window/Count/Plus");
        Player.Wait(0.2f);
        Player.Look("CleanOut");
        Player.Tap("連戦する");
        for (const char* window : {"Player", "Drops", "Characters"}) {
            const std::string frame = std::string("SkipResults/") + window + "/Frame";
            Player.WaitFor(frame);
            Player.Wait(8);
            Player.Look(std::string("SkipResult") + window);
            Player.Tap(frame + "/Confirm");
            Player.WaitUntilGone(frame);
        }
        Player.Wait(1);
        EXPECT_EQ(Record(WednesdayQuest).GetRestSkipCount(), left + 1);
    }
    EXPECT_EQ(Tickets(), tickets - 4);
    EXPECT_TRUE(Player.Sees("Special/Next"));
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, SkippingAStoryQuestLeadsBackToItsStage) {
    Clear(100101);
    OpenQuests("Main");
    Player.WaitFor("2/Touch");
    Player.Wait(1);
    Player.Tap("1/Touch");
    Player.Tap("部隊を選ぶ");
    Player.Tap("連戦券");
    for (int tap = 0; tap < 4; ++tap) { // spends nothing
        Player.Wait(0.5f);
        Player.TapAt(Player.PlaceOf("連戦券"));
    }
    Player.Tap("連戦する");
    for (const char* window : {"Player", "Drops", "Characters"}) {
        const std::string frame = std::string("SkipResults/") + window + "/Frame";
        Player.WaitFor(frame);
        Player.Wait(8); // a new level is celebrated
        Player.Tap(frame + "/Confirm");
        Player.WaitUntilGone(frame);
    }
    Player.Tap("部隊を選ぶ");
    Player.Tap("Header/Return");
    Player.WaitFor("部隊を選ぶ");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitUntilGone("部隊を選ぶ");
    Player.Tap("2/Touch");
    Player.WaitFor("部隊を選ぶ");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, HomeOffersAChoiceOfEvents) {
    OpenQuests("Event");
    Player.WaitFor("見に行く");
    Player.Wait(0.5f);
    Player.Look("HomeEvents");
    Player.Tap("EventAreaSelect/Window/Close");
    Player.WaitUntilGone("見に行く");
    Player.Tap("Window/Event");
    Player.Tap("嵐のねぐら");
    Player.Tap("見に行く");
    Player.WaitFor("バルガロード");
    Player.Tap("部隊を選ぶ");
    Player.WaitFor("戦闘に出撃するためのチケットが足りません");
}

// The banners for the event, scouting and the raid take turns.
TEST_F(SpecialQuestTest, MapBannersOpenTheirScreens) {
    OpenQuests("Main");
    const auto tapBanner = [this](int place) {
        Player.WaitFor("Map/Banners");
        Player.WaitUntil("the banner is shown", [&] {
            return Player.Find("Map/Banners/Points")->Child(place).Child(1).IsActiveSelf();
        });
        Player.Look("QuestBanner" + std::to_string(place));
        Player.Tap("Map/Banners");
    };
    tapBanner(1);
    Player.WaitForScene("Gacha");
    Player.WaitFor("Header/Return");
    Player.Wait(1);
    Player.Tap("Header/Return");
    tapBanner(0);
    Player.Tap("EventAreaSelect/Window/Move");
    Player.WaitForScene("Quest");
    Player.WaitFor("Special/Next");
}

TEST_F(SpecialQuestTest, DecksCanBeEditedBeforeAQuest) {
    OpenQuests("Main");
    Player.Tap("1/Touch");
    Player.Tap("部隊を選ぶ");
    Player.Tap("Deck/Window/Right"); // the second deck, with three members
    Player.Tap("Window/Edit");
    Player.WaitFor("DeckSetting/Left");
    Player.Wait(0.5f);
    for (const char* member : {"Content/0/3", "Content/0/3", "Content/1/1", "Content/1/1"}) {
        Player.Tap(member);
        Player.Wait(0.1f);
    }
    Player.Tap("Header/Return");
    Player.Tap("確認");
    Player.WaitFor("出撃");
    Player.Wait(0.5f);
    Player.Look("QuestDeckChanged");
    const auto deck = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck();
    EXPECT_EQ(deck->DeckId, 2);
    EXPECT_EQ(deck->CharacterCds().size(), 1);
    Player.Tap("Window/Edit"); // once more, this time leaving through the menu
    Player.WaitFor("DeckSetting/Left");
    Player.Wait(0.5f);
    Player.Tap("Header/Home");
    Player.Tap("ToHome");
    Player.ArriveHome();
    Player.Wait(1);
    EXPECT_EQ(Engine::Stage::Current().GetScenes().LoadedNames(), std::vector<std::string>{"Home"});
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

// The quest is opened from the barrack. Editing the deck opens the barrack again and then closes it, so the
// player can't return there.
TEST_F(SpecialQuestTest, ReturningSkipsClosedScreens) {
    Player.Tap("Row/Character");
    Player.WaitForScene("Barrack");
    Player.Wait(1);
    Gui::Quest::QuestContext::OpenQuest(
        Gui::MoveScenePoint::BarrackTop,
        Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(100101));
    Player.Tap("部隊を選ぶ");
    Player.Tap("Window/Edit");
    Player.WaitFor("DeckSetting/Left");
    for (const char* back : {"出撃", "部隊を選ぶ", "1/Touch"}) {
        Player.Wait(0.5f);
        Player.Tap("Header/Return");
        Player.WaitFor(back);
    }
    Player.Tap("1/Touch");
    Player.WaitFor("部隊を選ぶ");
}

TEST_F(SpecialQuestTest, EventBossIsFoughtWithTwoDecks) {
    constexpr int32_t medal = 7000001;
    const auto items = Core::Library<CoreManager::Item::ItemManager>();
    while (items->GetUserItemPossession(medal) < 10) {
        const auto users = Core::Library<CoreManager::User::UserManager>();
        bool isRested = users->GetPlayer().UserInfo->Stamina() >= 20;
        if (!isRested) users->RecoveryStamina([&](auto&&...) { isRested = true; });
        Player.WaitUntil("stamina is restored", [&] { return isRested; });
        Clear(500101);
    }
    OpenQuests("Event");
    Player.Tap("嵐のねぐら");
    Player.Tap("見に行く");
    Player.Tap("Special/Next");
    Player.WaitFor("各部隊5体\n編成して\n戦闘しよう");
    Player.Wait(0.5f);
    Player.Look("BossDecksEmpty");
    Player.Tap("部隊反映"); // the first of the quest decks
    Player.WaitFor("DeckSelect/Window/Apply");
    Player.Wait(0.5f);
    Player.Look("BossDeckSelect");
    Player.Tap("DeckSelect/Window/Apply");
    Player.Tap("はい");
    Player.WaitFor("第1部隊に編成しているキャラを\n編成に反映しました");
    Player.Tap("閉じる");
    Player.WaitUntilGone("DeckSelect/Window");
    Player.Tap("部隊更新"); // the second deck is still empty
    Player.WaitUntil("the first deck is saved", [] {
        return Core::Library<CoreManager::Deck::DeckManager>()->GetDeckBy(5002)->CharacterCds().size() == 5;
    });
    Player.Wait(0.5f);
    Player.Look("BossDecksHalf");
    Player.Tap("BossDecks/Switch");
    Player.Wait(0.5f);
    // A character can't be in both decks.
    const auto tryTheFirstAgain = [this] {
        Player.Tap("部隊反映");
        Player.Tap("DeckSelect/Window/Apply");
        Player.Tap("はい");
        Player.WaitFor("部隊反映されているキャラが存在します。\n別部隊を選択ください。");
        Player.Tap("閉じる");
        Player.Tap("DeckSelect/Window/Cancel");
        Player.WaitUntilGone("DeckSelect/Window");
    };
    tryTheFirstAgain();

    // The second quest deck has three members. They stay, though not saved, while the player looks around.
    Player.Tap("部隊反映");
    Player.Tap("DeckSelect/Window/Right");
    Player.Tap("DeckSelect/Window/Apply");
    Player.Tap("はい");
    Player.Tap("閉じる");
    Player.WaitUntilGone("DeckSelect/Window");
    Player.Tap("Decks/2/Members/1");
    for (int page = 0; page < 2; ++page) {
        Player.Tap("MemberDetail/Right/Window/Next");
        Player.Wait(0.5f);
    }
    Player.Tap("Equipment/Goto");
    Player.WaitFor("装備設定");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.Tap("MemberDetail/Right/Window/Close");
    Player.WaitUntilGone("MemberDetail/Right/Window");
    const auto edit = [this] {
        Player.Tap("Buttons/Edit");
        Player.WaitFor("BossDeckSetting/Left");
        Player.Wait(0.5f);
    };
    edit();
    Player.Tap("Header/Return"); // nothing was changed
    Player.WaitFor("BossDecks/NotReady");
    Player.Wait(0.5f);
    edit();
    Player.Tap("Slide/Switch");
    Player.Wait(0.3f);
    for (int place = 0, chosen = 0; chosen < 2; ++place) {
        const std::string tile = "Content/" + std::to_string(place / 5) + "/" + std::to_string(place % 5 + 1);
        if (Player.Sees(tile + "/DeckMember/Text")) continue;
        for (int tap = 0; tap < 2; ++tap) {
            Player.Tap(tile);
            Player.Wait(0.1f);
        }
        ++chosen;
    }
    Player.Tap("Header/Return");
    Player.Tap("確認");
    Player.WaitFor("BossDecks/Battle");
    Player.Wait(1);
    Player.Look("BossDecks");
    tryTheFirstAgain();        // the second deck is still shown
    Player.Tap("Header/Home"); // a look at the other events changes nothing
    Player.Tap("Content/Quest");
    Player.Tap("Window/Event");
    Player.Tap("EventAreaSelect/Window/Close");
    Player.WaitUntilGone("EventAreaSelect");
    Player.TapAt({8, 300});
    Player.WaitUntilGone("QuestSelector");
    Player.Tap("Content/Close");
    Player.Tap("BossDecks/Battle");
    Player.WaitForScene("BattlePlay");
    Player.WaitForScene("BattleResult", 400);
    SeeResults();
    Player.WaitFor("バルガロード");
    EXPECT_FALSE(Player.Sees("100.00%")) << "the boss's HP must be updated before it is shown";
    EXPECT_FALSE(Player.Sees("まつりの準備")) << "belongs to another event";
    Player.Wait(1);
    Player.Look("BossAfterFight");
    Player.Tap("Status/Info");
    Player.WaitFor("BossDetail/Window/Close");
    Player.Wait(0.5f);
    Player.Look("WoundedBossDetail");
    EXPECT_NE(Player.Find("Damage/Value")->GetComponent<Engine::Label>()->Text(), "0");
    EXPECT_EQ(Record(500201).PlayCount, 1);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, MembersCanBeEquippedBeforeAQuest) {
    OpenQuests("Main");
    Player.Tap("1/Touch");
    Player.Tap("部隊を選ぶ");
    Player.Tap("Members/1");
    Player.WaitFor("MemberDetail/Right/Window/Next");
    Player.Wait(0.5f);
    Player.Look("MemberValues");
    Player.Tap("MemberDetail/Right/Window/Next");
    Player.Wait(0.5f);
    Player.Look("MemberSkills");
    Player.Tap("MemberDetail/Right/Window/Next");
    Player.Wait(0.5f);
    Player.Look("MemberEquipment");
    Player.Tap("Equipment/Goto");
    Player.WaitFor("装備設定");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Equipment/Goto"); // where it began
    Player.Wait(0.5f);
    Player.Tap("MemberDetail/Right/Window/Close");
    Player.WaitUntilGone("MemberDetail/Right/Window");
    EXPECT_TRUE(Player.Sees("出撃"));
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, NewEventReusesTheDecksOfTheLastOne) {
    OpenQuests("Event");
    Player.Tap("嵐のねぐら");
    Player.Tap("見に行く");
    Player.WaitFor("Special/Next");
    const auto open = [&](bool isOneGone) {
        const auto& characters = CoreManager::User::Player().UserCharacters;
        std::string codes;
        for (size_t i = 0; i < 10; ++i)
            codes += (i == 0 ? "" : ",") + (isOneGone && i == 2 ? "gone" : characters.at(i)->ObjectCd);
        Core::EasySaveUtils::SaveData(codes, Core::EasySaveKeyConst::EventBossLastStartMember);
        Gui::Quest::QuestView& view = Gui::Quest::QuestContext::View();
        view.SpecialList().Host().SetActive(false);
        view.OpenMultiDeckFormation(
            Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(500201));
        Player.WaitFor("BossDecks/Battle");
        Player.Wait(1);
        return Core::Library<CoreManager::Deck::DeckManager>()->GetDeckBy(5002)->CharacterCds().size();
    };
    const auto isReady = [&] { return !Player.Sees("BossDecks/NotReady"); };
    EXPECT_EQ(open(true), 0) << "decks with a missing member are not reused";
    EXPECT_FALSE(isReady());
    const auto close = [&] {
        Player.Tap("Header/Return");
        Player.WaitFor("Special/Next");
        Player.Wait(0.5f);
    };
    close();
    auto& expeditions = CoreManager::User::Player().UserExpeditions;
    const auto expedition = Engine::MakePtr<CoreManager::Expedition::UserExpeditionModel>();
    expedition->DeckCharacterCds = {CoreManager::User::Player().UserCharacters.front()->ObjectCd};
    expeditions.push_back(expedition);
    EXPECT_EQ(open(false), 0) << "decks with a member on an expedition are not reused";
    EXPECT_FALSE(isReady());
    close();
    expeditions.pop_back();
    EXPECT_EQ(open(false), 10) << "complete decks are reused";
    EXPECT_TRUE(isReady());
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(SpecialQuestTest, EventExchangeOpensFromItsQuests) {
    OpenQuests("Event");
    Player.Tap("嵐のねぐら");
    Player.Tap("見に行く");
    for (int visit = 0; visit < 2; ++visit) {
        Player.Tap("Doors/Exchange");
        Player.WaitFor("島めぐりの交換所");
        Player.Wait(1);
        Player.Look("SpecialExchange");
        Player.Tap("Exchange/Header/Return");
        Player.WaitFor("バルガロード");
        Player.Wait(0.5f);
    }
}

TEST_F(SpecialQuestTest, QuestsLeadBackToTheScreenThatOpenedThem) {
    Gui::Screens::Open(Gui::MoveScenePoint::Campaign, Gui::MoveScenePoint::Home);
    for (const auto& [category, sight] : {std::pair(Core::QuestCategory::Daily, "Special/Next"),
                                          std::pair(Core::QuestCategory::Normal, "1/Touch")}) {
        Player.WaitFor("Campaign/Header/Return");
        Player.Wait(1);
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey, category);
        Gui::Screens::Open(Gui::MoveScenePoint::Quest, Gui::MoveScenePoint::Campaign);
        Player.WaitFor(sight);
        Player.Wait(1);
        Player.Tap("Quest/Header/Return");
    }
    Player.Tap("Campaign/Header/Return");
    Player.ArriveHome();
}

TEST_F(SpecialQuestTest, DailyQuestsChangeWithTheDay) {
    OpenQuests("Weekday");
    Player.Tap("水曜の入り江・初級");
    Player.Tap("Special/Next");
    Player.WaitFor("出撃");
    Engine::Clock::Pass(24 * 3600);
    Player.Tap("出撃");
    Player.WaitFor("利用期限が過ぎているため正常に処理できません");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Header/Return");
    Player.WaitFor("木曜の苗床・初級");
    Player.Tap("Special/Next");
    Player.Tap("出撃");
    Player.WaitForScene("BattlePlay");
}

TEST_F(SpecialQuestTest, CanBeLeftWhenQuestsAreRefused) {
    Server.Faults().Next("quest/getUserData", Server::Fault::Status(10003));
    Gui::Quest::QuestContext::OpenQuest(
        Gui::MoveScenePoint::Home,
        Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(100101));
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Quest/Header/Return");
    Player.ArriveHome();
    OpenQuests("Main");
    Player.Tap("1/Touch"); // the quest no longer opens by itself
}

TEST_F(SpecialQuestTest, RefusedBossRequestsCanBeRepeated) {
    const auto expectWords = [this](const std::string& words) {
        Player.WaitFor(words);
        Player.Tap("Alert/Canvas/Window/Buttons/No");
        Player.WaitUntilGone(words);
    };
    Server.Faults().Next("bossBattle/getBossBattleData", Server::Fault::Status(10003));
    OpenQuests("Event");
    Player.Tap("嵐のねぐら");
    Player.Tap("見に行く");
    expectWords("データの取得に失敗しました\n開催期間は終了しています");
    Server.Faults().Next("bossBattle/getRanking", Server::Fault::Status(10003));
    Player.Tap("ランキング");
    expectWords("データの取得に失敗しました\n開催期間は終了しています");
    Player.Tap("ランキング");
    Player.Tap("自分の順位");
    expectWords("個人ランキング表示は、\nクエストをクリアすることで\nランキング表示されます。");
    Server.Faults().Next("bossBattle/getUserProfile", Server::Fault::Status(10012));
    Player.Tap("Other/Deck");
    expectWords("通信エラーが発生しました\nしばらくお待ちの上\nもう一度お試しください");
    Player.Tap("Header/Return");
    Server.Faults().Next("bossBattle/getDeckSummary", Server::Fault::Status(1003));
    Player.Tap("トレンド");
    expectWords("通信エラーが発生しました\nしばらくお待ちの上\nもう一度お試しください");
    Player.Tap("トレンド");
    Player.WaitFor("Trend/Rows");
}

} // namespace Play
