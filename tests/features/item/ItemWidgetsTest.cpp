#include "Places.h"
#include "engine/draw/Label.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "features/item/widgets/RewardListItemHandler.h"
#include "features/item/widgets/UseItemGlobalPopupView.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "tests/play/BuiltBundles.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

using Core::ItemType;
using Gui::CommonItemModel;

class ItemWidgetsTest : public testing::Test {
protected:
    ItemWidgetsTest() {
        BuiltBundles::Use();
        Visitor.Wait(0.1f);
        Engine::SceneObject& services = Engine::SceneObject::Make("services");
        services.AddComponent<Gui::EventSystemUtils>();
        services.AddComponent<Core::Sound::SoundManager>();

        const auto items = Engine::MakePtr<CoreManager::Item::ItemMasterModel>();
        items->ItemMainMasters = {{1000000, "蒼輝晶", "青い結晶", ItemType::Gem},
                                  {4020002, "スカウト札", "スカウトを1回行える。", ItemType::GachaTicket}};
        Regist<CoreManager::Item::ItemManager>().ItemMaster = items;
        const auto characters = Engine::MakePtr<CoreManager::Character::CharacterMasterModel>();
        characters->CharacterMainMasters.resize(1);
        auto& hero = characters->CharacterMainMasters[0];
        hero.CharacterId = hero.CharacterAssetname = 101;
        hero.Nickname = "島の";
        hero.CharacterName = "ミナト";
        hero.CharacterText = "島いちばんの働きもの。";
        hero.Rarity = Core::Rarity::R4;
        Regist<CoreManager::Character::CharacterManager>().CharacterMaster = characters;
        const auto equipment = Engine::MakePtr<CoreManager::Equipment::EquipmentMasterModel>();
        equipment->EquipmentMainMasters.resize(1);
        equipment->EquipmentMainMasters[0].EquipmentId = 305;
        equipment->EquipmentMainMasters[0].EquipmentName = "大剣";
        Regist<CoreManager::Equipment::EquipmentManager>().EquipmentMaster = equipment;
        auto& player = Regist<CoreManager::User::UserManager>().GetPlayer();
        player.UserInfo = Engine::MakePtr<CoreManager::User::UserInfoModel>();
        player.UserInfo->FreeGem = 1200;
        player.UserInfo->PaidGem = 300;
        Rewards = {{ItemType::GachaTicket, 4020002, 12345},
                   {ItemType::Character, 101, 1},
                   {ItemType::Equipment, 305, 2}};
    }
    ~ItemWidgetsTest() override { EXPECT_EQ(Visitor.TakeErrors(), std::vector<std::string>{}); }

    template <class Manager> static Manager& Regist() {
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<Manager>());
        return *Core::LibraryManager::Instance().GetLibrary<Manager>();
    }
    template <class Widget> Widget& The() { return *Engine::Stage::Current().FindComponent<Widget>(); }
    std::string TextOf(const std::string& label) {
        const auto found = Visitor.Find(label);
        return found ? found->GetComponent<Engine::Label>()->Text() : "(hidden)";
    }

    std::vector<CommonItemModel> Rewards;
    Player Visitor{{.FirstScene = "ItemWidgets", .Scenes = VELMORA_SOURCE_DIR "/tests/features/item/scenes"}};
};

TEST_F(ItemWidgetsTest, TappingARewardShowsItsDetails) {
    std::vector<CommonItemModel> many;
    for (int i = 0; i < 4; ++i) many.insert(many.end(), Rewards.begin(), Rewards.end());
    auto& details = The<Gui::CommonItemDetailPopup>();
    The<Gui::ItemIconScrollView>().SetList(many, {}, [&](const auto& model) { details.Open(model); });
    The<Gui::RewardListItemHandler>().SetIcons(Rewards, [&](const auto& model) { details.Open(model); });
    Visitor.Wait(0.5f);
    Visitor.SavePicture("ItemGrid");
    EXPECT_EQ(TextOf("Grid/View/Content/2/2/Amount"), "x2");
    EXPECT_FALSE(Visitor.Find("Grid/View/Content/2/3"));
    EXPECT_EQ(TextOf("Row/1/Count"), "x1万");
    EXPECT_FALSE(Visitor.Find("Row/4"));

    for (const auto& [tile, name] : {std::pair("Grid/View/Content/0/1", "スカウト札"),
                                     {"Grid/View/Content/0/2", "島のミナト"},
                                     {"Row/3", "大剣"}}) {
        Visitor.Tap(tile);
        Visitor.Wait(0.5f);
        EXPECT_EQ(TextOf("ItemDetail/Window/Ribbon/Title"), name);
        if (std::string("Row/3") != tile) Visitor.SavePicture("ItemDetail");
        Visitor.Tap("ItemDetail/Window/Close");
        Visitor.WaitUntilGone("ItemDetail");
    }
}

TEST_F(ItemWidgetsTest, SpendingIsConfirmedOnce) {
    std::string told;
    auto& question = The<Gui::UseItemGlobalPopupView>();
    question.OpenPopup(
        nullptr, "蒼輝晶を5個消費して\nすぐに製造を完了できます", "所持蒼輝晶：1500個",
        [&] { told += "spent "; }, [&] { told += "details "; });
    Visitor.Wait(0.5f);
    Visitor.SavePicture("UseItem");
    Visitor.Tap("UseItem/Window/Details");
    Visitor.Tap("UseItem/Window/Ok");
    Visitor.WaitUntilGone("UseItem");
    question.OpenPopup(nullptr, "", "", {});
    Visitor.Wait(0.5f);
    EXPECT_FALSE(Visitor.Find("UseItem/Window/Details"));
    Visitor.Tap("UseItem/Window/Ok");
    Visitor.WaitUntilGone("UseItem");
    EXPECT_EQ(told, "details spent ");
}

TEST_F(ItemWidgetsTest, PaymentDetailsAskForConfirmationOnlyIfNeeded) {
    std::string told;
    auto& payment = The<Gui::TransactionConfirmPopup>();
    payment.OpenQuestRecoveryStamina(ItemType::Gem, {}, [&] { told += "closed "; });
    Visitor.Wait(0.5f);
    Visitor.SavePicture("Payment");
    EXPECT_EQ(Visitor.OverflowingTexts(), std::vector<std::string>{});
    EXPECT_FALSE(Visitor.Find("Payment/Canvas/Window/Yes"));
    EXPECT_EQ(TextOf("Window/Text/Owned"), "所持蒼輝晶： 1500（無償分： 1200 / 有償分： 300）");
    Visitor.Tap("Payment/Canvas/Window/Cancel");
    payment.OpenUpgradeBattlePass(ItemType::Gem, 1000000, "蒼輝晶", 900, "20270131235959",
                                  [&] { told += "bought "; });
    Visitor.Wait(0.5f);
    Visitor.SavePicture("PaymentQuestion");
    EXPECT_EQ(Visitor.OverflowingTexts(), std::vector<std::string>{});
    Visitor.Tap("Payment/Canvas/Window/Yes");
    EXPECT_EQ(told, "closed bought ");
    payment.OpenRecoveryCP(ItemType::Gold, 1); // currently never paid with silver
    EXPECT_NE(TextOf("Window/Text/Provision").find("所持している該当のアイテムによるお支払い"),
              std::string::npos);
}

} // namespace Play
