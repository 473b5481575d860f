#include "Places.h"
#include "engine/draw/Image.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "tests/play/BuiltBundles.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

using Core::Rarity;
using CoreManager::Character::CharacterMainMasterModel;
using Gui::CommonCharacterIconHandler;

class CharacterIconTest : public testing::Test {
protected:
    CharacterIconTest() {
        BuiltBundles::Use();
        Player.Wait(0.1f);
        Engine::SceneObject& services = Engine::SceneObject::Make("services");
        services.AddComponent<Gui::EventSystemUtils>();
        services.AddComponent<Core::Sound::SoundManager>();
    }
    ~CharacterIconTest() override { EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); }

    CommonCharacterIconHandler& Icon(const std::string& name) {
        return *Player.Find("CharacterIcons/" + name)->GetComponent<CommonCharacterIconHandler>();
    }
    static Engine::Ptr<CharacterMainMasterModel> Character(Rarity rarity, int32_t attribute = 1,
                                                           int32_t battleType = 1) {
        const auto character = Engine::MakePtr<CharacterMainMasterModel>();
        character->CharacterAssetname = 101;
        character->Rarity = rarity;
        character->Attribute = attribute;
        character->BattleUnitType = battleType;
        return character;
    }
    // Returns the visible parts of a tile, except the picture.
    static std::string Marks(const CommonCharacterIconHandler& icon) {
        std::string names;
        for (const Engine::SceneObject* mark : icon.Host().Children()) {
            const auto image = mark->GetComponent<Engine::Image>();
            if (!mark->IsActive() || mark->Name() == "Content" || (image && !image->IsEnabled())) continue;
            names += mark->Name();
            if (mark->Name() == "Stars")
                names += std::to_string(std::ranges::count_if(
                    mark->Children(), [](const auto* star) { return star->IsActive(); }));
            names += ' ';
        }
        return names;
    }

    Play::Player Player{
        {.FirstScene = "CharacterIcons", .Scenes = VELMORA_SOURCE_DIR "/tests/features/character/scenes"}};
};

TEST_F(CharacterIconTest, MarksMatchTheCharacter) {
    CommonCharacterIconHandler& icon = Icon("Plain");
    icon.SetCharacterInfo(Character(Rarity::R5));
    EXPECT_EQ(Marks(icon), "Base Frame Attribute Type Stars5 ");
    icon.SetCharacterInfo(Character(Rarity::NON, 9, 0));
    EXPECT_EQ(Marks(icon), "Base Stars0 ");
    icon.SetBlankFrame();
    EXPECT_EQ(Marks(icon), "Base Frame Stars0 ");
    std::string told;
    CoreManager::Equipment::EquipmentMainMasterModel equipment;
    equipment.EquipmentId = 305;
    icon.SetEquipmentInfo(equipment, [&](const std::string& name) { told += name; });
    EXPECT_EQ(told, "equipment_305");
    EXPECT_EQ(Marks(icon), "Stars0 ");
    EXPECT_TRUE(icon.Host().Find("Content/Picture")->GetComponent<Engine::Image>()->Sprite());
}

TEST_F(CharacterIconTest, ShowsOneMaskAtATimeWhichMayHideBoosts) {
    CommonCharacterIconHandler& icon = Icon("Plain");
    icon.SetCharacterInfo(Character(Rarity::R1));
    const std::string plain = Marks(icon);
    icon.SetMaskLeader(true);
    icon.SetMaskPtBoost(true);
    icon.SetMaskBattleFieldEffect(true);
    icon.SetMaskExpedition(true);
    EXPECT_EQ(Marks(icon), plain + "PointBoost FieldEffect Expedition ");
    icon.SetMaskLock(true);
    EXPECT_EQ(Marks(icon), plain + "Lock ");
    icon.SetMaskQuestDropBoost(true, 2);
    EXPECT_EQ(Marks(icon), plain + "QuestBoost ");
    icon.SetMaskQuestDropBoost(true, 0);
    EXPECT_EQ(Marks(icon), plain);
    icon.SetMaskDeckMember(false);
    EXPECT_EQ(Marks(icon), plain);
}

