#include "player/MasterLinks.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/skill/SkillManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/LibraryManager.h"
#include "records/MasterRows.h"
#include "records/RowIndex.h"

namespace CoreManager::Application {

using Core::RowIndex;
using Engine::Ptr;

namespace {

// Makes one key of two numbers. This function is the same for all tables.
constexpr auto Key = &RowIndex<Town::FacilityMasterModel>::Key;

template <class Tables, class Bundle> struct IndexedBundle {
    Ptr<const Bundle> Source;
    Tables Indices;
};

// Returns the indices of a bundle, after rebuilding them if the bundle has been replaced.
template <class Tables, class Bundle> const Tables& TablesOf(const Ptr<const Bundle>& bundle) {
    static Engine::ProgramWide<IndexedBundle<Tables, Bundle>> s_indexed;
    IndexedBundle<Tables, Bundle>& indexed = s_indexed.Get();
    if (indexed.Source != bundle) indexed = {bundle, bundle ? Tables(bundle) : Tables()};
    return indexed.Indices;
}

struct CharacterTables {
    RowIndex<Character::CharacterMainMasterModel> Mains;
    RowIndex<Character::CharacterBaseValueMasterModel> BaseValues;
    RowIndex<Character::CharacterExpTypeGroupMasterModel> Levels;
    RowIndex<Character::CharacterAwakeningLimitTypeMasterModel> AwakeningLimits;
    RowIndex<Character::CharacterAwakeningGroupMasterModel> Awakenings;
    RowIndex<Character::CharacterExceedLimitTypeMasterModel> ExceedLimits;
    RowIndex<Character::CharacterEquipmentExpGroupMasterModel> EquipmentExpGroups, EquipmentExpRarities;

    CharacterTables() = default;
    explicit CharacterTables(const Ptr<const Character::CharacterMasterModel>& bundle)
        : Mains(bundle, bundle->CharacterMainMasters, [](const auto& row) { return row.CharacterId; }),
          BaseValues(bundle, bundle->CharacterBaseValueMasters,
                     [](const auto& row) { return static_cast<int32_t>(row.Rarity); }),
          Levels(bundle, bundle->CharacterExpTypeGroupMasters,
                 [](const auto& row) { return Key(row.ExpTypeGroupId, row.Level); }),
          AwakeningLimits(bundle, bundle->CharacterAwakeningLimitTypeMasters,
                          [](const auto& row) { return row.AwakeningLimitType; }),
          Awakenings(bundle, bundle->CharacterAwakeningGroupMasters,
                     [](const auto& row) { return Key(row.AwakeningGroupId, row.AwakeningCount); }),
          ExceedLimits(bundle, bundle->CharacterExceedLimitTypeMasters,
                       [](const auto& row) { return row.ExceedLimitType; }),
          EquipmentExpGroups(bundle, bundle->CharacterEquipmentExpGroupMasters,
                             [](const auto& row) { return row.EquipmentMasterExpGroupId; }),
          EquipmentExpRarities(bundle, bundle->CharacterEquipmentExpGroupMasters,
                               [](const auto& row) { return row.MasterExpTypeId; }) {}

    // Returns the row with the cost of the next awakening, or null after the last one.
    Ptr<const Character::CharacterAwakeningGroupMasterModel>
    GetCharacterAwakeningGroupMaster(const Character::UserCharacterModel& character) const {
        const auto& limit = character.AwakeningLimitTypeMaster;
        if (!limit || character.AwakeningCount >= limit->AwakeningLimitCount) return nullptr;
        return Awakenings.First(Key(character.MainMaster->AwakeningGroupId, character.AwakeningCount + 1));
    }
};

struct SkillTables {
    RowIndex<Skill::CharacterSkillMainMasterModel> Normal;
    RowIndex<Skill::CharacterSkillAbilityMasterModel> NormalAbilities;
    RowIndex<Skill::CharacterExSkillMainMasterModel> Ex;
    RowIndex<Skill::CharacterExSkillAbilityMasterModel> ExAbilities;
    RowIndex<Skill::CharacterAwakeningSkillMainMasterModel> Awakening;
    RowIndex<Skill::CharacterAwakeningSkillAbilityMasterModel> AwakeningAbilities;
    RowIndex<Skill::CharacterSpSkillMainMasterModel> Special;
    RowIndex<Skill::CharacterSpSkillAbilityMasterModel> SpecialAbilities;
    RowIndex<Skill::CharacterSpSkillExpBaseValueMasterModel> SpecialExpValues;
    RowIndex<Skill::CharacterSpSkillExpTypeGroupMasterModel> SpecialLevels;

