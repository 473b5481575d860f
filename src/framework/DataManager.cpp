#include "framework/DataManager.h"

namespace Core {

DataManager& DataManager::Instance() {
    static Engine::ProgramWide<DataManager> s_instance;
    return s_instance.Get();
}

void DataManager::Store(std::string_view key, std::any data) {
    m_storage.insert_or_assign(std::string(key), std::move(data));
}

const std::any* DataManager::Find(std::string_view key) const {
    const auto entry = m_storage.find(key);
    return entry != m_storage.end() && entry->second.has_value() ? &entry->second : nullptr;
}

void DataManager::RemoveData(std::string_view key) {
    if (const auto entry = m_storage.find(key); entry != m_storage.end()) m_storage.erase(entry);
}

void DataManager::FailOfType(std::string_view key) {
    throw std::logic_error("\"" + std::string(key) + "\" was stored as another type");
}

} // namespace Core
