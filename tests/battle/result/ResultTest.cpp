#include "Places.h"
#include "battle/result/CharaOneLevelPopUpView.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/draw/Canvas.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/friend/FriendManager.h"
#include "features/friend/records/FriendModel.h"
#include "features/growth/widgets/OneCharaLevelUpPopUpView.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/result/Outcomes.h"
#include "tests/play/BuiltBundles.h"
#include "tests/play/Tour.h"
#include "ui/AlertPopupManager.h"

#include <gtest/gtest.h>

#include <random>

namespace Play {
namespace {

TEST(BattleResultTest, RandomTapsLeadBackToTheQuests) {
    LocalServer server;
    Tourist tourist(server, Engine::Window::Formats[0]);
    tourist.ComeHome();
    std::mt19937 hand(5);
    for (const auto outcome : {Core::BattleResultStatus::WIN, Core::BattleResultStatus::WIN,
                               Core::BattleResultStatus::LOSE, Core::BattleResultStatus::WIN}) {
        StartAndEndQuest(tourist, outcome);
        ShowResult(tourist);
        const auto isBack = [] {
            return Gui::LoadSceneHelper::Instance()->IsValidScene(Gui::LoadSceneConst::QUEST);
        };
        for (int taps = 0; taps < 600 && !isBack(); ++taps) {
            tourist.TapAt({static_cast<float>(hand() % 1334), static_cast<float>(hand() % 750)});
            tourist.Wait(static_cast<float>(hand() % 10) / 20);
        }
        EXPECT_TRUE(isBack());
        tourist.WaitFor("Header/Return");
        EXPECT_EQ(tourist.TakeErrors(), std::vector<std::string>{});
    }
}

// Rewards can be tapped even while they leap out of their box. More than five are shown as a list.
TEST(BattleResultTest, TappingARewardContinues) {
    for (const auto& [count, last] : {std::pair(1, "Few/Item1"), std::pair(7, "List/View/Content/Item7")}) {
        LocalServer server;
        Tourist player(server, Engine::Window::Formats[0]);
        player.ComeHome();
        StartAndEndQuest(player, Core::BattleResultStatus::WIN);
        const auto drop = Engine::MakePtr<CoreManager::Battle::BattleDropRewardModel>();
        drop->ItemKind = Core::ItemType::Gold;
        drop->ItemId = 1001;
        drop->Count = 10;
        Gui::Battle::PlayManageSingleton::Instance().BattleResultInfo->DropRewards.assign(count, drop);
        ShowResult(player);
        player.WaitFor("FacilityPopup/Frame/Confirm");
        player.Wait(5);
        player.Tap("FacilityPopup/Frame/Confirm");
        for (const std::string& tile :
             {std::string("FristClearItemPopup/Frame/Item1/Reward/Icon"), last + std::string("/Reward/Icon"),
              std::string("CharaLevelPopupList/Frame/Characters/1/Icon")}) {
            player.WaitFor(tile);
            player.Wait(1);
            const auto& icon = *player.Find(tile);
            player.TapAt(Engine::Canvas::WorldToScreen(icon.WorldTransform().Apply({0, 0}), icon));
            player.WaitUntilGone(tile);
        }
    }
}

TEST(BattleResultTest, CelebratesEachNewLevel) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    StartAndEndQuest(player, Core::BattleResultStatus::WIN);
    int32_t& level = CoreManager::User::Player().UserInfo->Level;
    Gui::Battle::PlayManageSingleton::Instance().GetBattlePlayerInfo(/*isGetNew=*/true);
    level += 2;
    ShowResult(player);
    for (const int32_t newLevel : {level - 1, level}) {
        player.WaitFor("PlayerLevelUp/Window");
        player.Wait(1);
        EXPECT_TRUE(player.Sees(std::to_string(newLevel)));
        player.WaitUntilGone("PlayerLevelUp/Window", 3);
    }
    player.Tap("FacilityPopup/Frame/Confirm");
    player.WaitUntilGone("FacilityPopup/Frame/Confirm");
}

TEST(BattleResultTest, ShowsTheNewRankAndTheMembersDetails) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    WinAgainstAnotherPlayer(player, CoreManager::PlayerBattle::PlayerBattleRuleType::RANK_BATTLE);
    auto& result = *Gui::Battle::PlayManageSingleton::Instance().BattlePVPResultInfo;
    result.TotalPoint = result.GetPoint = 1'000'000; // all ranks at once
    ShowResult(player);
    player.Tap("TitlePopup/Frame/Confirm");
    player.WaitFor("PointPopup/Frame/Confirm");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("RANKアップ！"));
    player.Look("ResultNewRank");
    player.Tap("PointPopup/Frame/Confirm");
    player.Tap("Deck/Members/1");
    player.WaitFor("MemberDetail/Right/Window/Close");
    player.Wait(1);
    player.Look("ResultOpponent");
    player.Tap("MemberDetail/Right/Window/Close");
    player.Wait(0.5f);
    player.TapAt({667, 200}); // below the members; only the button closes the result
    player.Wait(1);
    player.Tap("DeckPopup/Frame/Confirm");
    player.WaitForScene(Gui::LoadSceneConst::PVP);
}