TEST_F(CharacterIconTest, MarksCharactersThatLackMaterials) {
    using Core::ItemType;
    Core::LibraryManager::Instance().Regist(Engine::MakePtr<CoreManager::User::UserManager>());
    auto& owned =
        Core::LibraryManager::Instance().GetLibrary<CoreManager::User::UserManager>()->GetPlayer().UserItems;
    const auto own = [&](int32_t id, ItemType kind, int32_t count) {
        const auto master = Engine::MakePtr<CoreManager::Item::ItemMainMasterModel>();
        master->ItemKind = kind;
        owned.push_back(Engine::MakePtr<CoreManager::Item::UserItemModel>(id, count, master));
    };
    own(7, ItemType::EvolveToFire, 3);
    own(8, ItemType::GachaTicket, 3);
    own(9, ItemType::EvolveToFire, 3);
    owned.back()->MainMaster = nullptr;
    const struct {
        int32_t Item, Needed;
        bool IsShort;
    } cases[] = {{0, 5, false}, {7, 3, false}, {7, 4, true}, {8, 1, true}, {9, 1, true}, {10, 1, true}};
    for (const auto& [item, needed, isShort] : cases) {
        const auto group = Engine::MakePtr<CoreManager::Character::CharacterAwakeningGroupMasterModel>();
        group->AwakeningItemId[7] = item;
        group->AwakeningItemCount[7] = needed;
        Icon("Shortage").SetCharacterInfoAwaking(Character(Rarity::R1), group);
        EXPECT_EQ(static_cast<bool>(Player.Find("CharacterIcons/Shortage/Shortage")), isShort)
            << item << " x" << needed;
    }
}

TEST_F(CharacterIconTest, TappingRunsTheLatestAction) {
    std::string taps;
    CommonCharacterIconHandler& icon = Icon("Plain");
    icon.SetCharacterInfo(Character(Rarity::R1), {}, [&] { taps += 'a'; });
    icon.SetCharacterInfo(Character(Rarity::R2));
    Player.Tap("CharacterIcons/Plain");
    icon.SetTapAction([&] { taps += 'b'; }, false);
    Player.Tap("CharacterIcons/Plain");
    icon.SetBlankFrame();
    Player.TapAt({});
    icon.Host().GetComponent<Engine::Button>()->Press();
    EXPECT_EQ(taps, "ab");
}

// Saves a picture of all variants, to be checked by eye.
TEST_F(CharacterIconTest, AllVariantsFitTheirBoxes) {
    const auto show = [this](const std::string& name, int32_t stars) -> CommonCharacterIconHandler& {
        CommonCharacterIconHandler& icon = Icon(name);
        const auto character = Character(static_cast<Rarity>(stars * 10), stars % 5 + 1, stars);
        character->CharacterAssetname = 100 + stars;
        icon.SetCharacterInfo(character);
        return icon;
    };
    show("Plain", 1);
    show("Leader", 2).SetMaskLeader(true);
    show("DeckMember", 3).SetMaskDeckMember(true);
    show("Yellow", 4).SetMaskDeckMemberYellow(true);
    show("Shortage", 5).SetMaskMaterialShortage(true);
    show("Lock", 6).SetMaskLock(true);
    show("Expedition", 1).SetMaskExpedition(true);
    show("Defeated", 2).SetMaskDefeatMember(true);
    show("Unselect", 3).SetMaskTapUnselect(true);
    show("Organize", 4).SetMaskTapOgnize(true);
    show("Choose", 5).SetMaskChoose(true);
    show("Selected", 6).SetMaskSelected(true);
    CommonCharacterIconHandler& boosted = show("Boosts", 5);
    boosted.SetMaskPtBoost(true);
    boosted.SetMaskBattleFieldEffect(true);
    boosted.SetMaskQuestDropBoost(true, 1);
    boosted.SetCommonBoostIcon("Raid/damagep_up");
    Icon("Blank").SetBlankFrame();
    CoreManager::Item::ItemMainMasterModel item;
    item.ItemId = 4020002;
    Icon("Item").SetItemInfo(item);
    CoreManager::Equipment::EquipmentMainMasterModel equipment;
    equipment.EquipmentId = 305;
    Icon("Equipment").SetEquipmentInfo(equipment);
    Icon("Amount").SetItemInfo(item);
    Icon("Amount").SetAmount(120);
    CommonCharacterIconHandler& fighter = show("Gauges", 3);
    fighter.SetHpGauge(0.6f, true);
    fighter.SetSkillGauge(0.3f, true);
    Player.Wait(0.5f);
    Player.SavePicture("CharacterIcons");
    EXPECT_EQ(Player.OverflowingTexts(), std::vector<std::string>{});
}

} // namespace Play
