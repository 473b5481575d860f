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

// All equipment there is, and what the player has of it.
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

    // Rows of the master data; missing where there is no such row.
    Engine::Ptr<const EquipmentMainMasterModel> GetEquipmentMainMaster(int32_t equipmentId) const;
    Engine::Ptr<const EquipmentRecipeMasterModel> GetRecipe(int32_t recipeId) const;
    Engine::Ptr<const EquipmentMainMasterModel> GetRecipeEquipmentMainMaster(int32_t recipeId) const;

    Engine::Ptr<UserEquipmentModel> GetUserEquipment(const std::string& objectCd) const;

    // Hands the player what a reply lists under "addEquipments".
    void AddUserEquipments(const Engine::Json& reply);

    // Commands. The server carries them out; the callback comes once the player's data shows it.
    using Codes = std::vector<std::string>;
    using CreateResults = PlayerModel::List<EquipmentCreateResultModel>;
    void ChangeProtect(const std::string& equipmentCd, Callback callback);
    void Sale(const Codes& materialCds, Callback callback);
    void Fortify(const std::string& equipmentCd, const Codes& materialCds, Callback callback);
    void Create(int32_t recipeId, Callback callback);
    // Nothing where it was taken out on another device: what the player has is known by then.
    void CreateComplete(const std::string& objectCd, std::function<void(const CreateResults&)> callback);
    void CreateImmediateComplete(const std::string& objectCd, Callback callback);

    // What the blacksmith can make, and what he is making. A recipe that the master data doesn't know is left
    // out of all lists.
    Entry GetUserRecipe(int32_t recipeId) const;                        // whether or not the player has it
    Entries GetUserRecipes() const;                                     // those whose period is running
    Entries GetUserRecipesCreatable(const UserItems& itemModels) const; // for which there is enough material
    Entries GetUserCreatingEquipments() const;
    bool IsAnyCreated() const; // something waits to be taken out
    static bool CheckMaterial(const UserCreateEquipmentDataModel& entry, const UserItems& itemModels);

    // Gold for enhancing a piece so many times, before any campaign.
    static int32_t GetEquipmentFortifyGold(const UserEquipmentModel& equipment, int32_t addCount);
    // Crystals for having it at once; 0 when it is finished, or when no time is for sale.
    static int32_t GetImmediateCompleteGemCost(const UserCreateEquipmentDataModel& entry);

    // The player's choice of equipment, in the player's order. The character is whose list it is: whether
    // arts are mastered and how well a kind is known depend on it.
    UserEquipments GetFilteredSortedEquipmentList(const Gui::FilterTypeModel& filter,
                                                  const Gui::SortTypeModel& sort,
                                                  const UserCharacter& userCharacter = {}) const;
    static UserEquipments GetFilteredEquipmentList(const UserEquipments& equipList,
                                                   const Gui::FilterTypeModel& filterData,
                                                   const UserCharacter& userCharacter = {});
    static UserEquipments GetSortEquipmentList(const UserEquipments& equipList,
                                               const Gui::SortTypeModel& sortTypeModel,
                                               const UserCharacter& userCharacter = {});
    // The same for what the blacksmith makes. How many of a kind there are is counted in userEquipList.
    static Entries GetFilteredCreateEquipmentList(const Entries& equipList,
                                                  const Gui::FilterTypeModel& filterData);
    static Entries GetSortCreateEquipmentListCommon(const Entries& equipList,
                                                    const UserEquipments& userEquipList,
                                                    const Gui::SortTypeModel& sortTypeModel);
};

} // namespace CoreManager::Equipment
