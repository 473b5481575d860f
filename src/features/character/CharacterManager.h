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

// All characters in the game, and the ones the player owns.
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

    // Add what a reply lists under "addCharacters" or "addEquipSkills", except what the player already owns.
    // Return how many were added.
    int32_t AddUserCharacters(const Engine::Json& reply);
    int32_t AddUserEquipSkills(const Engine::Json& reply);

    // Special skills: those that a character has learned, and the copies in stock.
    EquipSkillList GetUserCharacterEquipSkills(const UserCharacterModel& character) const;
    Engine::Ptr<UserEquipSkillItemModel>
    GetFortifySkillEquipSkillItem(const UserEquipSkillModel& equipSkill) const;
    Engine::Ptr<UserEquipSkillItemModel> GetSellEquipSkillItemMaterial(int32_t masterId,
                                                                       int32_t rarity) const;
    static int32_t GetFortifySkillEquipSkillMaterialExp(const EquipSkillList& materials);

    // Arts: what characters have learned from the equipment they have mastered.
    Engine::Ptr<UserProficiencyModel> GetUserProficiency(const std::string& characterCd,
                                                         int32_t equipmentId) const;
    ProficiencyList GetMasteredProficiencies() const;
    ProficiencyList GetMasteredUserProficiencies(const std::string& characterCd) const;
    static int32_t GetArtsNum(const ProficiencyList& proficiencies, const std::string& objectCd);
    // Each effect once, with the sum of its values.
    std::vector<Core::Pair<Core::SpecialEffectType, int32_t>>
    GetMasteredUserProficiencyEffectList(const std::string& characterCd) const;

    // Rows of the master data, or values from them; null, 0 or an empty list if there is no such row.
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
    // The materials needed to convert the character, possibly none; nullopt for an unknown character.
    using ConvertMaterials = std::vector<Engine::Ptr<const CharacterConvertMaterialMasterModel>>;
    std::optional<ConvertMaterials> GetConvertCharacterMaterials(int32_t groupId, int32_t characterId) const;

    // How effective attackers are against defenders. An attribute without a row is neutral.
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

    // Creates a character for display only; the player doesn't own it.
    Engine::Ptr<UserCharacterModel> GetPreviewCharacter(int32_t characterId, int32_t level,
                                                        int32_t exceedLimitCount) const;

    // The gold it takes to raise a character by `addLevel` levels, or to its cap.
    int32_t FortifyCostToCurrentLevelWithoutCampaign(const UserCharacterModel& character,
                                                     int32_t addLevel) const;
    int32_t FortifyCostToMaxLevelWithoutCampaign(const UserCharacterModel& character) const;

    // Commands for the server. The callback runs after the player's data has been updated.
    using Codes = std::vector<std::string>;
    void ChangeProtect(const std::string& characterCd, Callback callback);
    void Sale(const Codes& materialCds, Callback callback);
    void Fortify(const std::string& characterCd, int32_t count, Callback callback);
    void FortifyAll(const Codes& characterCds, Callback callback); // each to its cap
    void Awakening(const std::string& characterCd, Callback callback);
    void ChangeLeader(const std::string& characterCd, Callback callback);
    // Skill 0 with rarity 0 empties the slot.
    void EquipSkill(const std::string& characterCd, int32_t position, int32_t skillId, int32_t rarity,
                    Callback callback);
    void FortifySkill(const std::string& characterCd, const std::string& spSkillCd, int32_t itemId,
                      int32_t count, Callback callback);
    void FortifySkillByEquipSkills(const std::string& characterCd, const std::string& spSkillCd,
                                   int32_t count, Callback callback);
    // Replaces everything the character is wearing.
    void EquipEquipment(const std::string& characterCd, const Codes& equipmentCds, Callback callback);
    // The callback receives the number of special skills gained.
    void UseItem(const std::string& characterCd, int32_t itemId, int32_t count,
                 std::function<void(int32_t)> callback);
    using SellEquipSkillsCallback =
        std::function<void(int32_t status, const std::vector<SellEquipSkillsRewardModel>& rewards)>;
    void SellEquipSkills(int32_t skillId, int32_t rarity, int32_t count, SellEquipSkillsCallback callback);
    // The callback receives the status, so that the caller can report an expired offer.
    void Convert(int32_t shopId, int32_t shopListId, const std::string& baseCharacterCd, int32_t count,
                 std::function<void(int32_t)> callback);

    // Apply the player's filter and sort settings.
    CharacterList GetFilteredCharacterList(const CharacterList& charaList,
                                           const Gui::FilterTypeModel& filterData) const;
    CharacterList GetSortCharacterListCommon(const CharacterList& charaList,
                                             const ProficiencyList& proficiencyList,
                                             const Gui::SortTypeModel& sortTypeModel) const;

    // Recommends up to five characters of an attribute, spread over the battle types and preferring those
    // with the highest value of a stat. Quest decks leave out characters on an expedition.
    CharacterList GetReccomendDeck(const CharacterList& characters, Core::AttributeType attribute,
                                   Core::CharacterStatus status, bool isQuestDeck) const;

private:
    static const Core::Network::BaseDataService Service;
};

} // namespace CoreManager::Character
