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
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "network/player/PlayerModel.h"
#include "network/player/UserInfoModel.h"
#include "tests/play/month/Pastimes.h"

namespace Play {

using namespace CoreManager;
using Gui::Barrack::GrowthCost;
using Hero = Regular::Hero;

namespace {

Character::CharacterManager& Characters() {
    return *Core::Library<Character::CharacterManager>();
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

bool AwakenSomebody(Regular& me) {
    for (const Hero& hero : Regular::Team())
        if (CanAwaken(*hero)) {
            me.Ask("覚醒", [&](auto done) { Characters().Awakening(hero->ObjectCd, done); });
            return true;
        }
    return false;
}

bool RaiseTheLowest(Regular& me) {
    Hero lowest;
    for (const Hero& hero : Regular::Team())
        if (hero->Level < hero->MaxLevel() && (!lowest || hero->Level < lowest->Level)) lowest = hero;
    if (!lowest || !GrowthCost::OfLevels(*lowest, 1).IsAffordable()) return false;
    me.Ask("鍛錬", [&](auto done) { Characters().Fortify(lowest->ObjectCd, 1, done); });
    return true;
}

void GiveCookies(Regular& me) {
    constexpr int Cookies = 4300000, OfAttribute = 10000;
    for (const Hero& hero : Regular::Team()) {
        const int cookie = Cookies + hero->MainMaster->Attribute * OfAttribute;
        if (hero->Loyalty < hero->MaxLoyalty() && Regular::CountOf(cookie) > 0)
            me.Ask("クッキー", [&](auto done) { Characters().UseItem(hero->ObjectCd, cookie, 1, done); });
    }
}

void ReadBooks(Regular& me) {
    constexpr int Books = 4200000, OfType = 10000;
    for (const Hero& hero : Regular::Team()) {
        const int book = Books + hero->MainMaster->BattleUnitType * OfType;
        for (const auto& skill : Characters().GetUserCharacterEquipSkills(*hero))
            if (const int count = Regular::CountOf(book); count > 0 && skill->Level < skill->MaxLevel())
                me.Ask("教本", [&](auto done) {
                    Characters().FortifySkill(hero->ObjectCd, skill->ObjectCd, book, std::min(count, 3),
                                              done);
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

// The best that nobody else wears.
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

// What would be better than something that the team wears, or fill a free place.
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
        if (wanted != worst.end() && piece.EquipmentRarity > wanted->second &&
            recipe->EquipmentRecipeMaster->MakeCost <= Regular::Purse().Gold &&
            (!best || piece.EquipmentRarity > best->EquipmentMainMaster->EquipmentRarity))
            best = recipe;
    }
    return best;
}

void SellWhatIsTooMuch(Regular& me) {
    constexpr size_t Room = 40;
    const auto& pieces = Regular::Belongings().UserEquipments;
    if (pieces.size() + Room < static_cast<size_t>(Regular::Purse().EquipmentMaxCount)) return;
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
    GiveCookies(me);
    ReadBooks(me);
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
    SellWhatIsTooMuch(me);
}

} // namespace Play
