#include "engine/storage/SaveStore.h"

#include "engine/ProgramWide.h"

namespace Engine {

SaveStore& SaveStore::Current() {
    static ProgramWide<SaveStore> s_instance;
    return s_instance.Get();
}

void SaveStore::Delete(std::string_view key) {
    m_file.Delete(key);
    m_file.Write();
}

} // namespace Engine
