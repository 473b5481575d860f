#pragma once

#include "framework/entity/ObjectEntity.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Core {

// Entities by the name of their type, beside the state in which they were last kept: the difference is what a
// server has to hear of.
class StorageManager {
public:
    using Table = std::map<std::string, UserObjectEntity>; // by object code

    struct Changes {
        std::map<std::string, ObjectEntity::Attributes> Modify;
        std::set<std::string> Remove;
    };

    static StorageManager& Instance();

    Table& Current(const std::string& type) { return currentMap[type]; }
    void SetCurrentData(const std::string& type, const std::vector<UserObjectEntity>& entities);
    void AddKeeping(const std::string& type, const ObjectEntity::Attributes& attributes);

    void SyncFromKeeping(); // as if nothing had been changed
    Changes SyncToKeeping(const std::string& type);
    void Clear();

private:
    std::map<std::string, Table> currentMap, keepingMap;
};

} // namespace Core
