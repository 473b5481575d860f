#include "engine/ProgramWide.h"
#include "features/character/CharaSortType.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/RestrictionUtils.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <gtest/gtest.h>

namespace CoreManager::Character {
namespace {

using Core::AttributeType;
using Core::BattleActionType;
using Core::CharacterStatus;
using PlayerBattle::RestrictionUtils;
using CharacterList = CharacterManager::CharacterList;

class CharacterListsTest : public testing::Test {
protected:
    CharacterListsTest() {
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<Town::TownManager>());
        Core::LibraryManager::Instance().Regist(Users);
    }
    ~CharacterListsTest() override { Engine::EndProgram(); }

    // Makes a character whose code is its name. Its total power depends only on the attack.
    static Engine::Ptr<UserCharacterModel> Make(const std::string& name, int32_t masterId,
                                                BattleActionType type, int32_t attack = 0,
                                                AttributeType attribute = AttributeType::Fire) {
        auto main = Engine::MakePtr<CharacterMainMasterModel>();
        main->Rarity = static_cast<Core::Rarity>(masterId % 7 * 10);
        main->Attribute = static_cast<int32_t>(attribute);
        main->BattleUnitType = static_cast<int32_t>(type);
        main->MinAtk = attack;
        main->MinHp = 10000 - attack;
        auto character = Engine::MakePtr<UserCharacterModel>();
        character->ObjectCd = name;
        character->MasterId = masterId;
        character->Level = 1;
        character->MainMaster = main;
        return character;
    }

    static std::string Names(const CharacterList& characters) {
        std::string names;
        for (const auto& character : characters) names += character->ObjectCd;
        return names;
    }

