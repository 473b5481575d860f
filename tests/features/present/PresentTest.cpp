#include "engine/draw/Canvas.h"
#include "engine/input/InputDispatcher.h"
#include "features/item/screens/RecoveryStaminaContext.h"
#include "features/present/PresentManager.h"
#include "features/present/PresentRules.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Core::ItemType;
using CoreManager::Present::PresentManager;
using CoreManager::Present::PresentRules;
using CoreManager::Present::UserPresentModel;

namespace {

// Looks at most tabs of the present box, and takes out one item.
const TourStop presents([](Tourist& tourist) {
    tourist.Tap("Side/Present");
    tourist.WaitFor("まとめて受取");
    tourist.Wait(1);
    tourist.Look("Present");
    tourist.Tap("Side/Notice");
    tourist.Wait(0.5f);
    tourist.Look("PresentNotice");
    tourist.Tap("Notice/Close");
    tourist.WaitUntilGone("Notice/Close");
    tourist.Tap("回復");
    tourist.Wait(1);
    tourist.Look("PresentPotions");
    tourist.Tap("まとめて受取"); // potions stay in the box
    tourist.WaitFor("現在受け取り可能な\nプレゼントはありません");
    tourist.Tap("Alert/Canvas/Window/Buttons/No");
    tourist.Wait(0.5f);
    tourist.Tap("アイテム");
    tourist.Wait(1);
    tourist.Tap("Content/0/Card/Receive");
    tourist.WaitFor("Alert/Canvas/Window/Buttons/Yes");
    tourist.Wait(0.5f);
    tourist.Look("PresentTaken");
    tourist.Tap("Alert/Canvas/Window/Buttons/Yes");
    tourist.Wait(0.5f);
    tourist.Tap("受取済み");
    tourist.Wait(1);
    tourist.Look("PresentReceived");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

// Opens over the screen that needs stamina, which is home in this case.
const TourStop stamina([](Tourist& tourist) {
    Gui::RecoveryStamina::RecoveryStaminaContext::Open(Gui::MoveScenePoint::Home);
    tourist.WaitFor("RecoveryStamina/Window/Ok");
    tourist.Wait(0.5f);
    tourist.Look("RecoveryStamina");
    tourist.Tap("RecoveryStamina/Window/Details");
    tourist.WaitFor("Payment/Canvas/Window/Cancel");
    tourist.Wait(0.5f);
    tourist.Look("RecoveryStaminaDetails");
    tourist.Tap("Payment/Canvas/Window/Cancel");
    tourist.Tap("RecoveryStamina/Window/Cancel");
    tourist.WaitUntilGone("RecoveryStamina/Window");
});

} // namespace

class PresentTest : public testing::Test {
protected:
    PresentTest() { Player.ComeHome(); }

    static PresentManager& Box() { return *Core::LibraryManager::Instance().GetLibrary<PresentManager>(); }
    static CoreManager::User::PlayerModel& Owner() {
        return Core::LibraryManager::Instance().GetLibrary<CoreManager::User::UserManager>()->GetPlayer();
    }
    static Engine::Ptr<UserPresentModel> Present(ItemType kind, int32_t id, int32_t count,
                                                 std::string deadline = "20991231000000") {
        const auto present = Engine::MakePtr<UserPresentModel>();
        present->ItemKind = kind;
        present->MasterId = id;
        present->Count = count;
        present->ReceivableDate = std::move(deadline);
        return present;
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(PresentTest, TappingWithTwoFingersBuysStaminaOnce) {
    const int32_t gems = Owner().UserInfo->TotalGem();
    Gui::RecoveryStamina::RecoveryStaminaContext::Open(Gui::MoveScenePoint::Home);
    Player.WaitFor("RecoveryStamina/Window/Ok");
    Player.Wait(0.5f);
    const Engine::SceneObject& ok = *Player.Find("RecoveryStamina/Window/Ok");
    const Engine::Vector2 place =
        Engine::Canvas::WorldToScreen(ok.WorldTransform().Apply(ok.Area().Centre()), ok);
    for (const int finger : {0, 1}) Engine::InputDispatcher::Instance().Press(finger, place);
    Player.Wait(0.05f);
    for (const int finger : {0, 1}) Engine::InputDispatcher::Instance().Release(finger);
    Player.Wait(2);
    EXPECT_EQ(Owner().UserInfo->TotalGem(), gems - Owner().UserInfo->StaminaRecoveryGemCost());
}

TEST_F(PresentTest, ReceivingAllTakesOnlyUsefulPresents) {
    auto& user = *Owner().UserInfo;
    const auto taken = [](const PresentRules::Presents& presents, bool isWithoutRecovery) {
        std::string counts;
        for (const auto& present : PresentRules::GetReceiveItems(presents, isWithoutRecovery))
            counts += std::to_string(present->Count) + ' ';
        return counts;
    };
    const auto bread = [](int32_t count) { return Present(ItemType::RecoveryStamina, 3010001, count); };
    const auto drop = [](int32_t count, const char* deadline) {
        return Present(ItemType::RecoveryPlayerBattlePoint, 3020000, count, deadline);
    };
    user.UserStamina = 960;
    EXPECT_EQ(taken({bread(3), bread(3), bread(3)}, false), "3 3 ");
    user.UserPlayerBattlePoint = 3;
    EXPECT_EQ(
        taken({drop(1, "20990103"), drop(3, "20990101"), drop(1, "20990102"), drop(1, "20990104")}, false),
        "1 1 ");
    EXPECT_EQ(taken({bread(3), drop(1, "20990101")}, true), "");

    EXPECT_TRUE(PresentRules::FindExceededPoints(*drop(3, "")));
    EXPECT_FALSE(PresentRules::FindExceededPoints(*drop(2, "")));
    user.UserStamina = 998;
    EXPECT_FALSE(PresentRules::FindExceededPoints(*bread(3)));
    user.UserStamina = 999;
    EXPECT_TRUE(PresentRules::FindExceededPoints(*bread(3)));

    PresentRules::Presents many;
    for (int32_t number = 1; number <= 25; ++number)
        many.push_back(Present(ItemType::GachaTicket, 4020001, number, number > 22 ? "2098" : "2099"));
    EXPECT_EQ(taken(many, true), "23 24 25 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 ");

    // A present that there is no room for doesn't block the others.
    user.GachaPoint = user.MaxGachaPoint();
    EXPECT_EQ(taken({Present(ItemType::GachaPoint, 1, 5, "2098"), Present(ItemType::GachaTicket, 4020001, 7)},
                    true),
              "7 ");
}

TEST_F(PresentTest, PresentsBeyondTheLimitAreRefused) {
    auto& user = *Owner().UserInfo;
    const auto refusal = [](const PresentRules::Presents& presents) {
        const char* message = PresentRules::OverMaxReceiveResourceCheck(presents);
        return std::string(message ? message : "").substr(0, 6);
    };
    const auto ticket = [](int32_t id, int32_t count) { return Present(ItemType::GachaTicket, id, count); };
    const int32_t most = user.MaxItem();
    EXPECT_EQ(refusal({ticket(4020002, most), ticket(4020003, most)}), "");
    EXPECT_EQ(refusal({ticket(4020002, most), ticket(4020002, 1)}), "受け");
    EXPECT_EQ(refusal({ticket(4020002, most + 1), Present(ItemType::Gold, 1001, user.MaxGold())}), "銀貨");
    EXPECT_EQ(
        refusal({Present(ItemType::Character, 101, 9), Present(ItemType::RecoveryStamina, 3010001, most)}),
        "");
}

TEST_F(PresentTest, BoxSortsPresentsAndReportsWhenFull) {
    auto& presents = Owner().UserPresents;
    presents.clear();
    for (const int32_t id : {7, 3, 5}) {
        presents.push_back(Present(ItemType::GachaTicket, id, 1));
        presents.back()->PresentDate = id == 5 ? "2027" : "2026";
    }
    presents.push_back(Present(ItemType::ExtendDeckBox, 1, 1));
    const auto ids = [](const PresentManager::Presents& list) {
        std::string text;
        for (const auto& present : list) text += std::to_string(present->MasterId);
        return text;
    };
    EXPECT_EQ(ids(Box().GetReceiveableUserPresents(true)), "537");
    EXPECT_EQ(ids(Box().GetReceiveableUserPresents(false)), "375");
    presents.resize(500, presents.front());
    EXPECT_FALSE(Box().IsMaxReceivablePresents());
    presents.push_back(presents.front());
    EXPECT_TRUE(Box().IsMaxReceivablePresents());
}

TEST_F(PresentTest, ReasonTextToleratesInvalidPlaceholders) {
    const auto reason = Engine::MakePtr<CoreManager::Present::ReasonMasterModel>();
    UserPresentModel present;
    EXPECT_EQ(PresentManager::ReasonOf(present), "");
    present.ReasonMaster = reason;
    present.ReasonParams = "港,3";
    for (const auto& [text, shown] : {std::pair("{0}の{1}日目", "港の3日目"),
                                      {"{1}{0}{2}!", "3港!"},
                                      {"{0", "{0"},
                                      {"{x}{}%s{", "{x}{}%s{"}}) {
        reason->Reason = text;
        EXPECT_EQ(PresentManager::ReasonOf(present), shown);
    }
}

TEST_F(PresentTest, ReceivesCharactersAndStamina) {
    const size_t characters = Owner().UserCharacters.size();
    const int32_t stamina = Owner().UserInfo->Stamina();
    Player.Tap("Side/Present");
    Player.WaitFor("まとめて受取");
    Player.Tap("仲間・装備");
    Player.Wait(1);
    Player.Tap("まとめて受取");
    Player.WaitFor("新しい仲間", 10);
    Player.Wait(1);
    Player.SavePicture("PresentNewcomer");
    Player.Tap("Cutin/Touch");
    Player.WaitFor("2件受け取りました");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    Player.WaitFor("このタブにプレゼントはありません");
    EXPECT_EQ(Owner().UserCharacters.size(), characters + 1);
    Player.Tap("回復");
    Player.Wait(1);
    Player.Tap("Potions/Toggle");
    Player.Tap("まとめて受取");
    Player.WaitFor("2件受け取りました"); // the others restore points, which are full
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    EXPECT_EQ(Owner().UserInfo->Stamina(), stamina + 70); // two loaves and a soup
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(PresentTest, ExplainsFailuresAndIgnoresExpiredPresents) {
    auto& presents = Owner().UserPresents;
    presents = {Present(ItemType::Gold, 1001, 5)};
    Owner().UserInfo->Gold = Owner().UserInfo->MaxGold();
    Player.Tap("Side/Present");
    Player.WaitFor("受取期限 なし");
    Player.Tap("まとめて受取");
    Player.WaitFor("銀貨の所持上限を超えてしまうなどの\n理由により受け取りに失敗しました");
    presents.assign(501, Present(ItemType::Gold, 1001, 5, "20260101000000"));
    EXPECT_FALSE(Box().IsMaxReceivablePresents());
}

TEST_F(PresentTest, RefusedRequestLeavesTheBoxUnchanged) {
    Player.Tap("Side/Present");
    Player.WaitFor("まとめて受取");
    Player.Wait(1);
    Server.Faults().Next("present/receive", Server::Fault::Status(10003));
    Player.Tap("まとめて受取");
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap(Player.Sees("Buttons/Yes") ? "Buttons/Yes" : "Buttons/No");
    Player.Wait(1);
    Player.Tap("まとめて受取");
    Player.WaitFor("9件受け取りました");
}

TEST_F(PresentTest, StaminaIsRefilledForCrystals) {
    // Each reply replaces the object, so no reference is kept.
    const auto user = []() -> auto& {
        return *Owner().UserInfo;
    };
    const int32_t gems = user().TotalGem(), stamina = user().Stamina();
    int recovered = 0;
    Gui::RecoveryStamina::RecoveryStaminaContext::Open(Gui::MoveScenePoint::Home, [&] { ++recovered; });
    Player.WaitFor("RecoveryStamina/Window/Ok");
    Player.Tap("RecoveryStamina/Window/Ok");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    Player.WaitUntilGone("RecoveryStamina/Window");
    EXPECT_EQ(recovered, 1);
    EXPECT_EQ(user().TotalGem(), gems - user().StaminaRecoveryGemCost());
    EXPECT_EQ(user().Stamina(), stamina + user().StaminaRecoveryGemAmount());

    user().FreeGem = user().PaidGem = 0;
    Gui::RecoveryStamina::RecoveryStaminaContext::Open(Gui::MoveScenePoint::Home);
    Player.Tap("RecoveryStamina/Window/Ok");
    Player.WaitFor("所持している蒼輝晶が足りません\nショップで購入しますか？");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("RecoveryStamina/Window/Cancel");
    Player.WaitUntilGone("RecoveryStamina/Window");
    Player.Tap("Home/Player"); // touches reach the screen below again
    Player.WaitFor("ChangeLeader");
}

// Without enough stamina for a quest, the player refills it and goes on to the deck. Without crystals, the
// shop comes next.
TEST_F(PresentTest, QuestContinuesAfterRefillingStamina) {
    const auto getTired = [] {
        Owner().UserInfo->UserStamina = 0;
        Owner().UserInfo->RecoveryDate.clear();
    };
    Player.Tap("Content/Quest");
    Player.Tap("Window/Main");
    Player.Tap("1/Touch");
    Player.WaitFor("部隊を選ぶ");
    getTired();
    Player.Tap("部隊を選ぶ");
    Player.WaitFor("戦闘に出撃するためのスタミナが足りません");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    Player.Tap("RecoveryStamina/Window/Ok");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    Player.WaitUntilGone("RecoveryStamina/Window");
    Player.Tap("部隊を選ぶ");
    Player.WaitFor("出撃");
    Player.Tap("Header/Return");
    Player.WaitFor("部隊を選ぶ");

    getTired();
    Owner().UserInfo->FreeGem = Owner().UserInfo->PaidGem = 0;
    Player.Tap("部隊を選ぶ");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    Player.Tap("RecoveryStamina/Window/Ok");
    Player.WaitFor("ショップへ");
    Player.Tap("ショップへ");
    Player.WaitUntilGone("RecoveryStamina/Window");
    Player.WaitFor("蒼輝晶購入");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Top/Window/Buy");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("部隊を選ぶ");
}

} // namespace Play
