#pragma once

#include "engine/data/Field.h"

namespace Core {

// Knows every type that master data can consist of: its records, and the tables and enumerations in them.
class GeneratedResolver {
public:
    // How a type is read, or null when no master data holds it.
    template <class T> static const Engine::ValueType* GetFormatter() {
        const Engine::ValueType& type = Engine::ValueTypeOf<T>::Type;
        return Knows(type) ? &type : nullptr;
    }

    static std::span<const Engine::RecordType* const> Records();
    // Null when there is none of that name.
    static const Engine::RecordType* FindRecord(std::string_view name);

private:
    static bool Knows(const Engine::ValueType& type);
};

} // namespace Core