    SkillTables() = default;
    explicit SkillTables(const Ptr<const Skill::SkillMasterModel>& bundle)
        : Normal(bundle, bundle->CharacterSkillMainMasters, [](const auto& row) { return row.SkillId; }),
          NormalAbilities(bundle, bundle->CharacterSkillAbilityMasters, IdOf),
          Ex(bundle, bundle->CharacterExSkillMainMasters,
             [](const auto& row) { return Key(row.ExSkillGroupId, row.ExSkillLv); }),
          ExAbilities(bundle, bundle->CharacterExSkillAbilityMasters, IdOf),
          Awakening(bundle, bundle->CharacterAwakeningSkillMainMasters,
                    [](const auto& row) { return Key(row.AwakeningSkillGroupId, row.AwakeningSkillLv); }),
          AwakeningAbilities(bundle, bundle->CharacterAwakeningSkillAbilityMasters, IdOf),
          Special(bundle, bundle->CharacterSpSkillMainMasters,
                  [](const auto& row) { return row.SpecialSkillId; }),
          SpecialAbilities(bundle, bundle->CharacterSpSkillAbilityMasters, IdOf),
          SpecialExpValues(bundle, bundle->CharacterSpSkillExpBaseValueMasters,
                           [](const auto& row) { return row.Rarity; }),
          SpecialLevels(bundle, bundle->CharacterSpSkillExpTypeGroupMasters, [](const auto& row) {
              return Key(row.SpecialSkillExpTypeGroupId, row.SpecialSkillLv);
          }) {}

private:
    static int32_t IdOf(const Skill::SkillAbilityModel& ability) { return ability.Id; }
};

struct EquipmentTables {
    RowIndex<Equipment::EquipmentMainMasterModel> Mains;
    RowIndex<Equipment::EquipmentBaseValueMasterModel> BaseValues;
    RowIndex<Equipment::EquipmentRecipeMasterModel> Recipes;

    EquipmentTables() = default;
    explicit EquipmentTables(const Ptr<const Equipment::EquipmentMasterModel>& bundle)
        : Mains(bundle, bundle->EquipmentMainMasters, [](const auto& row) { return row.EquipmentId; }),
          BaseValues(bundle, bundle->EquipmentBaseValueMasters,
                     [](const auto& row) { return row.EquipmentRarity; }),
          Recipes(bundle, bundle->EquipmentRecipeMasters, [](const auto& row) { return row.RecipeId; }) {}
};

struct TownTables {
    RowIndex<Town::FacilityMasterModel> Facilities;
    RowIndex<Town::FacilityLevelStatusMasterModel> Statuses;
    RowIndex<Town::FacilityLevelConstantMasterModel> Effects;
    RowIndex<Town::FacilityLevelProduceMasterModel> Produces;

