#pragma once

// The game does not use this file yet.

#include "engine/Ptr.h"
#include "framework/template/ObjectEntity.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Core {

// Entities by type name, each in its current state and in the state that was last kept. The difference is
// what has to be sent to a server.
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
    // Return the tables themselves, not copies; null if there is none for the type.
    Table* GetCurrentData(const std::string& type);
    Table* GetKeepingData(const std::string& type);
    // Store the items themselves, not copies. Items without an object code are left out.
    void SetCurrentData(const std::string& type, const std::vector<Entity>& items);
    void SetKeepingData(const std::string& type, const std::vector<Entity>& items);
    void AddKeeping(const std::string& type, const ObjectEntity::Attributes& map);
    void AddKeeping(const std::string& type, const std::vector<ObjectEntity::Attributes>& maps);

    void SyncFromKeeping(); // discards all changes
    void SyncFromKeeping(const std::string& type);
    // Returns the changes and adds them to the kept state, except for removals, which are reported every
    // time.
    Changes SyncToKeeping(const std::string& type);
    void Clear();

private:
    std::map<std::string, Table> currentMap, keepingMap;
};

} // namespace Core
