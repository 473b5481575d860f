#pragma once

#include "engine/data/DataError.h"
#include "engine/data/Field.h"
#include "engine/data/Json.h"

// Records from and to JSON, by their tables of fields.
//
// A member keeps its value when its key is absent or holds null. Integers are read tolerantly (Json::ToInt);
// a flag is set by any integer but 0; all fractions pass through single precision. A text wants a text and an
// enumeration an integer: anything else raises DataError. Lists and nested records are filled when the JSON
// has such a thing there, and are left alone otherwise.

namespace Engine {

void ReadJson(const Json& dictionary, const RecordType& type, void* record);

// A record for each dictionary of the list.
void ReadJsonList(const Json& list, const ValueType& type, void* records);

Json ToJson(const ValueType& type, const void* value);

// A record, a list of records, or any other value that a record can have as a member.
template <class T> Json ToJson(const T& value) {
    return ToJson(ValueTypeOf<T>::Type, &value);
}

} // namespace Engine
