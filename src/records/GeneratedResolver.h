#pragma once

#include "engine/data/Field.h"

namespace Core {

// Knows every type that master data can consist of: records, tables of them and enumerations.
class GeneratedResolver {
public:
    // How a type is read, or null when no master data holds it.
    template <class T> static const Engine::ValueType* GetFormatter() {
        const Engine::ValueType& type = Engine::ValueTypeOf<T>::Type;
        return Knows(type) ? &type : nullptr;
    }

    // All records, and one by its name: null when there is none.
    static std::span<const Engine::ValueType* const> Records();
    static const Engine::RecordType* FindRecord(std::string_view name);

private:
    static bool Knows(const Engine::ValueType& type);
};

} // namespace Core
