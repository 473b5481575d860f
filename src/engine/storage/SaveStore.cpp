#include "engine/storage/SaveStore.h"

#include "engine/ProgramWide.h"

namespace Engine {

SaveStore& SaveStore::Current() {
    static ProgramWide<SaveStore> s_instance;
    return s_instance.Get();
}

void SaveStore::Delete(std::span<const std::string_view> keys) {
    for (const std::string_view key : keys) m_file.Delete(key);
    m_file.Write();
}

} // namespace Engine
