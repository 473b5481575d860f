#pragma once

#include "features/character/records/CharacterMasterModel.h"
#include "features/character/records/EquipSkillRewards.h"
#include "framework/Tuples.h"
#include "player/GameBaseManager.h"
#include "records/CharacterTypes.h"
#include "records/SpecialEffectType.h"

#include <optional>

namespace Gui {
struct FilterTypeModel;
struct SortTypeModel;
} // namespace Gui

namespace CoreManager::Character {

// All characters there are, and those that the player has.
class CharacterManager : public Application::GameBaseManager {
public:
    using CharacterList = PlayerModel::List<UserCharacterModel>;
    using EquipSkillList = PlayerModel::List<UserEquipSkillModel>;
    using ProficiencyList = PlayerModel::List<UserProficiencyModel>;

    Engine::Ptr<const CharacterMasterModel> CharacterMaster;

    void Initialize() override;
    void LoadUserData() override;

    // The player's characters.
    const CharacterList& GetUserCharacters() const;
    Engine::Ptr<UserCharacterModel> GetUserCharacter(const std::string& objectCd) const;
    int32_t GetUserLeaderCharacterId() const; // 0 without a leader

    // What a reply lists as new, under "addCharacters" and "addEquipSkills". How many came is told; a
    // character that the player has already does not come again.
    int32_t AddUserCharacters(const Engine::Json& reply);
    int32_t AddUserEquipSkills(const Engine::Json& reply);

    // Special skills: those that a character has learned, and the copies in stock.
    EquipSkillList GetUserCharacterEquipSkills(const UserCharacterModel& character) const;
    Engine::Ptr<UserEquipSkillItemModel>
    GetFortifySkillEquipSkillItem(const UserEquipSkillModel& equipSkill) const;
    Engine::Ptr<UserEquipSkillItemModel> GetSellEquipSkillItemMaterial(int32_t masterId,
                                                                       int32_t rarity) const;
    static int32_t GetFortifySkillEquipSkillMaterialExp(const EquipSkillList& materials);

    // Arts: what characters have learned from the equipment that they mastered.
    Engine::Ptr<UserProficiencyModel> GetUserProficiency(const std::string& characterCd,
                                                         int32_t equipmentId) const;
    ProficiencyList GetMasteredProficiencies() const;
    ProficiencyList GetMasteredUserProficiencies(const std::string& characterCd) const;
    static int32_t GetArtsNum(const ProficiencyList& proficiencies, const std::string& objectCd);
    // Each effect once, with the sum of its values.
    std::vector<Core::Pair<Core::SpecialEffectType, int32_t>>
    GetMasteredUserProficiencyEffectList(const std::string& characterCd) const;

    // Rows of the master data; missing, 0 or none where there is no such row.
    Engine::Ptr<const CharacterMainMasterModel> GetCharacterMasterModel(int32_t characterId) const;
    int32_t GetCharacterAssetName(int32_t characterId) const;
    int32_t GetUserCharacterAssetName(int32_t characterId) const {
        return GetCharacterAssetName(characterId);
    }
    int32_t GetCharacterMaxLevel(const CharacterMainMasterModel& characterData) const; // fully awakened
    Engine::Ptr<const CharacterExpTypeGroupMasterModel> GetCharacterExpTypeGroupMaster(int32_t expTypeGroupId,
                                                                                       int32_t level) const;
    int32_t GetCharacterSellGold(Core::Rarity rarity) const;
    Engine::Ptr<const CharacterProposalMasterModel>
    GetEquipmentDesignProposalModel(int32_t characterId) const;
    // What it takes to convert the character, if there is such a character. It may take nothing.
    using ConvertMaterials = std::vector<Engine::Ptr<const CharacterConvertMaterialMasterModel>>;
    std::optional<ConvertMaterials> GetConvertCharacterMaterials(int32_t groupId, int32_t characterId) const;

