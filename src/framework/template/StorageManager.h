#pragma once

#include "engine/Ptr.h"
#include "framework/template/ObjectEntity.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Core {

// Entities by the name of their type, beside the state in which they were last kept: the difference is what a
// server has to hear of.
class StorageManager {
public:
    using Entity = Engine::Ptr<UserObjectEntity>;
    using Table = std::map<std::string, Entity>; // by object code

    struct Changes {
        std::map<std::string, ObjectEntity::Attributes> Modify;
        std::set<std::string> Remove;
    };

    static StorageManager& Instance();

    std::vector<std::string> GetRegistedAllTypes() const;
    // The tables in use; null when there is none of the type.
    Table* GetCurrentData(const std::string& type);
    Table* GetKeepingData(const std::string& type);
    // The items themselves, not copies. One without an object code is left out.
    void SetCurrentData(const std::string& type, const std::vector<Entity>& items);
    void SetKeepingData(const std::string& type, const std::vector<Entity>& items);
    void AddKeeping(const std::string& type, const ObjectEntity::Attributes& map);
    void AddKeeping(const std::string& type, const std::vector<ObjectEntity::Attributes>& maps);

    void SyncFromKeeping(); // as if nothing had been changed
    void SyncFromKeeping(const std::string& type);
    // What has changed is kept from now on; what is gone is told each time.
    Changes SyncToKeeping(const std::string& type);
    void Clear();

private:
    std::map<std::string, Table> currentMap, keepingMap;
};

} // namespace Core
