#include "engine/storage/Preferences.h"

#include "engine/ProgramWide.h"

#include <charconv>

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
    int32_t number = 0;
    if (!text || std::from_chars(text->data(), text->data() + text->size(), number).ec != std::errc())
        return otherwise;
    return number;
}

} // namespace Engine
