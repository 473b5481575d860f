#pragma once

#include <json/value.h>

#include <array>
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace Server {

class Database;

// One player's progress, in the lists and records of which the game's replies consist, and by their names:
// "user", "items", "characters" ...
class Player {
public:
    // All that the game knows of a player.
    static constexpr std::array Everything{"user",
                                           "items",
                                           "characters",
                                           "equipSkills",
                                           "equipments",
                                           "town",
                                           "facilities",
                                           "equipmentRecipes",
                                           "creatingEquipments",
                                           "proficiencies",
                                           "decks",
                                           "townUnits",
                                           "quests",
                                           "presents",
                                           "purchaseHistories",
                                           "missions",
                                           "boosts",
                                           "additionalAdventures",
                                           "expeditions",
                                           "exchangeHistories",
                                           "gachaLimits",
                                           "equipSkillItems"};

    Player(Database& database, int64_t id) : m_database(database), m_id(id) {}

    int64_t Id() const { return m_id; }

    // What was never written is an empty list. Any other name is a note of the server's own.
    const Json::Value& Read(const std::string& name);

    // For writing: what the game knows of goes back to it with the reply.
    Json::Value& Change(const std::string& name);

    // For writing where the reply tells of the change in a form of its own, "updateQuests" for instance.
    Json::Value& ChangeUnsent(const std::string& name);
    void IsTold(const std::string& name) { m_unsent.erase(name); } // where that turns out only later

    // The entry of a list whose member holds the value, or null. The second form marks the list as changed.
    const Json::Value* Find(const std::string& list, const std::string& member, const Json::Value& value);
    Json::Value* FindToChange(const std::string& list, const std::string& member, const Json::Value& value);

    // A code for a new character, piece of equipment, present ..., unlike any other of any player.
    std::string NewCode();

    // What has been changed and is still to be told.
    const std::set<std::string>& Unsent() const { return m_unsent; }

    void Save();

private:
    Json::Value& Load(const std::string& name);

    Database& m_database;
    int64_t m_id;
    std::map<std::string, Json::Value> m_loaded;
    std::set<std::string> m_changed;
    std::set<std::string> m_unsent;
};

} // namespace Server
