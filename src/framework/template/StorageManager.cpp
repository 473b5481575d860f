#include "framework/template/StorageManager.h"

#include "engine/ProgramWide.h"

namespace Core {
namespace {

using Table = StorageManager::Table;
using Tables = std::map<std::string, Table>;

Table* Find(Tables& tables, const std::string& type) {
    const auto found = tables.find(type);
    return found == tables.end() ? nullptr : &found->second;
}

void SetData(Table& table, const std::vector<StorageManager::Entity>& items) {
    table.clear();
    for (const StorageManager::Entity& item : items)
        if (item && !item->objectCd().empty()) table[item->objectCd()] = item;
}

} // namespace

StorageManager& StorageManager::Instance() {
    static Engine::ProgramWide<StorageManager> s_instance;
    return s_instance.Get();
}

std::vector<std::string> StorageManager::GetRegistedAllTypes() const {
    std::vector<std::string> types;
    for (const auto& entry : currentMap) types.push_back(entry.first);
    return types;
}

Table* StorageManager::GetCurrentData(const std::string& type) {
    return Find(currentMap, type);
}
Table* StorageManager::GetKeepingData(const std::string& type) {
    return Find(keepingMap, type);
}

void StorageManager::SetCurrentData(const std::string& type, const std::vector<Entity>& items) {
    SetData(currentMap[type], items);
}
void StorageManager::SetKeepingData(const std::string& type, const std::vector<Entity>& items) {
    SetData(keepingMap[type], items);
}

void StorageManager::AddKeeping(const std::string& type, const ObjectEntity::Attributes& map) {
    const auto entity = Engine::MakePtr<UserObjectEntity>(map);
    keepingMap[type][entity->objectCd()] = entity;
}
void StorageManager::AddKeeping(const std::string& type, const std::vector<ObjectEntity::Attributes>& maps) {
    for (const ObjectEntity::Attributes& map : maps) AddKeeping(type, map);
}

void StorageManager::SyncFromKeeping() {
    for (const auto& entry : keepingMap) SyncFromKeeping(entry.first);
}

void StorageManager::SyncFromKeeping(const std::string& type) {
    const Table& kept = keepingMap.at(type);
    Table& current = currentMap[type];
    current.clear();
    for (const auto& [code, entity] : kept) current[code] = Engine::MakePtr<UserObjectEntity>(*entity);
}

StorageManager::Changes StorageManager::SyncToKeeping(const std::string& type) {
    Changes changes;
    Table* current = GetCurrentData(type);
    if (current) {
        Table& kept = keepingMap[type];
        for (const auto& [code, entity] : *current) {
            Entity& keptEntity = kept[code]; // null if the entity is new
            const ObjectEntity::Attributes changed = entity->Diff(keptEntity ? *keptEntity : ObjectEntity());
            if (!keptEntity)
                keptEntity = Engine::MakePtr<UserObjectEntity>(*entity);
            else
                keptEntity->Modify(changed);
            if (!changed.empty()) changes.Modify[code] = changed;
        }
    }

    // Entities that were kept but no longer exist.
    if (const Table* kept = GetKeepingData(type))
        for (const auto& entry : *kept)
            if (!current || !current->contains(entry.first)) changes.Remove.insert(entry.first);
    return changes;
}

void StorageManager::Clear() {
    currentMap.clear();
    keepingMap.clear();
}

} // namespace Core
