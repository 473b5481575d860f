#include "engine/widgets/Button.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/BuiltBundles.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/buttons/LockedHint.h"

namespace Play {

using namespace CoreManager;
using Town::FacilityType;

class MenuBarTest : public testing::Test {
protected:
    template <class Manager> Manager& Regist() {
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<Manager>());
        return *Core::LibraryManager::Instance().GetLibrary<Manager>();
    }
    void Build(FacilityType type) {
        const auto facility = Engine::MakePtr<Town::FacilityMasterModel>();
        facility->FacilityKind = static_cast<int32_t>(type);
        Player.UserFacilities.push_back(Engine::MakePtr<Town::UserFacilityModel>());
        Player.UserFacilities.back()->MainMaster = facility;
    }

    // Opens the menu bar, and returns the buttons that can be tapped and the locks that are visible.
    std::string Open() {
        Gui::MoveSceneHelper::Instance()->Open(false);
        World.Wait(0.5f);
        std::string seen;
        for (const char* name : {"Present", "Mission", "Expedition", "Quest", "Arena", "Blacksmith"})
            if (const auto button = World.Find(name))
                if (button->GetComponent<Engine::Button>()->IsInteractable()) seen += std::string(name) + " ";
        seen += "|";
        for (const char* name : {"ExpeditionLock", "Arena", "Blacksmith"})
            if (World.Sees(std::string(name) + "/Lock")) seen += std::string(" ") + name;
        return seen;
    }

    SceneWorld World;
    User::PlayerModel& Player = Regist<User::UserManager>().GetPlayer();
};

TEST_F(MenuBarTest, UnlocksButtonsAsTheTownGrows) {
    Regist<Town::TownManager>();
    const auto expeditions = Engine::MakePtr<Expedition::ExpeditionMasterModel>();
    Regist<Expedition::ExpeditionManager>().ExpeditionMaster = expeditions;
    Player.UserInfo = Engine::MakePtr<User::UserInfoModel>();
    EXPECT_EQ(Open(), "Quest | Arena Blacksmith");
    World.Find("Blacksmith")->GetComponent<Gui::LockedHint>()->OnClick({});
    World.WaitFor("町の住民が増えると\n鍛冶屋が建ちます"); // a locked button says what unlocks it
    Build(FacilityType::Arena);
    Build(FacilityType::Blacksmith);
    EXPECT_EQ(Open(), "Quest Blacksmith | Arena"); // in the tutorial

    Player.UserInfo->IsFinishedTutorial = 1;
    EXPECT_EQ(Open(), "Present Mission Quest Arena Blacksmith | ExpeditionLock");
    expeditions->ExpeditionMainMasters.resize(1);
    EXPECT_EQ(Open(), "Present Mission Expedition Quest Arena Blacksmith |");
}

TEST_F(MenuBarTest, OpensEvenIfAPictureIsMissing) {
    struct Torn : BuiltBundles {
        void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                      AssetDone success, Done error) override {
            if (!asset.starts_with("home_button_character"))
                BuiltBundles::GetAsset(bundle, asset, kind, std::move(success), std::move(error));
            else if (error)
                error();
        }
    };
    Core::IAssetBundles::SetCurrent(Engine::MakePtr<Torn>());
    Gui::MoveSceneHelper& menu = *Gui::MoveSceneHelper::Instance();
    menu.Close();
    menu.Uninitialize();
    bool isOpen = false;
    menu.Initialize([&] { isOpen = true; });
    World.Wait(0.5f);
    EXPECT_TRUE(isOpen);
    EXPECT_TRUE(World.Sees("Quest"));
}

TEST_F(MenuBarTest, StaysClosedIfPicturesArriveAfterReturningToTheTitle) {
    struct Late : BuiltBundles {
        std::vector<Done> Waiting;
        void GetAsset(const std::string&, const std::string&, const Engine::AssetKind&, AssetDone,
                      Done error) override {
            Waiting.push_back(std::move(error));
        }
    };
    const auto late = Engine::MakePtr<Late>();
    Core::IAssetBundles::SetCurrent(late);
    Gui::MoveSceneHelper& menu = *Gui::MoveSceneHelper::Instance();
    menu.Close();
    menu.Uninitialize();
    menu.Initialize();
    menu.Uninitialize();
    while (!late->Waiting.empty()) {
        const auto next = std::move(late->Waiting.back());
        late->Waiting.pop_back();
        next();
    }
    World.Wait(0.5f);
    EXPECT_FALSE(World.Sees("Quest"));
}

} // namespace Play
