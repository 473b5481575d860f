#include "Places.h"
#include "engine/draw/Canvas.h"
#include "engine/stage/Stage.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/GachaPlayNewCharacterView.h"
#include "features/character/widgets/GachaPlayReleaseExSkillView.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/present/screens/PresentGetCharacterController.h"
#include "features/skill/records/ExSkillRows.h"
#include "player/MasterLinks.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

using CoreManager::Gacha::GachaResultStatus;
using CoreManager::Gacha::GachaUtils;

// Shows two of the player's characters in the presentations, which no screen uses yet.
class GachaPresentationsTest : public testing::Test {
protected:
    GachaPresentationsTest() {
        Player.ComeHome();
        Engine::Stage::Current().GetScenes().Load("Presentations", Engine::SceneLoadMode::Additional);
        Player.Wait(0.2f);
        for (size_t place = 0; place < 2; ++place) {
            const auto& character = CoreManager::User::Player().UserCharacters[place];
            character->ExceedLimitCount = 2;
            CoreManager::Application::MasterLinks::Link(*character);
            Two.push_back(GachaUtils::CreateGachaResultData(character, 0, GachaResultStatus::NEW));
        }
    }

    template <class View> void Open() {
        Engine::SceneObject& scene = *Player.Find("Presentations");
        scene.GetComponent<Engine::Canvas>()->StartRoutine(
            scene.GetComponentBelow<View>(true)->Open(Two, [](const std::string&) {}));
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0], VELMORA_SOURCE_DIR "/tests/features/character/scenes"};
    Gui::GachaPlayCharactersView::Results Two;
};

TEST_F(GachaPresentationsTest, EachNewCharacterStaysUntilDismissed) {
    Open<Gui::GachaPlayNewCharacterView>();
    for (const auto& newcomer : Two) {
        Player.WaitFor("NewCharacters/Next");
        EXPECT_TRUE(Player.Sees(newcomer->UserCharacter->MainMaster->CharacterName));
        Player.Wait(1);
        Player.Look("NewCharacters" + std::to_string(newcomer->ItemId));
        Player.Tap("NewCharacters/Next");
        EXPECT_FALSE(Player.Sees("NewCharacters/Next"));
    }
    EXPECT_FALSE(Player.Sees("NewCharacters"));
}

TEST_F(GachaPresentationsTest, ReleasedSkillsAreShownWithTheirLevel) {
    Open<Gui::GachaPlayReleaseExSkillView>();
    for (const auto& risen : Two) {
        Player.WaitFor("ReleasedExSkills/Next");
        EXPECT_TRUE(Player.Sees(risen->UserCharacter->ExSkillMainMaster->ExSkillName));
        EXPECT_TRUE(Player.Sees("Lv 2"));
        Player.Wait(1);
        Player.Look("ReleasedExSkills" + std::to_string(risen->ItemId));
        Player.Tap("ReleasedExSkills/Next");
        EXPECT_FALSE(Player.Sees("ReleasedExSkills/Next"));
    }
    EXPECT_FALSE(Player.Sees("ReleasedExSkills"));
}

TEST_F(GachaPresentationsTest, PresentsShowRisenSkillsBeforeNewCharacters) {
    Two[0]->UserCharacter->ExceedLimitCount = 4; // its skill rose with the third limit break
    bool isDone = false;
    const auto presents =
        Player.Find("Presentations")->GetComponentBelow<Gui::Present::PresentGetCharacterController>();
    presents->GetCharacterPopupPlay({Two[0]->ItemId, Two[1]->ItemId}, {Two[0]->ItemId},
                                    [&] { isDone = true; });
    Player.WaitFor("ReleasedExSkills/Next");
    EXPECT_TRUE(Player.Sees(Two[1]->UserCharacter->ExSkillMainMaster->ExSkillName));
    Player.Wait(1);
    Player.Tap("ReleasedExSkills/Next");
    Player.WaitFor("NewCharacters/Next");
    EXPECT_TRUE(Player.Sees(Two[0]->UserCharacter->MainMaster->CharacterName));
    Player.Wait(1);
    Player.Tap("NewCharacters/Next");
    Player.WaitUntil("both have been shown", [&] { return isDone; });
}

} // namespace
} // namespace Play