TEST(BattleResultTest, NoFriendRequestIsOfferedWhileOneIsPending) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    StartAndEndQuest(player, Core::BattleResultStatus::WIN);
    auto& helper = *Gui::Battle::PlayManageSingleton::Instance().BattleDataModelInfo->FriendList.at(0);
    helper.Status = CoreManager::Friend::FriendStatus::NON_FRIEND;
    const auto now = Engine::MakePtr<CoreManager::Friend::FriendModel>(helper);
    now->Status = CoreManager::Friend::FriendStatus::UNAPPROVED;
    Core::Library<CoreManager::Friend::FriendManager>()->Friends = {now};
    ShowResult(player);
    while (!player.Sees("FrendApplyPopup/Frame/Confirm")) {
        if (player.Sees("次へ")) player.Tap("次へ");
        player.Wait(1);
    }
    EXPECT_TRUE(player.Sees("承認待ち"));
    EXPECT_FALSE(player.Sees("盟友申請"));
}

TEST(BattleResultTest, TappingTheResultsAwaySendsNoFriendRequest) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    StartAndEndQuest(player, Core::BattleResultStatus::WIN);
    Gui::Battle::PlayManageSingleton::Instance().BattleDataModelInfo->FriendList.at(0)->Status =
        CoreManager::Friend::FriendStatus::NON_FRIEND;
    Core::Library<CoreManager::Friend::FriendManager>()->Friends.clear();
    ShowResult(player);
    while (!player.Sees("CharaLevelPopupList/Frame/Confirm")) {
        if (player.Sees("次へ")) player.Tap("次へ");
        player.Wait(1);
    }
    for (int tap = 0; tap < 2; ++tap) player.TapAt({667, 222}); // where the next window has its button
    player.Wait(1);
    EXPECT_TRUE(player.Sees("盟友申請"));
    EXPECT_FALSE(Gui::AlertPopupManager::Instance()->IsActivedAlertPopup()); // the answer to a request
}

TEST(BattleResultTest, ExperienceWindowWorksOnItsOwn) {
    BuiltBundles::Use();
    Player player({.FirstScene = "DeckWindow", .Scenes = VELMORA_SOURCE_DIR "/tests/battle/result/scenes"});
    player.Wait(0.1f);
    CoreManager::Battle::BattleResultModel result;
    for (const int32_t figure : {101, 102, 103}) {
        const auto row = Engine::MakePtr<CoreManager::Character::CharacterMainMasterModel>();
        row->CharacterAssetname = figure;
        row->Rarity = Core::Rarity::R4;
        row->Attribute = row->BattleUnitType = 1;
        result.AfterCharacters.push_back(Engine::MakePtr<CoreManager::Character::UserCharacterModel>());
        result.AfterCharacters.back()->MainMaster = row;
    }
    auto& window = *Engine::Stage::Current().FindComponent<Gui::Battle::CharaOneUpExpPopUpView>();
    window.WhenClosed([&] { window.Hide(); });
    window.OnViewShow(result, "港の朝さわぎ");
    player.Wait(1);
    player.SavePicture("ResultDeckAlone");
    EXPECT_TRUE(player.Sees("Characters/3"));
    EXPECT_FALSE(player.Sees("Characters/4"));
    player.Tap("次へ");
    player.WaitUntilGone("Characters/1");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(BattleResultTest, LevelUpCanBeCelebratedOnAnyScreen) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    auto& owner = *Engine::Stage::Current().FindComponent<Core::BaseBehaviour>();
    const CoreManager::Character::UserCharacterModel before =
        *Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->DeckCharacters.front()->Character;
    auto after = before;
    int celebrations = 0;
    const auto celebrate = [&] {
        Gui::OneCharaLevelUpPopUpView::OnViewShow(owner, before, after, [&] { ++celebrations; });
    };
    celebrate(); // the level is the same: does nothing
    player.Wait(1);
    after.Level += 2;
    celebrate();
    player.Wait(4);
    player.Look("ResultCharacterLevel");
    EXPECT_EQ(celebrations, 0);
    player.TapAt({667, 700});
    player.WaitUntil("the celebration is over", [&] { return celebrations == 1; });
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace
} // namespace Play