    TownTables() = default;
    explicit TownTables(const Ptr<const Town::TownMasterModel>& bundle)
        : Facilities(bundle, bundle->FacilityMasters, [](const auto& row) { return row.FacilityId; }),
          Statuses(bundle, bundle->FacilityLevelStatusMasters,
                   [](const auto& row) { return row.LevelEffectType; }),
          Effects(bundle, bundle->FacilityLevelConstantMasters,
                  [](const auto& row) { return static_cast<int32_t>(row.EffectType); }),
          Produces(bundle, bundle->FacilityLevelProduceMasters,
                   [](const auto& row) { return row.LevelEffectType; }) {}
};

const CharacterTables& Characters() {
    return TablesOf<CharacterTables>(Core::Library<Character::CharacterManager>()->CharacterMaster);
}
const SkillTables& Skills() {
    return TablesOf<SkillTables>(Core::Library<Skill::SkillManager>()->SkillMaster);
}
const EquipmentTables& Equipments() {
    return TablesOf<EquipmentTables>(Core::Library<Equipment::EquipmentManager>()->EquipmentMaster);
}
const TownTables& Facilities() {
    return TablesOf<TownTables>(Core::Library<Town::TownManager>()->TownMaster);
}

} // namespace

void MasterLinks::Link(Character::UserCharacterModel& character) {
    const CharacterTables& tables = Characters();
    const SkillTables& skills = Skills();
    character.MainMaster = tables.Mains.First(character.MasterId);

    // All other links need ids from the main row. If there is none, they become null, too.
    const bool isKnown = static_cast<bool>(character.MainMaster);
    const Character::CharacterMainMasterModel emptyRow{};
    const Character::CharacterMainMasterModel& main = isKnown ? *character.MainMaster : emptyRow;
    const auto find = [isKnown](const auto& index, int64_t key) {
        return isKnown ? index.First(key) : nullptr;
    };

    character.MaterialMaster = find(tables.BaseValues, static_cast<int32_t>(main.Rarity));
    character.ExpMaster = find(tables.Levels, Key(main.ExpTypeGroupId, character.Level));
    character.AwakeningLimitTypeMaster = find(tables.AwakeningLimits, main.AwakeningLimitType);
    character.AwakeningGroupMaster = tables.GetCharacterAwakeningGroupMaster(character);
    character.ExceedLimitTypeMaster = find(tables.ExceedLimits, main.ExceedLimitType);
    character.EquipmentExpGroupMasters.clear();
    if (isKnown)
        character.EquipmentExpGroupMasters = tables.EquipmentExpGroups.All(main.EquipmentMasterExpGroupId);

    // ExSkillLevel and AwakeningSkillLevel read the rows linked above.
    character.SkillMainMaster = find(skills.Normal, main.SkillId);
    character.ExSkillMainMaster = find(skills.Ex, Key(main.ExSkillGroupId, character.ExSkillLevel()));
    character.AwakeningSkillMainMaster =
        find(skills.Awakening, Key(main.AwakeningSkillGroupId, character.AwakeningSkillLevel()));

    character.SkillAbilityMasters.clear();
    character.ExSkillAbilityMasters.clear();
    character.AwakeningSkillAbilityMasters.clear();
    if (const auto& skill = character.SkillMainMaster)
        character.SkillAbilityMasters = skills.NormalAbilities.AllOfAny(skill->SkillAbility);
    if (const auto& skill = character.ExSkillMainMaster)
        character.ExSkillAbilityMasters = skills.ExAbilities.AllOfAny(skill->ExSkillAbility);
    if (const auto& skill = character.AwakeningSkillMainMaster)
        character.AwakeningSkillAbilityMasters =
            skills.AwakeningAbilities.AllOfAny(skill->AwakeningSkillAbility);
}

void MasterLinks::Link(Character::UserEquipSkillModel& equipSkill) {
    const SkillTables& skills = Skills();
    equipSkill.MainMaster = skills.Special.First(equipSkill.MasterId);
    equipSkill.ExpBaseValueMaster = skills.SpecialExpValues.First(equipSkill.Rarity);
    equipSkill.ExpMaster = nullptr;
    equipSkill.AbilityMasters.clear();
    if (!equipSkill.MainMaster) return;
    equipSkill.ExpMaster =
        skills.SpecialLevels.First(Key(equipSkill.MainMaster->SpecialSkillExpTypeGroupId, equipSkill.Level));
    equipSkill.AbilityMasters = skills.SpecialAbilities.AllOfAny(equipSkill.MainMaster->SpecialSkillAbility);
}

void MasterLinks::Link(Character::UserProficiencyModel& proficiency) {
    proficiency.EquipmentMainMaster = Equipments().Mains.First(proficiency.EquipmentId);
    // Depends only on the equipment's rarity, not on the character.
    proficiency.CharacterEquipmentExpGroupMaster =
        proficiency.EquipmentMainMaster
            ? Characters().EquipmentExpRarities.First(proficiency.EquipmentMainMaster->EquipmentRarity)
            : nullptr;
}

void MasterLinks::Link(Equipment::UserEquipmentModel& equipment) {
    equipment.MainMaster = Equipments().Mains.First(equipment.MasterId);
    equipment.MaterialMaster =
        equipment.MainMaster ? Equipments().BaseValues.First(equipment.MainMaster->EquipmentRarity) : nullptr;
}

void MasterLinks::Link(Equipment::UserEquipmentRecipeModel& recipe) {
    recipe.EquipmentRecipeMaster = Equipments().Recipes.First(recipe.MasterId);
    recipe.EquipmentMainMaster = recipe.EquipmentRecipeMaster
                                     ? Equipments().Mains.First(recipe.EquipmentRecipeMaster->EquipmentId)
                                     : nullptr;
}

void MasterLinks::Link(Town::UserTownModel& town) {
    const Ptr<const Town::TownMasterModel>& master = Core::Library<Town::TownManager>()->TownMaster;
    town.TownMainMaster = Core::FirstRow(master, &Town::TownMasterModel::TownMainMasters,
                                         [&](const auto& row) { return row.TownRank == town.TownLevel; });
    town.TownPopulationMaster =
        Core::FirstRow(master, &Town::TownMasterModel::TownPopulationMasters,
                       [&](const auto& row) { return row.PopulationRank == town.PopulationLevel; });
}

void MasterLinks::Link(Town::UserFacilityModel& facility) {
    const TownTables& tables = Facilities();
    facility.MainMaster = tables.Facilities.First(facility.FacilityId);
    facility.LevelStatusMaster = nullptr;
    facility.LevelProduceMaster = nullptr;
    if (!facility.MainMaster) return;
    facility.LevelStatusMaster = tables.Statuses.First(facility.MainMaster->LevelEffectType);
    facility.LevelProduceMaster = tables.Produces.First(facility.MainMaster->LevelEffectType);
    if (facility.LevelStatusMaster && !facility.LevelStatusMaster->IsReadable()) {
        Engine::Log::Warning("the effects of " + facility.MainMaster->Name +
                             " can't be read and are ignored");
        facility.LevelStatusMaster = nullptr;
    }
    if (facility.LevelStatusMaster) // otherwise these rows are never read
        facility.LevelStatusConstantMasters = tables.Effects.AllOfAny(facility.LevelStatusMaster->types());
}

} // namespace CoreManager::Application
