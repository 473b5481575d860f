#include "engine/draw/Canvas.h"
#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/growth/screens/GrowthMotions.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::Barrack::BarrackContext;

// A rich player, whose leader is at level 59 of 60 and has awakened three times. A captain has awakened five
// times; the others are beginners.
class GrowthScreenTest : public testing::Test {
protected:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    static std::vector<NewPlayerChange> NewPlayerChanges() {
        const auto character = [](const char* who, int id, const char* growth) {
            const std::string code = std::string("\"@") + who + "\", \"masterId\": " + std::to_string(id);
            return NewPlayerChange{"characters.json",
                                   code + R"(, "level": 1, "exp": 0, "skillLevel": 1, "awakeningCount": 0)",
                                   code + growth};
        };
        return {
            Silver(99999),
            character("leader", 101, R"(, "level": 59, "exp": 42365, "skillLevel": 1, "awakeningCount": 3)"),
            character("captain", 105, R"(, "level": 1, "exp": 0, "skillLevel": 1, "awakeningCount": 5)"),
            {"items.json", R"({"masterId": 4600000, "count": 20})",
             R"({"masterId": 4600000, "count": 50}, {"masterId": 4610000, "count": 5},
                    {"masterId": 4650000, "count": 9}, {"masterId": 4660000, "count": 3})"}};
    }

    GrowthScreenTest() { Player.ComeHome(); }
    ~GrowthScreenTest() override { EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); }

    void Open(void (Gui::Barrack::BarrackView::*page)(const UserCharacter&,
                                                      Gui::Barrack::BarrackView::Returned),
              int32_t id) {
        IsBack = false;
        BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [this, page, id] {
            (BarrackContext::View().*page)(Owned(id), [this](const UserCharacter&) {
                IsBack = true;
                BarrackContext::Return();
            });
        });
    }
    void Leave() {
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(0.5f);
        EXPECT_TRUE(IsBack);
    }
    static void PassUntil(const char* date) {
        using Core::ServerTimer;
        Engine::Clock::Pass(
            (ServerTimer::Parse(date) - ServerTimer::Instance()->GetServerTimeNow()).TotalSeconds());
    }
    static UserCharacter Owned(int32_t id) {
        for (const auto& character : Owner().UserCharacters)
            if (character->MasterId == id) return character;
        return nullptr;
    }
    static CoreManager::User::PlayerModel& Owner() { return CoreManager::User::Player(); }
    // Returns the path of a character's tile in the open list.
    std::string TileOf(int32_t id) {
        for (int row = 0; row < 3; ++row)
            for (int place = 1; place <= 5; ++place) {
                const std::string tile = "Content/" + std::to_string(row) + "/" + std::to_string(place);
                const auto icon = Player.Find(tile);
                if (icon &&
                    icon->GetComponent<Gui::CommonCharacterIconHandler>()->CharacterMainMaster->CharacterId ==
                        id)
                    return tile;
            }
        throw std::runtime_error("character not in the list: " + std::to_string(id));
    }
    Engine::Vector2 PlaceOf(const std::string& what) {
        const Engine::SceneObject& object = *Player.Find(what);
        return Engine::Canvas::WorldToScreen(object.WorldTransform().Apply(object.Area().Centre()), object);
    }
    void Agree(const std::string& message) {
        Player.WaitFor(message);
        Player.Wait(0.4f);
        Player.Tap(Player.Sees("Alert/Canvas/Window/Buttons/Yes") ? "Buttons/Yes" : "Buttons/No");
        Player.WaitUntilGone(message);
        Player.Wait(0.3f);
    }
    void SeeMotion() {
        Player.WaitFor("Motion/Window", 10);
        Player.Wait(3);
        if (Player.Sees("Motion/Window")) Player.TapAt({100, 100}); // the short ones end by themselves
    }

    bool IsBack = false;
    LocalServer Server{ContentWith(NewPlayerChanges())};
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(GrowthScreenTest, LevelsEndAtTheCap) {
    Open(&Gui::Barrack::BarrackView::OpenCharacterSingleLevelupView, 101);
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    EXPECT_FALSE(Player.Sees("Slide/Next")); // there is no list to step through
    Player.Tap("Level/Plus");
    Player.Tap("Level/Plus");
    Agree("これ以上鍛錬はできません");
    Player.Tap("Slide/Levelup");
    Server.Faults().Next("character/fortify",
                         Server::Fault::Status(10021)); // the silver was spent on another device
    Agree("キャラの鍛錬をおこないます\nよろしいですか？");
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap("Buttons/No");
    Player.Wait(0.5f);
    Player.Tap("Slide/Levelup"); // the player can try again
    Agree("キャラの鍛錬をおこないます\nよろしいですか？");
    SeeMotion();
    Player.WaitUntilGone("Motion/Window");
    EXPECT_EQ(Owned(101)->Level, 60);
    Player.Wait(0.3f);
    Player.Tap("Level/Plus");
    Agree("これ以上鍛錬はできません");
    Leave();
}

