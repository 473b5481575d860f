#pragma once

#include "engine/data/Json.h"
#include "framework/JsonUtils.h"
#include "player/PlayerModel.h"

#include <string>
#include <unordered_map>

namespace CoreManager::Application {

// An index of characters by code, used to give each one its own equipment and proficiencies.
class CharactersByCode {
public:
    explicit CharactersByCode(const User::PlayerModel::List<Character::UserCharacterModel>& characters);

    Character::UserCharacterModel* Find(const std::string& characterCd) const; // null if there is none
    void Assign(const User::PlayerModel::List<Equipment::UserEquipmentModel>& equipments) const;
    void Assign(const User::PlayerModel::List<Character::UserProficiencyModel>& proficiencies) const;
    // Link the records to their master rows first.
    void LinkAndAssign(const User::PlayerModel::List<Equipment::UserEquipmentModel>& equipments) const;
    void LinkAndAssign(const User::PlayerModel::List<Character::UserProficiencyModel>& proficiencies) const;

private:
    std::unordered_map<std::string, Character::UserCharacterModel*> m_characters;
};

// Applies the player data in a reply. Any reply may contain it, under up to thirty keys. They are applied in
// a fixed order, whatever their order in the reply, as later ones depend on earlier ones. A key whose value
// has the wrong type is logged and skipped.
class PlayerReply {
public:
    explicit PlayerReply(User::PlayerModel& player) : m_player(player) {}
    void Apply(const Engine::Json& reply);

private:
    using Json = Engine::Json;
    using Step = void (PlayerReply::*)(const Json& value);
    struct KeyRow {
        const char* Key;
        Json::Kind Shape;
        Step Apply;
    };
    static const KeyRow Keys[];

    template <class Record> static User::PlayerModel::List<Record> Read(const Json& list) {
        return Core::JsonUtils::ParseJsonObjectToList<Record>(list);
    }

    // Each feature implements the functions for its own keys: CharacterReply.cpp, TownReply.cpp ...
    void UpdateUserInfo(const Json& user);
    void UpdateUserItems(const Json& items);
    void SetUserCharacters(const Json& characters);
    void UpdateUserCharacters(const Json& characters);
    void UpdateUserEquipSkills(const Json& equipSkills);
    void RemoveUserEquipSkills(const Json& equipSkills);
    void UpdateUserEquipments(const Json& equipments);
    void SetUserEquipmentRecipes(const Json& recipes);
    void UpdateUserEquipmentRecipes(const Json& recipes);
    void UpdateUserCreatingEquipments(const Json& creating);
    void SetUserProficiencies(const Json& proficiencies);
    void UpdateUserProficiencies(const Json& proficiencies);
    void UpdateUserDecks(const Json& decks);
    void UpdateUserTown(const Json& town);
    void SetUserFacilities(const Json& facilities);
    void UpdateUserFacility(const Json& facility);
    void UpdateUserTownUnits(const Json& units);
    void SetUserQuests(const Json& quests);
    void UpdateUserQuests(const Json& quests);
    void UpdatePlayedUserQuests(const Json& quests);
    void UpdateUserPresents(const Json& presents);
    void UpdatePurchaseHistories(const Json& histories);
    void UpdateExchangeHistories(const Json& histories);
    void UpdateUserMissions(const Json& missions);
    void UpdateUserBoosts(const Json& boosts);
    void UpdateUserAdditionalAdventures(const Json& adventures);
    void UpdateUserExpeditions(const Json& expeditions);
    void UpdateUserGachaLimits(const Json& limits);
    void UpdateRaidPoint(const Json& raidPoint);
    void UpdateEquipSkillItems(const Json& items);

    void UpdateUserCharacter(Character::UserCharacterModel& character, const Json& data);
    // Updates the proficiencies that the player already has, and returns the new ones.
    User::PlayerModel::List<Character::UserProficiencyModel>
    UpdateExisting(const User::PlayerModel::List<Character::UserProficiencyModel>& listed);
    void LinkFacilities();

    User::PlayerModel& m_player;
};

} // namespace CoreManager::Application
