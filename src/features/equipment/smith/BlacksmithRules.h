#pragma once

#include "engine/Ptr.h"
#include "player/PlayerModel.h"

#include <string>
#include <vector>

namespace CoreManager::Equipment {
class EquipmentManager;
struct EquipmentMainMasterModel;
struct EquipmentRecipeMasterModel;
struct UserCreateEquipmentDataModel;
} // namespace CoreManager::Equipment
namespace Gui {
struct FilterTypeModel;
struct SortTypeModel;
} // namespace Gui

namespace Gui::Blacksmith {

// What the blacksmith's pages list, and what he asks for. Prices are those of today, with what the town and
// campaigns take off.
struct BlacksmithRules {
    using PlayerModel = CoreManager::User::PlayerModel;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserEquipments = std::vector<UserEquipment>;
    using CreateEntry = Engine::Ptr<CoreManager::Equipment::UserCreateEquipmentDataModel>;
    using CreateEntries = std::vector<CreateEntry>;
    using MainMaster = CoreManager::Equipment::EquipmentMainMasterModel;

    static const PlayerModel& GetPlayerModelData();
    static CoreManager::Equipment::EquipmentManager& Equipments();

    // What is being made, then what could be.
    static CreateEntries GetFilterSortCreatingEquip(const FilterTypeModel& filter, const SortTypeModel& sort);
    static UserEquipments GetFilterSortEquip(const FilterTypeModel& filter, const SortTypeModel& sort);

    static UserEquipment GetUserEquipmentModel(const std::string& equipmentCd); // missing when it is gone
    static int32_t GetUserItemCount(int32_t itemId);
    static int32_t GetUserEquipmentCount(int32_t equipmentId);
    static int32_t GetWornEquipmentCount(int32_t equipmentId);
    static bool HasMaterials(const CreateEntry& recipe);

    static int32_t GetDevelopmentMaxAmount(); // pieces that are made at a time
    static int32_t GetDevelopmentMakeCost(const CreateEntry& recipe, bool isWithoutCampaign = false);
    static int32_t GetEquipmentCreateTime(int32_t seconds);
    // In whole minutes, at least one: by "{0}", or by "{0} → {1}" where a campaign makes fewer of them.
    static std::string CreateTimeLabel(int32_t seconds, const char* usual, const char* campaign);
    static int32_t GetRemainderSecond(const CreateEntry& slot); // until the piece is finished
    static bool IsOpenCampaignCreateGold();

    static int32_t GetEquipmentFortifyGold(const CoreManager::Equipment::UserEquipmentModel& equipment,
                                           int32_t addCount, bool isWithoutCampaign = false);
    static bool IsMaxLevelForEquipment(const CoreManager::Equipment::UserEquipmentModel& equipment);
    static int32_t GetEquipmentSellGold(const CoreManager::Equipment::UserEquipmentModel& equipment);

    static std::string PurseLabel(int32_t added = 0);
};

} // namespace Gui::Blacksmith
