#include "features/town/TownManager.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/quest/QuestManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "features/town/TownCollectGoldUtil.h"
#include "features/town/records/UserTownModel.h"
#include "framework/IntegerUtils.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/services/ApiCategory.h"
#include "player/MasterLinks.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

namespace CoreManager::Town {

using Core::ObjectUtils;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Town);

constexpr int32_t AttributeCount = 5, BattleTypeCount = 6; // both are numbered from 1

int32_t Sum(const std::vector<Engine::Ptr<UserFacilityModel>>& facilities,
            int32_t (UserFacilityModel::*value)() const) {
    double sum = 0; // can't overflow; Truncate clamps it
    for (const auto& facility : facilities) sum += ((*facility).*value)();
    return Core::IntegerUtils::Truncate(sum);
}

// Multiplies the amount by the number of levels above the first.
int32_t Bonus(int32_t amount, int32_t level) {
    return std::max(0, Core::IntegerUtils::Truncate(static_cast<double>(amount) * (level - 1.0)));
}

// The names come from tables and are used to fetch bundles, so they have to be checked.
bool IsAssetName(std::string_view name) {
    return !name.empty() && name.find("..") == std::string_view::npos &&
           std::ranges::all_of(name, [](char letter) {
               return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_' || letter == '-' ||
                      letter == '.';
           });
}

} // namespace

void TownManager::Initialize() {
    LoadMasterData(Service, TownMaster);
}
void TownManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void TownManager::GetUserTownData(Callback callback) {
    m_GetUserTownDataCallback = std::move(callback);
    const auto finish = [this] {
        // Removed before the call, which may ask for the town again with a new callback.
        const Callback latestCallback = std::exchange(m_GetUserTownDataCallback, {});
        if (latestCallback) latestCallback();
    };
    Request(
        Service, Core::Network::ApiFunction::GetUserData, {}, [finish](const Engine::Json&) { finish(); },
        finish);
}

void TownManager::Collect(const Codes& facilityCds, const Codes& townUnitCds,
                          std::function<void(const TownCollectResultModel&)> callback, Callback failure) {
    const auto readReply = [callback = std::move(callback)](const Engine::Json& reply) {
        callback({.AddTownLevel = ObjectUtils::GetInt(reply, "addTownLevel"),
                  .AddPopulation = ObjectUtils::GetInt(reply, "addPopulation"),
                  .AddPopulationLevel = ObjectUtils::GetInt(reply, "addPopulationLevel"),
                  .AddFacilities = CreateUserFacilities(reply["addFacilities"]),
                  .UpdateFacilities = CreateUserFacilities(reply["updateFacilities"])});
    };
    Request(Service, "collect", {{"facilityCds", facilityCds}, {"townUnitCds", townUnitCds}}, readReply,
            std::move(failure));
}

void TownManager::Proposal(const std::string& townUnitCd,
                           std::function<void(const TownProposalResultModel&)> callback, Callback failure) {
    const auto readReply = [callback = std::move(callback)](const Engine::Json& reply) {
        callback({.ActionType = static_cast<TownUnitActionType>(ObjectUtils::GetInt(reply, "actionType")),
                  .AddTownLevel = ObjectUtils::GetInt(reply, "addTownLevel")});
    };
    Request(Service, "proposal", {{"townUnitCd", townUnitCd}}, readReply, std::move(failure));
}

void TownManager::CollectGold(GoldCallback callback, Callback failure) {
    const auto readReply = [callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
        if (status != Status::Success) return callback(status, nullptr);
        const TownCollectGoldResultModel result{
            .CollectFacilityGold = ObjectUtils::GetInt(reply, "collectFacilityGold"),
            .CollectUserLevelBonusGold = ObjectUtils::GetInt(reply, "collectUserLevelBonusGold"),
            .CollectPopulationLevelBonusGold = ObjectUtils::GetInt(reply, "collectPopulationLevelBonusGold"),
            .AddGold = ObjectUtils::GetInt(reply, "addGold")};
        callback(status, &result);
    };
    // The callback also gets these errors, to explain them to the player.
    Request(Service, "collectGold", {}, LostConnectionOrOneOf({Status::NotYetReceivableCollectGold}),
            readReply, std::move(failure));
}