    Engine::Ptr<User::UserManager> Users = Engine::MakePtr<User::UserManager>();
    CharacterManager Characters;
};

TEST_F(CharacterListsTest, EqualCharactersAreSortedByMasterId) {
    CharacterList list{Make("a", 7, BattleActionType::Body, 30), Make("b", 3, BattleActionType::Body, 10),
                       Make("c", 5, BattleActionType::Body, 20), Make("d", 3, BattleActionType::Body, 20)};
    list[0]->RegisterDate = "20240102000000";
    list[1]->RegisterDate = list[2]->RegisterDate = list[3]->RegisterDate = "20240101000000";
    const auto mastered = [](const char* name) {
        auto proficiency = Engine::MakePtr<UserProficiencyModel>();
        proficiency->CharacterCd = name;
        proficiency->IsMastered = 1;
        return proficiency;
    };
    const CharacterManager::ProficiencyList arts{mastered("c"), mastered("c"), mastered("b")};
    struct Case {
        int32_t Key;
        bool IsDescending;
        const char* Order;
    };
    for (const Case& c : std::vector<Case>{{0, false, "bdca"},
                                           {0, true, "abdc"},
                                           {1, true, "bdca"},  // all of the same level
                                           {3, false, "adcb"}, // HP
                                           {4, true, "adcb"},  // attack
                                           {7, true, "cbda"},
                                           {10, true, "abcd"}}) // no such key: the order stays
        EXPECT_EQ(Names(Characters.GetSortCharacterListCommon(list, arts, {c.Key, c.IsDescending})), c.Order)
            << c.Key;
    EXPECT_EQ(CharaSortTypeExtention::ToStringArray().at(7), "アーツ");
    EXPECT_THROW(CharaSortTypeExtention::ToStringFromEnum(static_cast<CharaSortType>(10)),
                 std::invalid_argument);
}

TEST_F(CharacterListsTest, FilterLeavesOutDisabledKinds) {
    const CharacterList list{Make("a", 1, BattleActionType::Body), Make("b", 2, BattleActionType::Mental),
                             Make("c", 3, BattleActionType::Body, 0, AttributeType::Wood),
                             Make("d", 4, BattleActionType::None, 0, AttributeType::All)};
    EXPECT_EQ(Names(Characters.GetFilteredCharacterList(list, {})), "abcd");
    EXPECT_EQ(Names(Characters.GetFilteredCharacterList(list, {.Grass = false, .Mind = false})), "ad");
    EXPECT_EQ(Names(Characters.GetFilteredCharacterList(
                  list, {.Fire = false, .Grass = false, .Water = false, .Dark = false, .Light = false})),
              "d"); // the filter has no switch for its attribute
}

TEST_F(CharacterListsTest, RecommendedDeckCoversDifferentBattleTypes) {
    CharacterList list{
        Make("K", 6, BattleActionType::Knowledge, 400), Make("T", 6, BattleActionType::Technique, 700),
        Make("B", 6, BattleActionType::Body, 500),      Make("S", 6, BattleActionType::Speed, 900),
        Make("M", 6, BattleActionType::Mental, 600),    Make("P", 6, BattleActionType::Strength, 800)};
    const auto recommend = [&](AttributeType attribute, CharacterStatus status, bool isQuest) {
        return Names(Characters.GetReccomendDeck(list, attribute, status, isQuest));
    };
    EXPECT_EQ(recommend(AttributeType::All, CharacterStatus::General, true), "BSPMK");
    EXPECT_EQ(recommend(AttributeType::Water, CharacterStatus::General, true), "");

    // Of one battle type, the strongest is chosen, and the first among equals.
    list.push_back(Make("b", 6, BattleActionType::Body, 501));
    list.push_back(Make("x", 6, BattleActionType::Body, 501));
    EXPECT_EQ(recommend(AttributeType::All, CharacterStatus::Attack, true), "bxSPK");
    EXPECT_EQ(recommend(AttributeType::All, CharacterStatus::Hp, true), "BbSPK");

    // Characters on an expedition can't fight in quests, but they can against other players.
    auto expedition = Engine::MakePtr<Expedition::UserExpeditionModel>();
    expedition->DeckCharacterCds = {"b", "S"};
    Users->GetPlayer().UserExpeditions = {expedition};
    EXPECT_EQ(recommend(AttributeType::All, CharacterStatus::Attack, true), "xBPMK");
    EXPECT_EQ(recommend(AttributeType::All, CharacterStatus::Attack, false), "bxSPK");

    list = {Make("alone", 6, BattleActionType::Mental, 1)};
    EXPECT_EQ(recommend(AttributeType::Fire, CharacterStatus::Defense, false), "alone");
}

TEST_F(CharacterListsTest, EventsAdmitOnlySomeCharacters) {
    const CharacterList list{Make("a", 3, BattleActionType::Body),
                             Make("b", 4, BattleActionType::Knowledge, 0, AttributeType::Water),
                             Make("c", 5, BattleActionType::Speed, 0, AttributeType::Dark)};
    struct Case {
        int32_t Kind;
        const char *Detail, *Left;
    };
    for (const Case& c : std::vector<Case>{{1, "40,50,60", "bc"},
                                           {2, " 1 ", "a"},
                                           {2, "9", ""},
                                           {3, "1,+6", "ab"},
                                           {0, "1", "abc"},
                                           {1, "", "abc"},
                                           {1, "40,", "abc"},
                                           {1, "40;50", "abc"}})
        EXPECT_EQ(Names(RestrictionUtils::Restrict(list, c.Kind, c.Detail)), c.Left) << c.Detail;

    const auto arena = Engine::MakePtr<PlayerBattle::PlayerBattleManager>();
    Core::LibraryManager::Instance().Regist(arena);
    EXPECT_EQ(RestrictionUtils::RestrictionPvp(list).size(), list.size());
    const auto event = Engine::MakePtr<PlayerBattle::PlayerBattleDataModel>();
    event->PlayerBattleSetting = Engine::MakePtr<PlayerBattle::PlayerBattleSettingModel>();
    event->PlayerBattleSetting->PlayerBattleType = PlayerBattle::PlayerBattleType::LIMITED_EVENT;
    event->PlayerBattleSetting->Restrictions = {{{1, "40"}, {2, "1"}}};
    arena->playerBattleList = {event};
    EXPECT_EQ(Names(RestrictionUtils::RestrictionPvp(list)),
              Names(RestrictionUtils::Restrict(RestrictionUtils::Restrict(list, 1, "40"), 2, "1")));
}

} // namespace
} // namespace CoreManager::Character
