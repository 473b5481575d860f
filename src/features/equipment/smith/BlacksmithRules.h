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

// The lists and prices on the blacksmith's pages. Prices include current discounts from town and campaigns.
struct BlacksmithRules {
    using PlayerModel = CoreManager::User::PlayerModel;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserEquipments = std::vector<UserEquipment>;
    using CreateEntry = Engine::Ptr<CoreManager::Equipment::UserCreateEquipmentDataModel>;
    using CreateEntries = std::vector<CreateEntry>;
    using MainMaster = CoreManager::Equipment::EquipmentMainMasterModel;

    static const PlayerModel& GetPlayerModelData();
    static CoreManager::Equipment::EquipmentManager& Equipments();

    // Pieces in progress first, then recipes.
    static CreateEntries GetFilterSortCreatingEquip(const FilterTypeModel& filter, const SortTypeModel& sort);
    static UserEquipments GetFilterSortEquip(const FilterTypeModel& filter, const SortTypeModel& sort);

    static UserEquipment GetUserEquipmentModel(const std::string& equipmentCd); // null if it is gone
    static int32_t GetUserItemCount(int32_t itemId);
    static int32_t GetUserEquipmentCount(int32_t equipmentId);
    static int32_t GetWornEquipmentCount(int32_t equipmentId);
    static bool HasMaterials(const CreateEntry& recipe);

    static int32_t GetDevelopmentMaxAmount(); // how many pieces can be made at the same time
    static int32_t GetDevelopmentMakeCost(const CreateEntry& recipe, bool isWithoutCampaign = false);
    static int32_t GetEquipmentCreateTime(int32_t seconds);
    // Formats the time in minutes, rounded up: with `usual` ("{0}"), or with `campaign` ("{0} → {1}") if a
    // campaign shortens it.
    static std::string CreateTimeLabel(int32_t seconds, const char* usual, const char* campaign);
    static int32_t GetRemainderSecond(const CreateEntry& slot); // until the piece is finished
    static bool IsOpenCampaignCreateGold();

    static int32_t GetEquipmentFortifyGold(const CoreManager::Equipment::UserEquipmentModel& equipment,
                                           int32_t addCount, bool isWithoutCampaign = false);
    static bool IsMaxLevelForEquipment(const CoreManager::Equipment::UserEquipmentModel& equipment);
    static int32_t GetEquipmentSellGold(const CoreManager::Equipment::UserEquipmentModel& equipment);

    static std::string OwnedGoldLabel(int32_t added = 0);
};

} // namespace Gui::Blacksmith