int32_t TownManager::GetProduceAmount() const {
    return Sum(Player().UserFacilities, &UserFacilityModel::CurrentProduceAmount);
}
int32_t TownManager::GetProduceStock() const {
    return Sum(Player().UserFacilities, &UserFacilityModel::CurrentProduceStock);
}
int32_t TownManager::GetCollectableGold() const {
    const auto& user = Player().UserInfo;
    if (!user) return 0;
    const int32_t gathered =
        TownCollectGoldUtil::GetCollectableGoldByFacility(GetProduceAmount(), user->LastTownCollectGoldDate);
    return std::clamp(gathered, 0, std::max(GetProduceStock(), 0));
}
int32_t TownManager::CollectGoldAmountPerPlayerLevel() const {
    const auto& user = Player().UserInfo;
    return user ? Bonus(user->CollectGoldAmountPerPlayerLevel(), user->Level) : 0;
}
int32_t TownManager::CollectGoldAmountPerPopulationLevel() const {
    const auto& user = Player().UserInfo;
    const auto& town = Player().UserTown;
    return user && town ? Bonus(user->CollectGoldAmountPerPopulationLevel(), town->PopulationLevel) : 0;
}

void TownManager::SetFacilityEffectMap(const PlayerModel::List<UserFacilityModel>& facilities) {
    FacilityEffectMap = SumEffects(facilities);
}

TownManager::EffectMap TownManager::SumEffects(const Facilities& facilities) {
    EffectMap effects;
    for (const auto& facility : facilities) {
        const bool raisesValues =
            facility->MainMaster &&
            facility->MainMaster->FacilityKind == static_cast<int32_t>(FacilityType::CharaParameterUp);
        if (!raisesValues) continue;
        for (const LevelStatusModel& status : facility->GetLevelStatusInfos())
            effects[status.effectType] += status.currentLevelEffect;
    }
    return effects;
}

double TownManager::GetFacilityEffect(Core::FacilityEffectType type) const {
    const auto found = FacilityEffectMap.find(type);
    return found == FacilityEffectMap.end() ? 0 : found->second;
}

// An effect's number encodes the value that it raises, and the attribute or battle type that it applies to:
// 10012 is the attack (2) of attribute 1, 10303 is the defence (3) of battle type 3.
double TownManager::GetBonus(const EffectMap& effects, Stat stat, int32_t attribute, int32_t unitType) {
    const auto effectOn = [&](int32_t group) {
        const int32_t effectType = 10000 + group + static_cast<int32_t>(stat);
        const auto found = effects.find(static_cast<Core::FacilityEffectType>(effectType));
        return found == effects.end() ? 0 : found->second;
    };
    const bool hasAttribute = attribute >= 1 && attribute <= AttributeCount;
    const bool hasBattleType = unitType >= 1 && unitType <= BattleTypeCount;
    return (hasAttribute ? effectOn(attribute * 10) : 0) + (hasBattleType ? effectOn(unitType * 100) : 0);
}

