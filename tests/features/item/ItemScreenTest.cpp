#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/item/screens/ItemView.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Core::ItemType;
using Gui::Item::ItemTabType;
using Gui::Item::ItemView;

namespace {

// Exchanges a spare special skill, and looks at the other tabs.
const TourStop items([](Tourist& tourist) {
    tourist.TapInSideMenu("アイテム");
    tourist.WaitFor("Tips/Canvas/Viewer/Window/Close"); // on the first visit
    tourist.Wait(1);
    tourist.Look("ItemTips");
    tourist.Tap("Tips/Canvas/Viewer/Window/Close");
    tourist.WaitUntilGone("Tips/Canvas/Viewer/Window");
    tourist.Wait(1);
    tourist.Look("Item");
    tourist.Tap("Content/0/Card");
    tourist.Wait(0.5f);
    tourist.Tap("Frame/Count/Plus");
    tourist.Wait(0.2f);
    tourist.Look("ItemExchange");
    tourist.Tap("Frame/Exchange");
    tourist.WaitFor("Buttons/Yes");
    tourist.Wait(0.5f);
    tourist.Look("ItemExchangeConfirm");
    tourist.Tap("Buttons/Yes");
    tourist.WaitFor("アイテムを交換しました");
    tourist.Tap("Buttons/Yes");
    tourist.Wait(0.5f);
    for (const auto& [tab, name] : {std::pair("アイテム", "ItemItems"), {"素材", "ItemMaterials"}}) {
        tourist.Tap(tab);
        tourist.Wait(1);
        tourist.Look(name);
    }
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

class ItemScreenTest : public testing::Test {
protected:
    ItemScreenTest() { Visitor.ComeHome(); }

    static CoreManager::User::PlayerModel& Owner() {
        return Core::LibraryManager::Instance().GetLibrary<CoreManager::User::UserManager>()->GetPlayer();
    }
    std::string TextOf(const std::string& label) {
        return Visitor.Find(label)->GetComponent<Engine::Label>()->Text();
    }

    LocalServer Server;
    Tourist Visitor{Server, Engine::Window::Formats[0]};
};

TEST_F(ItemScreenTest, TabsListOnlyUsableItems) {
    auto& owned = Owner().UserItems;
    owned.clear();
    const auto own = [&](int32_t id, int kind, int32_t count = 1, const char* until = "") {
        const auto master = Engine::MakePtr<CoreManager::Item::ItemMainMasterModel>();
        master->ItemKind = static_cast<ItemType>(kind);
        master->ToDate = until;
        owned.push_back(Engine::MakePtr<CoreManager::Item::UserItemModel>(id, count, master));
    };
    own(30, 459);
    own(5, 512);
    own(6, 460);
    own(4, 511);
    own(1, 402, 0);
    own(2, 251);
    own(3, 402, 1, "20200101000000");
    own(8, 402, 1, "2026122312"); // an invalid date: counts as expired, without affecting other items
    own(9, 402);
    owned.back()->MainMaster = nullptr;
    const auto ids = [](ItemTabType tab) {
        std::string text;
        for (const auto& item : ItemView::Items(tab)) text += std::to_string(item->ItemId) + ' ';
        return text;
    };
    EXPECT_EQ(ids(ItemTabType::Item), "5 30 ");
    EXPECT_EQ(ids(ItemTabType::Material), "4 6 ");
}

TEST_F(ItemScreenTest, ExchangesAllCopiesOfASpareSkill) {
    const auto first = ItemView::EquipSkills().front();
    const int32_t had = first->Count, skill = first->MasterId;
    Visitor.TapInSideMenu("アイテム");
    Visitor.Tap("Tips/Canvas/Viewer/Window/Close");
    Visitor.Tap("Content/0/Card");
    Visitor.Wait(0.5f);
    EXPECT_EQ(TextOf("Count/Number"), "0 / " + std::to_string(had));
    EXPECT_FALSE(Visitor.Find("Frame/Exchange")->GetComponent<Engine::Button>()->IsInteractable());
    for (int32_t count = 0; count < had; ++count) Visitor.Tap("Frame/Count/Plus");
    EXPECT_FALSE(Visitor.Find("Frame/Count/Plus")->GetComponent<Engine::Button>()->IsInteractable());
    const size_t presents = Owner().UserPresents.size();
    Visitor.Tap("Frame/Exchange");
    Visitor.Tap("Buttons/Yes");
    Visitor.WaitFor("アイテムを交換しました");
    Visitor.Tap("Buttons/Yes");
    Visitor.Wait(1);
    EXPECT_NE(ItemView::EquipSkills().front()->MasterId, skill);
    EXPECT_EQ(Owner().UserPresents.size(), presents + 1);
    EXPECT_EQ(Visitor.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