// On Saturdays levels cost half as much. Midnight passes while the player thinks about it.
TEST_F(GrowthScreenTest, ChargesTheDisplayedPrice) {
    PassUntil("20270116235900");
    Open(&Gui::Barrack::BarrackView::OpenCharacterSingleLevelupView, 105);
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    Player.Tap("Level/Plus");
    const int32_t before = Owner().UserInfo->Gold;
    Player.Tap("Slide/Levelup");
    Player.WaitFor("キャラの鍛錬をおこないます\nよろしいですか？");
    Engine::Clock::Pass(120);
    Player.Wait(1.1f);
    const std::string told = Player.Find("Prices/Cost")->GetComponent<Engine::Label>()->Text();
    Agree("キャラの鍛錬をおこないます\nよろしいですか？");
    SeeMotion();
    Player.WaitUntilGone("Motion/Window");
    EXPECT_EQ(told, "必要銀貨：" + std::to_string(before - Owner().UserInfo->Gold));
    Leave();
}

// On Mondays an awakening costs less.
TEST_F(GrowthScreenTest, AwakeningPriceUpdatesAtMidnight) {
    PassUntil("20270118235900");
    Open(&Gui::Barrack::BarrackView::OpenCharcterEvolutionView, 101);
    Player.WaitFor("Viewer/Window/Close");
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Close");
    Player.Wait(0.5f);
    const auto isCheaper = [this] {
        return Player.Find("Prices/Cost")->GetComponent<Engine::Label>()->Text().find("→") !=
               std::string::npos;
    };
    EXPECT_TRUE(isCheaper());
    Engine::Clock::Pass(120);
    Player.Wait(1.1f);
    EXPECT_FALSE(isCheaper());
    Leave();
}

TEST_F(GrowthScreenTest, HoldingPlusKeepsCounting) {
    Open(&Gui::Barrack::BarrackView::OpenCharacterSingleLevelupView, 105);
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    const Engine::Vector2 plus = PlaceOf("Level/Plus");
    Player.Drag(plus, plus, 1);
    EXPECT_TRUE(Player.Sees("<color=yellow>Lv</color> 5/75"));
    Leave();
}

TEST_F(GrowthScreenTest, WarnsAboutMissingSilverAndStaysUsable) {
    Owner().UserInfo->Gold = 150;
    BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [] { BarrackContext::View().OpenLevelupListView(); });
    Player.WaitFor("LevelupList/Left");
    Player.Wait(0.5f);
    Player.Tap("Content/0/3");
    Player.Tap("Preview/Single");
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    Player.Tap("Level/Plus");
    Player.Tap("Level/Plus");
    Agree("銀貨が足りません");
    Player.Tap("Level/Minus"); // back to what can be paid
    Player.Tap("Slide/Next");
    Player.Wait(0.5f);
    Player.Tap("Slide/Previous");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("LevelupList/Left");
    Player.Wait(0.5f);

    // The silver is exactly enough for two of them, but not for a third.
    Player.Tap("Preview/Several");
    Player.Wait(1);
    const auto cost = [](int32_t id) {
        return Core::Library<CoreManager::Character::CharacterManager>()
            ->FortifyCostToMaxLevelWithoutCampaign(*Owned(id));
    };
    Owner().UserInfo->Gold = cost(108) + cost(111);
    for (const int32_t id : {108, 111}) Player.Tap(TileOf(id));
    Player.Tap(TileOf(123));
    Agree("銀貨が足りません");
    Server.Faults().Next("character/fortifyAll", Server::Fault::Status(10031));
    Player.Tap("Status/Apply");
    Agree("選択中のキャラの一括鍛錬を行います\nよろしいですか？");
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap("Buttons/No");
    Player.Wait(0.5f);
    Player.Tap(TileOf(108)); // the list still reacts: this deselects it
    Player.Tap("Status/Apply");
    Agree("選択中のキャラの一括鍛錬を行います\nよろしいですか？");
    SeeMotion();
    Agree("キャラ1体を最大レベルまで\n鍛錬しました");
    EXPECT_EQ(Owned(111)->Level, 30);
    EXPECT_EQ(Owned(108)->Level, 1);
    EXPECT_THROW(TileOf(111), std::runtime_error); // gone from the list
}

TEST_F(GrowthScreenTest, QuickTapsAreNotLost) {
    BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [] { BarrackContext::View().OpenLevelupListView(); });
    Player.WaitFor("LevelupList/Left");
    Player.Wait(0.5f);
    Player.TapAt(PlaceOf("Preview/Several"));
    for (const int32_t id : {136, 117, 132, 122, 118}) Player.TapAt(PlaceOf(TileOf(id)));
    Player.WaitFor("選択中の5体を\n最大レベルまで鍛錬します");
}

