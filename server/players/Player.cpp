#include "server/players/Player.h"

#include "server/storage/Database.h"
#include "server/storage/JsonText.h"

#include <algorithm>

namespace Server {

Json::Value& Player::Load(const std::string& name) {
    const auto [entry, isNew] = m_loaded.try_emplace(name, Json::arrayValue);
    if (isNew) {
        Rows rows =
            m_database.Query("SELECT value FROM progress WHERE user_id = ? AND name = ?", {m_id, name});
        if (rows.Next()) entry->second = ReadJson(rows.Text(0));
    }
    return entry->second;
}

const Json::Value& Player::Read(const std::string& name) {
    return Load(name);
}

Json::Value& Player::Change(const std::string& name) {
    if (std::ranges::find(Everything, name) != Everything.end()) m_unsent.insert(name);
    return ChangeUnsent(name);
}

Json::Value& Player::ChangeUnsent(const std::string& name) {
    m_changed.insert(name);
    return Load(name);
}

const Json::Value* Player::Find(const std::string& list, const std::string& member,
                                const Json::Value& value) {
    for (const Json::Value& entry : Read(list))
        if (entry[member] == value) return &entry;
    return nullptr;
}

Json::Value* Player::FindToChange(const std::string& list, const std::string& member,
                                  const Json::Value& value) {
    // Searches twice: without an entry to change, the list mustn't be marked as changed.
    if (!Find(list, member, value)) return nullptr;
    for (Json::Value& entry : Change(list))
        if (entry[member] == value) return &entry;
    return nullptr;
}

std::string Player::NewCode() {
    Json::Value& number = ChangeUnsent("lastCode");
    number = number.isInt() ? number.asInt() + 1 : 1; // before the first code it is an empty list
    return std::to_string(m_id) + "-" + std::to_string(number.asInt());
}

void Player::Save() {
    for (const std::string& name : m_changed)
        m_database.Execute("INSERT OR REPLACE INTO progress(user_id, name, value) VALUES (?, ?, ?)",
                           {m_id, name, WriteJson(m_loaded.at(name))});
    m_changed.clear();
}

} // namespace Server
