#pragma once

#include "engine/data/Json.h"
#include "framework/JsonUtils.h"
#include "player/PlayerModel.h"

#include <string>
#include <unordered_map>

namespace CoreManager::Application {

// The characters of a list by their codes, to give each what belongs to it.
class Possessions {
public:
    explicit Possessions(const User::PlayerModel::List<Character::UserCharacterModel>& characters);

    Character::UserCharacterModel* Find(const std::string& characterCd) const; // null when it is not listed
    void HandOut(const User::PlayerModel::List<Equipment::UserEquipmentModel>& equipments) const;
    void HandOut(const User::PlayerModel::List<Character::UserProficiencyModel>& proficiencies) const;
    // Ties them to their master rows first.
    void LinkAndHandOut(const User::PlayerModel::List<Equipment::UserEquipmentModel>& equipments) const;
    void LinkAndHandOut(const User::PlayerModel::List<Character::UserProficiencyModel>& proficiencies) const;

private:
    std::unordered_map<std::string, Character::UserCharacterModel*> m_characters;
};

// Any reply may tell of the player under thirty keys. They are applied in one fixed order, whatever theirs is
// in the reply, as later ones build on earlier ones. A key whose value has another shape is skipped and
// logged.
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

    // What its own keys mean, each feature says itself: CharacterReply.cpp, TownReply.cpp ...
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
    // Tells the held proficiencies what the reply says of them, and returns those that are not held.
    User::PlayerModel::List<Character::UserProficiencyModel>
    UpdateHeld(const User::PlayerModel::List<Character::UserProficiencyModel>& listed);
    void LinkFacilities();

    User::PlayerModel& m_player;
};

} // namespace CoreManager::Application
