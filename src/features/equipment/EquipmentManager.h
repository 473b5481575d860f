#pragma once

#include "features/equipment/records/EquipmentMasterModel.h"
#include "player/GameBaseManager.h"

namespace Gui {
struct FilterTypeModel;
struct SortTypeModel;
} // namespace Gui

namespace CoreManager::Equipment {

struct EquipmentCreateResultModel;
struct UserCreateEquipmentDataModel;

// All equipment in the game, and what the player owns of it.
class EquipmentManager : public Application::GameBaseManager {
public:
    using UserEquipments = PlayerModel::List<UserEquipmentModel>;
    using UserItems = PlayerModel::List<Item::UserItemModel>;
    using UserCharacter = Engine::Ptr<Character::UserCharacterModel>;
    using Entry = Engine::Ptr<UserCreateEquipmentDataModel>;
    using Entries = std::vector<Entry>;

    Engine::Ptr<const EquipmentMasterModel> EquipmentMaster;

    void Initialize() override;
    void LoadUserData() override;

    // Rows of the master data; null if there is no such row.
    Engine::Ptr<const EquipmentMainMasterModel> GetEquipmentMainMaster(int32_t equipmentId) const;
    Engine::Ptr<const EquipmentRecipeMasterModel> GetRecipe(int32_t recipeId) const;
    Engine::Ptr<const EquipmentMainMasterModel> GetRecipeEquipmentMainMaster(int32_t recipeId) const;

    Engine::Ptr<UserEquipmentModel> GetUserEquipment(const std::string& objectCd) const;

    // Adds what a reply lists under "addEquipments" to the player's equipment.
    void AddUserEquipments(const Engine::Json& reply);

    // Commands for the server. The callback runs after the player's data has been updated.
    using Codes = std::vector<std::string>;
    using CreateResults = PlayerModel::List<EquipmentCreateResultModel>;
    void ChangeProtect(const std::string& equipmentCd, Callback callback);
    void Sale(const Codes& materialCds, Callback callback);
    void Fortify(const std::string& equipmentCd, const Codes& materialCds, Callback callback);
    void Create(int32_t recipeId, Callback callback);
    // If the piece was already collected on another device, updates the player's data and passes no results.
    void CreateComplete(const std::string& objectCd, std::function<void(const CreateResults&)> callback);
    void CreateImmediateComplete(const std::string& objectCd, Callback callback);

    // What the blacksmith can make, and what is in progress. The lists leave out recipes that are missing
    // from the master data.
    Entry GetUserRecipe(int32_t recipeId) const;                        // even if the player doesn't have it
    Entries GetUserRecipes() const;                                     // only those available at the moment
    Entries GetUserRecipesCreatable(const UserItems& itemModels) const; // with enough material
    Entries GetUserCreatingEquipments() const;
    // The same, and then all of the player's recipes, available or not. Has no caller yet.
    Entries GetUserCreatingEquipmentsAndRecipes() const;
    bool IsAnyCreated() const; // whether a finished piece is waiting to be collected
    static bool CheckMaterial(const UserCreateEquipmentDataModel& entry, const UserItems& itemModels);

    // Gold for enhancing a piece `addCount` times, without campaign discounts.
    static int32_t GetEquipmentFortifyGold(const UserEquipmentModel& equipment, int32_t addCount);
    // Crystals for finishing a piece at once; 0 if it is finished or time can't be bought.
    static int32_t GetImmediateCompleteGemCost(const UserCreateEquipmentDataModel& entry);

    // Apply the player's filter and sort settings. `userCharacter` is the character that the list is for; it
    // is needed for filtering by mastered arts and sorting by proficiency.
    UserEquipments GetFilteredSortedEquipmentList(const Gui::FilterTypeModel& filter,
                                                  const Gui::SortTypeModel& sort,
                                                  const UserCharacter& userCharacter = {}) const;
    static UserEquipments GetFilteredEquipmentList(const UserEquipments& equipList,
                                                   const Gui::FilterTypeModel& filterData,
                                                   const UserCharacter& userCharacter = {});
    static UserEquipments GetSortEquipmentList(const UserEquipments& equipList,
                                               const Gui::SortTypeModel& sortTypeModel,
                                               const UserCharacter& userCharacter = {});
    // The same for the blacksmith's crafting list. `userEquipList` is used to count the pieces of each kind.
    static Entries GetFilteredCreateEquipmentList(const Entries& equipList,
                                                  const Gui::FilterTypeModel& filterData);
    static Entries GetSortCreateEquipmentListCommon(const Entries& equipList,
                                                    const UserEquipments& userEquipList,
                                                    const Gui::SortTypeModel& sortTypeModel);

private:
    Entries GetAllUserRecipes() const; // available or not
};

} // namespace CoreManager::Equipment