// A character is selected alone, and then levelled to the maximum in a group. Nobody must stay selected.
TEST_F(GrowthScreenTest, MaxLevelCharactersAreDeselected) {
    BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [] { BarrackContext::View().OpenLevelupListView(); });
    Player.WaitFor("LevelupList/Left");
    Player.Wait(0.5f);
    Player.Tap(TileOf(111));
    Player.Tap("Preview/Single");
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("LevelupList/Left");
    Player.Wait(0.5f);
    const auto isChosen = [this] {
        return Player.Find("Preview/Single")->GetComponent<Engine::Button>()->IsInteractable();
    };
    Player.Tap("Preview/Several");
    Player.Wait(1);
    Player.Tap("絞り込み"); // the filter stays open in place of the panel
    Player.Tap("Header/Return");
    Player.Wait(1);
    EXPECT_TRUE(isChosen());

    Player.Tap("Preview/Several");
    Player.Wait(1);
    Player.Tap(TileOf(111));
    Player.Tap("Status/Apply");
    Agree("選択中のキャラの一括鍛錬を行います\nよろしいですか？");
    SeeMotion();
    Agree("キャラ1体を最大レベルまで\n鍛錬しました");
    Player.Tap("Header/Return");
    Player.Wait(1);
    EXPECT_FALSE(isChosen());
}

TEST_F(GrowthScreenTest, AwakeningUnlocksASkill) {
    Open(&Gui::Barrack::BarrackView::OpenCharcterEvolutionView, 101);
    Player.WaitFor("Viewer/Window/Close");
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Close");
    Player.Wait(0.5f);
    Player.Tap("Slide/Awaken");
    Player.Wait(0.5f);
    Player.Look("EvolutionConfirmAwakening");
    Player.Tap("EvolutionConfirm/Window/Ok");
    SeeMotion();
    Player.WaitFor("装備欄が解放！", 10);
    Player.Wait(1.5f);
    Player.Look("EvolutionFrameMotion");
    Player.TapAt({100, 100});
    Player.WaitFor("Cutin/Touch", 10);
    Player.Wait(1.5f);
    Player.Look("EvolutionSkill");
    Player.TapAt({100, 100});
    Player.WaitUntilGone("Cutin/Touch");
    EXPECT_EQ(Owned(101)->AwakeningCount, 4);

    // Another character, awakened more often than there are card pictures.
    Player.Tap("Slide/Change");
    Player.WaitFor("EvolutionList/Left");
    Player.Wait(0.5f);
    Player.Tap(TileOf(105));
    Player.Tap("Panel/Select");
    Player.WaitFor("Evolution/Left");
    Player.Wait(0.5f);
    Player.Tap("Slide/Awaken");
    Player.Wait(0.5f);
    Player.Tap("EvolutionConfirm/Window/Ok");
    SeeMotion();
    Player.Wait(1);
    EXPECT_FALSE(Player.Sees("装備欄が解放！")) << "the slot was unlocked two awakenings ago";
    EXPECT_EQ(Owned(105)->AwakeningCount, 6);
    Player.Look("EvolutionPastTheLastCard");
    Leave();
}

// Without their files, celebrations count as finished at once.
TEST_F(GrowthScreenTest, MissingAnimationsDoNotBlockLevelling) {
    Server.Faults().Next("*barrack_character*", Server::Fault::HttpStatus(404), Server::FaultPlan::Always);
    Open(&Gui::Barrack::BarrackView::OpenCharacterSingleLevelupView, 105);
    Player.WaitFor("SingleLevelup/Left");
    Player.Wait(0.5f);
    Player.Tap("Level/Plus");
    Player.Tap("Slide/Levelup");
    Agree("キャラの鍛錬をおこないます\nよろしいですか？");
    Player.WaitUntil("the character has gained a level", [] { return Owned(105)->Level == 2; });
    Player.Wait(5);
    EXPECT_EQ(Player.TakeErrors().size(), 1);
    Player.Tap("Level/Plus");
    Leave();
}

// These celebrations aren't on any screen yet.
TEST_F(GrowthScreenTest, OtherProgressCanBeCelebratedOnAnyScreen) {
    using Gui::Barrack::GrowthMotions;
    auto& owner = *Engine::Stage::Current().FindComponent<Core::BaseBehaviour>();
    const auto& leader = *Owned(101);
    int celebrations = 0;
    const auto celebrate = [&](const char* words) {
        Player.WaitFor(words, 10);
        Player.Wait(1.5f);
        Player.Look("Celebration" + std::to_string(celebrations));
        Player.TapAt({100, 100});
        Player.WaitUntilGone(words);
        ++celebrations;
    };
    int ended = 0;
    const auto finished = [&] { ++ended; };
    GrowthMotions::OpenExceedLimitup(owner, leader, finished);
    celebrate("限界突破！");
    GrowthMotions::OpenExSkillUnlock(owner, leader, finished);
    celebrate("EXスキル解放！");
    GrowthMotions::OpenSkillLevelup(owner, leader, 4, 5, finished);
    Player.WaitFor("Lv 4 >", 10);
    celebrate("Lv 5");
    EXPECT_EQ(ended, 3);
}

} // namespace Play