    // How attackers match defenders. An attribute without a row is as good as any other.
    using AttributeRow = Engine::Ptr<const CharacterAttributeMasterModel>;
    using BattleUnitTypeRow = Engine::Ptr<const CharacterBattleUnitTypeMasterModel>;
    std::vector<AttributeRow> GetAttributeMastersBy(int32_t groupId) const;
    std::vector<AttributeRow> GetAttributeMastersBy(int32_t groupId, bool isEnemy) const;
    AttributeRow GetAttributeMasterBy(int32_t groupId, int32_t attributeId) const;
    std::vector<BattleUnitTypeRow> GetBattleUnitTypeMastersBy(int32_t groupId) const;
    std::vector<BattleUnitTypeRow> GetBattleUnitTypeMastersBy(int32_t groupId, bool isEnemy) const;
    BattleUnitTypeRow GetBattleUnitTypeMasterBy(int32_t groupId, int32_t unitType) const;
    Engine::Ptr<const CharacterBattleFieldTypeMasterModel>
    GetBattleFieldTypeMasterBy(int32_t groupId, int32_t battleFieldType) const;

    // A character that nobody owns, to look at.
    Engine::Ptr<UserCharacterModel> GetPreviewCharacter(int32_t characterId, int32_t level,
                                                        int32_t exceedLimitCount) const;

    // Gold for raising a character by so many levels, or to its cap.
    int32_t FortifyCostToCurrentLevelWithoutCampaign(const UserCharacterModel& character,
                                                     int32_t addLevel) const;
    int32_t FortifyCostToMaxLevelWithoutCampaign(const UserCharacterModel& character) const;

    // Commands. The server carries them out; the callback comes once the player's data shows it.
    using Codes = std::vector<std::string>;
    void ChangeProtect(const std::string& characterCd, Callback callback);
    void Sale(const Codes& materialCds, Callback callback);
    void Fortify(const std::string& characterCd, int32_t count, Callback callback);
    void FortifyAll(const Codes& characterCds, Callback callback); // each to its cap
    void Awakening(const std::string& characterCd, Callback callback);
    void ChangeLeader(const std::string& characterCd, Callback callback);
    // Skill 0 of rarity 0 empties the place.
    void EquipSkill(const std::string& characterCd, int32_t position, int32_t skillId, int32_t rarity,
                    Callback callback);
    void FortifySkill(const std::string& characterCd, const std::string& spSkillCd, int32_t itemId,
                      int32_t count, Callback callback);
    void FortifySkillByEquipSkills(const std::string& characterCd, const std::string& spSkillCd,
                                   int32_t count, Callback callback);
    // All that the character is to wear from now on.
    void EquipEquipment(const std::string& characterCd, const Codes& equipmentCds, Callback callback);
    // The callback hears how many special skills it has brought.
    void UseItem(const std::string& characterCd, int32_t itemId, int32_t count,
                 std::function<void(int32_t)> callback);
    using SellEquipSkillsCallback =
        std::function<void(int32_t status, const std::vector<SellEquipSkillsRewardModel>& rewards)>;
    void SellEquipSkills(int32_t skillId, int32_t rarity, int32_t count, SellEquipSkillsCallback callback);
    // An offer that has run out is the caller's to tell: the callback hears the status.
    void Convert(int32_t shopId, int32_t shopListId, const std::string& baseCharacterCd, int32_t count,
                 std::function<void(int32_t)> callback);

    // The player's choice of characters, in the player's order.
    CharacterList GetFilteredCharacterList(const CharacterList& charaList,
                                           const Gui::FilterTypeModel& filterData) const;
    CharacterList GetSortCharacterListCommon(const CharacterList& charaList,
                                             const ProficiencyList& proficiencyList,
                                             const Gui::SortTypeModel& sortTypeModel) const;

    // Up to five characters of an attribute, spread over the battle types, the best of each by a stat. For
    // quests those who are away do not count.
    CharacterList GetReccomendDeck(const CharacterList& characters, Core::AttributeType attribute,
                                   Core::CharacterStatus status, bool isQuestDeck) const;

private:
    static const Core::Network::BaseDataService Service;
};

} // namespace CoreManager::Character
