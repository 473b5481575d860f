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

// One player's progress, stored as the lists and records that make up the game's replies, under the same
// names: "user", "items", "characters" ...
class Player {
public:
    // Everything that the game itself knows about a player.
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

    // Returns an empty list if never written. Names outside Everything are the server's own records.
    const Json::Value& Read(const std::string& name);

    // For writing. Changes to the names in Everything are sent back with the reply.
    Json::Value& Change(const std::string& name);

    // For writing when the reply reports the change in another form, as "updateQuests" for instance.
    Json::Value& ChangeUnsent(const std::string& name);
    // Call this after Change() if the reply reports the change in another form after all.
    void MarkSent(const std::string& name) { m_unsent.erase(name); }

    // Returns the list's first entry with this value, or null. The second form marks the list as changed.
    const Json::Value* Find(const std::string& list, const std::string& member, const Json::Value& value);
    Json::Value* FindToChange(const std::string& list, const std::string& member, const Json::Value& value);

    // Returns a code for a new character, piece of equipment, present ..., unique among all players.
    std::string NewCode();

    // Changed lists and records that the reply still has to include.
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
