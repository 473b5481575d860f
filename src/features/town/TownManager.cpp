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

int32_t Sum(const std::vector<Engine::Ptr<UserFacilityModel>>& facilities,
            int32_t (UserFacilityModel::*value)() const) {
    double sum = 0;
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
    const auto tell = [this] {
        if (const Callback call = std::exchange(m_GetUserTownDataCallback, {})) call();
    };
    Request(
        Service, Core::Network::ApiFunction::GetUserData, {}, [tell](const Engine::Json&) { tell(); }, tell);
}

void TownManager::Collect(const Codes& facilityCds, const Codes& townUnitCds,
                          std::function<void(const TownCollectResultModel&)> callback, Callback failure) {
    const auto take = [callback = std::move(callback)](const Engine::Json& reply) {
        callback({.AddTownLevel = ObjectUtils::GetInt(reply, "addTownLevel"),
                  .AddPopulation = ObjectUtils::GetInt(reply, "addPopulation"),
                  .AddPopulationLevel = ObjectUtils::GetInt(reply, "addPopulationLevel"),
                  .AddFacilities = CreateUserFacilities(reply["addFacilities"]),
                  .UpdateFacilities = CreateUserFacilities(reply["updateFacilities"])});
    };
    Request(Service, "collect", {{"facilityCds", facilityCds}, {"townUnitCds", townUnitCds}}, take,
            std::move(failure));
}

void TownManager::Proposal(const std::string& townUnitCd,
                           std::function<void(const TownProposalResultModel&)> callback, Callback failure) {
    const auto take = [callback = std::move(callback)](const Engine::Json& reply) {
        callback({static_cast<TownUnitActionType>(ObjectUtils::GetInt(reply, "actionType")),
                  ObjectUtils::GetInt(reply, "addTownLevel")});
    };
    Request(Service, "proposal", {{"townUnitCd", townUnitCd}}, take, std::move(failure));
}

void TownManager::CollectGold(GoldCallback callback, Callback failure) {
    const auto answer = [callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
        if (status != Status::Success) return callback(status, nullptr);
        const TownCollectGoldResultModel result{
            .CollectFacilityGold = ObjectUtils::GetInt(reply, "collectFacilityGold"),
            .CollectUserLevelBonusGold = ObjectUtils::GetInt(reply, "collectUserLevelBonusGold"),
            .CollectPopulationLevelBonusGold = ObjectUtils::GetInt(reply, "collectPopulationLevelBonusGold"),
            .AddGold = ObjectUtils::GetInt(reply, "addGold")};
        callback(status, &result);
    };
    Request(Service, "collectGold", {}, LostConnectionOrOneOf({Status::NotYetReceivableCollectGold}), answer,
            std::move(failure));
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
    const auto& [user, town] = std::tie(Player().UserInfo, Player().UserTown);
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

// An effect's number encodes the value that it raises, and the attribute or battle type that it applies to.
double TownManager::GetBonus(const EffectMap& effects, Stat stat, int32_t attribute, int32_t unitType) {
    const auto look = [&](int32_t type) {
        const auto found =
            effects.find(static_cast<Core::FacilityEffectType>(10000 + type + static_cast<int32_t>(stat)));
        return found == effects.end() ? 0 : found->second;
    };
    return (attribute >= 1 && attribute <= 5 ? look(attribute * 10) : 0) +
           (unitType >= 1 && unitType <= 6 ? look(unitType * 100) : 0);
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
    const UserFacilityModel& smithy = *smithies.front();
    const int32_t least = smithy.LevelStatusMaster->values_min().front();
    return std::clamp(smithy.Level, least, std::max(least, smithy.LevelStatusMaster->values_max().front()));
}

int32_t TownManager::GetReduceEquipmentCreateGold(int32_t recipeId, int32_t requiredGold) const {
    int32_t unitType = 0;
    for (const auto& recipe : Player().UserEquipmentRecipes)
        if (recipe->MasterId == recipeId && recipe->EquipmentMainMaster)
            unitType = static_cast<int32_t>(recipe->EquipmentMainMaster->BattleUnitType);
    const bool isReduced = unitType >= 1 && unitType <= 6;
    const double reduction =
        isReduced ? GetFacilityEffect(static_cast<Core::FacilityEffectType>(1000 + 10 * unitType + 2)) : 0;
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
    Engine::Ptr<const TownResourceMasterModel> look;
    for (const auto& row : Core::AllRows(TownMaster, &TownMasterModel::TownResourceMasters)) {
        if (row->RequireQuestId != 0) {
            const auto quest = quests->GetUserQuestData(row->RequireQuestId);
            if (!quest || quest->ClearCount <= 0) continue;
        }
        if (!look || row->TownResourceId > look->TownResourceId) look = row;
    }
    return look;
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
