#pragma once

#include "engine/data/Field.h"

namespace Core {

// The registry of all types used in master data: the records, and the tables and enumerations in them. The
// game does not use it yet: a new table works without being added here.
class GeneratedResolver {
public:
    // Returns how to read a type, or null if master data never contains it.
    template <class T> static const Engine::ValueType* GetFormatter() {
        const Engine::ValueType& type = Engine::ValueTypeOf<T>::Type;
        return Knows(type) ? &type : nullptr;
    }

    static std::span<const Engine::RecordType* const> Records();
    // Returns null if there is no record type of that name.
    static const Engine::RecordType* FindRecord(std::string_view name);

private:
    static bool Knows(const Engine::ValueType& type);
};

} // namespace Core
