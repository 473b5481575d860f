#include "framework/entity/StorageManager.h"

#include "engine/ProgramWide.h"

namespace Core {

StorageManager& StorageManager::Instance() {
    static Engine::ProgramWide<StorageManager> s_instance;
    return s_instance.Get();
}

void StorageManager::SetCurrentData(const std::string& type, const std::vector<UserObjectEntity>& entities) {
    Table& table = currentMap[type];
    table.clear();
    for (const UserObjectEntity& entity : entities) table.insert_or_assign(entity.objectCd(), entity);
}

void StorageManager::AddKeeping(const std::string& type, const ObjectEntity::Attributes& attributes) {
    const UserObjectEntity entity(attributes);
    keepingMap[type].insert_or_assign(entity.objectCd(), entity);
}

void StorageManager::SyncFromKeeping() {
    for (const auto& [type, kept] : keepingMap) currentMap[type] = kept;
}

StorageManager::Changes StorageManager::SyncToKeeping(const std::string& type) {
    Changes changes;
    const Table& current = currentMap[type];
    Table& kept = keepingMap[type];
    for (const auto& [code, entity] : current) {
        const auto before = kept.find(code);
        const ObjectEntity::Attributes changed =
            entity.Diff(before == kept.end() ? ObjectEntity() : before->second);
        if (changed.empty()) continue;
        changes.Modify[code] = changed;
        kept.insert_or_assign(code, entity);
    }
    for (const auto& entry : kept)
        if (!current.contains(entry.first)) changes.Remove.insert(entry.first);
    return changes;
}

void StorageManager::Clear() {
    currentMap.clear();
    keepingMap.clear();
}

} // namespace Core
