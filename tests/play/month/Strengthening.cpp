#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/growth/GrowthCost.h"
#include "features/growth/SpecialSkills.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerModel.h"
#include "player/UserInfoModel.h"
#include "tests/play/month/Pastimes.h"

namespace Play {

using namespace CoreManager;
using Gui::Barrack::GrowthCost;
using Gui::Barrack::SpecialSkills;
using Hero = Regular::Hero;

namespace {

Character::CharacterManager& Characters() {
    return *Core::Library<Character::CharacterManager>();
}

// The team, then the others needed for battles of fifteen.
Regular::Heroes Fighters() {
    Regular::Heroes all = Regular::Team();
    for (const Hero& hero : Regular::Strongest(15))
        if (std::ranges::find(all, hero) == all.end()) all.push_back(hero);
    return all;
}

bool CanAwaken(const Character::UserCharacterModel& hero) {
    const auto& price = hero.AwakeningGroupMaster;
    if (!price || hero.AwakeningCount >= hero.MaxAwakeningCount() || hero.Level < hero.MaxLevel() ||
        !GrowthCost::OfAwakening(hero).IsAffordable())
        return false;
    for (size_t i = 0; i < price->AwakeningItemId.size(); ++i)
        if (const int item = price->AwakeningItemId[i];
            item > 0 && Regular::CountOf(item) < price->AwakeningItemCount[i])
            return false;
    return true;
}

// The team gets all stones and silver until it needs no more.
bool AwakenSomebody(Regular& me) {
    const auto isDone = [](const Hero& hero) { return hero->AwakeningCount >= hero->MaxAwakeningCount(); };
    for (const Hero& hero : std::ranges::all_of(Regular::Team(), isDone) ? Fighters() : Regular::Team())
        if (CanAwaken(*hero)) {
            me.Ask("覚醒", [&](auto done) { Characters().Awakening(hero->ObjectCd, done); });
            return true;
        }
    return false;
}

Hero LowestOf(const Regular::Heroes& heroes) {
    Hero lowest;
    for (const Hero& hero : heroes)
        if (hero->Level < hero->MaxLevel() && (!lowest || hero->Level < lowest->Level)) lowest = hero;
    return lowest;
}

bool RaiseTheLowest(Regular& me) {
    constexpr int Savings = 15000;
    Hero lowest = LowestOf(Regular::Team());
    if (!lowest && Regular::UserInfo().Gold > Savings) lowest = LowestOf(Fighters());
    if (!lowest || !GrowthCost::OfLevels(*lowest, 1).IsAffordable()) return false;
    me.Ask("鍛錬", [&](auto done) { Characters().Fortify(lowest->ObjectCd, 1, done); });
    return true;
}

// The player's items of that kind, as the character's pages offer them.
std::vector<Engine::Ptr<Item::UserItemModel>> ItemsOf(int kind) {
    auto items = Regular::Belongings().UserItems;
    std::erase_if(items, [&](const auto& item) {
        return item->Count < 1 || !item->MainMaster || static_cast<int>(item->MainMaster->ItemKind) != kind;
    });
    return items;
}

int NeededOf(const Item::UserItemModel& item, int missing) {
    const int worth = std::max(item.MainMaster->ItemValue, 1);
    return std::min(item.Count, (missing + worth - 1) / worth);
}

void GiveItems(Regular& me, const std::string& code) {
    constexpr int Loyalty = 430, LimitBreak = 800;
    const auto hero = [&] { return Characters().GetUserCharacter(code); };
    const int attribute = hero()->MainMaster->Attribute;
    for (const auto& item : ItemsOf(Loyalty + attribute))
        if (const int count = NeededOf(*item, hero()->MaxLoyalty() - hero()->Loyalty); count > 0)
            me.Ask("クッキー", [&](auto done) { Characters().UseItem(code, item->ItemId, count, done); });
    for (const auto& item : ItemsOf(LimitBreak + static_cast<int>(hero()->MainMaster->Rarity) + attribute))
        for (int left = item->Count; left > 0 && hero()->ExceedLimitCount < hero()->MaxExceedLimitCount();
             --left)
            me.Ask("限界突破", [&](auto done) { Characters().UseItem(code, item->ItemId, 1, done); });
}

void LearnSkills(Regular& me, const Hero& hero) {
    for (int place = 1; place <= hero->SkillReleaseCount(); ++place) {
        if (SpecialSkills::At(*hero, place)) continue;
        const auto offered = Regular::Belongings().GetEnableEquipSkillModels(*hero);
        if (offered.empty()) return;
        const auto& best =
            *std::ranges::max_element(offered, {}, [](const auto& one) { return one->Rarity; });
        me.Ask("スキルを覚える", [&](auto done) {
            Characters().EquipSkill(hero->ObjectCd, place, best->MasterId, best->Rarity, done);
        });
    }
}

void ReadBooks(Regular& me, const Hero& hero) {
    constexpr int Books = 420;
    for (int place = 1; place <= hero->SkillReleaseCount(); ++place)
        for (const auto& book : ItemsOf(Books + hero->MainMaster->BattleUnitType)) {
            const auto skill = SpecialSkills::At(*hero, place);
            const int count = skill ? NeededOf(*book, SpecialSkills::MaxExp(*skill) - skill->Exp) : 0;
            if (count > 0)
                me.Ask("教本", [&](auto done) {
                    Characters().FortifySkill(hero->ObjectCd, skill->ObjectCd, book->ItemId, count, done);
                });
        }
}

// Equipment

using Piece = Engine::Ptr<Equipment::UserEquipmentModel>;

size_t OpenPlacesOf(const Character::UserCharacterModel& hero) {
    size_t open = 0;
    for (int place = 0; place < hero.EquipFrameCount(); ++place)
        open += hero.GetEquipmentFrameReleaseLevel(place) <= hero.Level &&
                hero.GetEquipmentFrameReleaseAwakeningCount(place) <= hero.AwakeningCount;
    return open;
}

int WorthOf(const Piece& piece) {
    return piece->MainMaster->EquipmentRarity * 100 + piece->AwakeningCount;
}

// The best pieces that nobody else wears.
std::vector<Piece> OutfitFor(const Character::UserCharacterModel& hero) {
    std::vector<Piece> fitting = Regular::Belongings().UserEquipments;
    std::erase_if(fitting, [&](const Piece& piece) {
        return piece->MainMaster->BattleUnitType != hero.MainMaster->BattleUnitType ||
               (!piece->CharacterCd.empty() && piece->CharacterCd != hero.ObjectCd);
    });
    std::ranges::stable_sort(fitting, std::greater(), WorthOf);
    fitting.resize(std::min(fitting.size(), OpenPlacesOf(hero)));
    return fitting;
}

void Dress(Regular& me, const Character::UserCharacterModel& hero) {
    Regular::Codes codes;
    bool isNew = false;
    for (const Piece& piece : OutfitFor(hero)) {
        codes.push_back(piece->ObjectCd);
        isNew = isNew || piece->CharacterCd.empty();
    }
    if (isNew) me.Ask("装備", [&](auto done) { Characters().EquipEquipment(hero.ObjectCd, codes, done); });
}

// Returns the best recipe for replacing or strengthening a piece that the team wears, or filling an empty
// slot.
Equipment::EquipmentManager::Entry WhatToMake(const Equipment::EquipmentManager& smith) {
    std::map<int, int> worst; // by the battle type
    for (const Hero& hero : Regular::Team()) {
        const auto outfit = OutfitFor(*hero);
        const int worth =
            outfit.size() < OpenPlacesOf(*hero) ? 0 : outfit.back()->MainMaster->EquipmentRarity;
        const auto [known, isFirst] = worst.emplace(hero->MainMaster->BattleUnitType, worth);
        if (!isFirst) known->second = std::min(known->second, worth);
    }
    Equipment::EquipmentManager::Entry best;
    for (const auto& recipe : smith.GetUserRecipesCreatable(Regular::Belongings().UserItems)) {
        const auto& piece = *recipe->EquipmentMainMaster;
        const auto wanted = worst.find(piece.BattleUnitType);
        if (wanted != worst.end() && piece.EquipmentRarity >= wanted->second &&
            recipe->EquipmentRecipeMaster->MakeCost <= Regular::UserInfo().Gold &&
            (!best || piece.EquipmentRarity > best->EquipmentMainMaster->EquipmentRarity))
            best = recipe;
    }
    return best;
}

// Uses up a spare piece to strengthen one of the same kind that somebody wears.
void Enhance(Regular& me) {
    const auto isSpare = [](const Piece& piece) { return piece->CharacterCd.empty() && !piece->IsProtect; };
    for (const Piece& worn : Regular::Belongings().UserEquipments) {
        if (worn->CharacterCd.empty()) continue;
        for (const Piece& spare : Regular::Belongings().UserEquipments)
            if (isSpare(spare) && spare->MasterId == worn->MasterId &&
                worn->AwakeningCount + spare->AwakeningCount < worn->MainMaster->EnhanceLimit &&
                Equipment::EquipmentManager::GetEquipmentFortifyGold(*worn, spare->AwakeningCount + 1) <=
                    Regular::UserInfo().Gold)
                return me.Ask("装備を鍛える", [&](auto done) {
                    Core::Library<Equipment::EquipmentManager>()->Fortify(worn->ObjectCd, {spare->ObjectCd},
                                                                          done);
                });
    }
}

void SellSurplus(Regular& me) {
    constexpr size_t Room = 40;
    const auto& pieces = Regular::Belongings().UserEquipments;
    if (pieces.size() + Room < static_cast<size_t>(Regular::UserInfo().EquipmentMaxCount)) return;
    std::vector<Piece> spare = pieces;
    std::erase_if(spare, [](const Piece& piece) { return !piece->CharacterCd.empty() || piece->IsProtect; });
    std::ranges::stable_sort(spare, {}, WorthOf);
    Regular::Codes codes;
    for (const Piece& piece : spare)
        if (codes.size() < Room) codes.push_back(piece->ObjectCd);
    me.Ask("装備を売る", [&](auto done) { Core::Library<Equipment::EquipmentManager>()->Sale(codes, done); });
}

} // namespace

void Strengthen(Regular& me) {
    while (AwakenSomebody(me) || RaiseTheLowest(me)) {
    }
    for (const Hero& hero : Regular::Strongest(1000)) {
        GiveItems(me, hero->ObjectCd);
        LearnSkills(me, hero);
        ReadBooks(me, hero);
    }
}

void VisitSmith(Regular& me) {
    const auto town = Core::Library<Town::TownManager>();
    if (!town->GetUserFacilityByType(Town::FacilityType::Blacksmith).empty()) {
        auto& smith = *Core::Library<Equipment::EquipmentManager>();
        for (const auto& place : smith.GetUserCreatingEquipments())
            if (place->IsCreated())
                me.Ask("受け取る", [&](auto done) { smith.CreateComplete(place->ObjectCd(), done); });
        const auto places = static_cast<size_t>(town->GetBlacksmithDevelopMaxAmount());
        while (smith.GetUserCreatingEquipments().size() < places) {
            const auto recipe = WhatToMake(smith);
            if (!recipe) break;
            me.Ask("装備を作る", [&](auto done) { smith.Create(recipe->MasterId(), done); });
        }
    }
    for (const Hero& hero : Regular::Team()) Dress(me, *hero);
    Enhance(me);
    SellSurplus(me);
}

} // namespace Play
