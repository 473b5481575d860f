#include "engine/storage/Preferences.h"

#include "engine/ProgramWide.h"
#include "engine/text/Integer.h"

namespace Engine {

Preferences& Preferences::Current() {
    static ProgramWide<Preferences> s_instance;
    return s_instance.Get();
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
    const std::string* text = m_file.Find(key);
    return text ? *text : std::string(otherwise);
}

int32_t Preferences::GetInteger(std::string_view key, int32_t otherwise) const {
    const std::string* text = m_file.Find(key);
    return text ? ReadInteger<int32_t>(*text).value_or(otherwise) : otherwise;
}

} // namespace Engine