double TownManager::GetTownCharacterHpBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Hp, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterAttackBonusRate(int32_t attribute, int32_t unitType,
                                                    int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Attack, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterDefenseBonusRate(int32_t attribute, int32_t unitType,
                                                     int32_t divisor) const {
    return GetBonus(FacilityEffectMap, Stat::Defense, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterHpBonusRate(const Facilities& facilities, int32_t attribute,
                                                int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Hp, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterAttackBonusRate(const Facilities& facilities, int32_t attribute,
                                                    int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Attack, attribute, unitType) / divisor;
}
double TownManager::GetTownCharacterDefenseBonusRate(const Facilities& facilities, int32_t attribute,
                                                     int32_t unitType, int32_t divisor) {
    return GetBonus(SumEffects(facilities), Stat::Defense, attribute, unitType) / divisor;
}

int32_t TownManager::GetTownStaminaMaxBonus() const {
    return Core::IntegerUtils::Truncate(GetFacilityEffect(Core::FacilityEffectType::UP_USER_MAX_STAMINA));
}

int32_t TownManager::GetEquipmentCreateAvailableCount() const {
    return Core::IntegerUtils::Truncate(
        GetFacilityEffect(Core::FacilityEffectType::PARALLEL_CREATE_EQUIPMENT_COUNT));
}

int32_t TownManager::GetBlacksmithDevelopMaxAmount() const {
    const auto smithies = GetUserFacilityByType(FacilityType::Blacksmith);
    if (smithies.empty() || !smithies.front()->LevelStatusMaster) return 1;
    // One piece per level of the smithy, within the limits in the table
    const UserFacilityModel& smithy = *smithies.front();
    const int32_t least = smithy.LevelStatusMaster->values_min().front();
    const int32_t most = smithy.LevelStatusMaster->values_max().front();
    return std::clamp(smithy.Level, least, std::max(least, most));
}

int32_t TownManager::GetReduceEquipmentCreateGold(int32_t recipeId, int32_t requiredGold) const {
    int32_t unitType = 0;
    for (const auto& recipe : Player().UserEquipmentRecipes)
        if (recipe->MasterId == recipeId && recipe->EquipmentMainMaster)
            unitType = static_cast<int32_t>(recipe->EquipmentMainMaster->BattleUnitType);
    double reduction = 0;
    // Each battle type has its own effect: 1012 for the first one, 1022 for the second and so on.
    if (unitType >= 1 && unitType <= BattleTypeCount)
        reduction = GetFacilityEffect(static_cast<Core::FacilityEffectType>(1000 + 10 * unitType + 2));
    return std::max(Core::IntegerUtils::Truncate(requiredGold - std::trunc(reduction)), 0);
}

TownManager::PlayerModel::List<UserFacilityModel>
TownManager::GetUserFacilityByType(FacilityType type) const {
    PlayerModel::List<UserFacilityModel> found = Player().UserFacilities;
    std::erase_if(found, [type](const Engine::Ptr<UserFacilityModel>& facility) {
        return !facility->MainMaster || facility->MainMaster->FacilityKind != static_cast<int32_t>(type);
    });
    return found;
}

Engine::Ptr<UserFacilityModel> TownManager::GetUserFacility(int32_t facilityId) const {
    for (const auto& facility : Player().UserFacilities)
        if (facility->FacilityId == facilityId) return facility;
    return nullptr;
}

TownManager::PlayerModel::List<UserFacilityModel>
TownManager::CreateUserFacilities(const Engine::Json& facilities) {
    auto created = Core::JsonUtils::ParseJsonObjectToList<UserFacilityModel>(facilities);
    for (const auto& facility : created) Application::MasterLinks::Link(*facility);
    const auto unknown = std::erase_if(created, [](const auto& facility) { return !facility->MainMaster; });
    if (unknown > 0) Engine::Log::Warning("skipped a building that isn't in the master data");
    return created;
}

Engine::Ptr<const FacilityMasterModel> TownManager::GetFacilityMasterData(int32_t facilityId) const {
    return Core::FirstRow(TownMaster, &TownMasterModel::FacilityMasters,
                          [&](const auto& row) { return row.FacilityId == facilityId; });
}

Engine::Ptr<const TownPopulationMasterModel> TownManager::GetPopulationMasterByLevel(int32_t level) const {
    return Core::FirstRow(TownMaster, &TownMasterModel::TownPopulationMasters,
                          [&](const auto& row) { return row.PopulationRank == level; });
}

Engine::Ptr<const TownResourceMasterModel> TownManager::GetTownResourceData() const {
    const auto quests = Core::Library<Quest::QuestManager>();
    const auto isAvailable = [&](const TownResourceMasterModel& look) {
        if (look.RequireQuestId == 0) return true;
        const auto quest = quests->GetUserQuestData(look.RequireQuestId);
        return quest && quest->ClearCount > 0;
    };
    Engine::Ptr<const TownResourceMasterModel> latest;
    for (const auto& look : Core::AllRows(TownMaster, &TownMasterModel::TownResourceMasters, isAvailable))
        if (!latest || look->TownResourceId > latest->TownResourceId) latest = look;
    return latest;
}

std::string TownManager::GetFacilityAssetName(int32_t facilityId, bool isIcon) const {
    const auto facility = GetFacilityMasterData(facilityId);
    const auto look = GetTownResourceData();
    if (!facility || !look) return {};
    const bool isCastle = facility->FacilityKind == static_cast<int32_t>(FacilityType::BaseCastle);
    const std::string name =
        facility->ImageName + (isCastle ? look->OfficeResource : look->TownFacilityResource);
    if (!IsAssetName(name)) {
        Engine::Log::Warning("facility " + std::to_string(facilityId) + " has an invalid picture name");
        return {};
    }
    return isCastle && isIcon ? Engine::Format(Gui::AssetBundleNameConst::AssetName_BaseFacilityIcon, name)
                              : name;
}

} // namespace CoreManager::Town
