#pragma once

#include "engine/data/DataError.h"
#include "engine/data/Field.h"
#include "engine/data/Json.h"

// Reads and writes records as JSON, using their tables of fields.
//
// A member keeps its value when its key is absent or null. Integers are read tolerantly (see Json::ToInt),
// any integer but 0 sets a flag, and fractions are rounded to single precision. A text member needs a text
// and an enumeration an integer: anything else throws DataError. A list or nested record is left alone when
// the JSON has something else in its place.

namespace Engine {

void ReadJson(const Json& dictionary, const RecordType& type, void* record);

// Fills the list with one record for each dictionary in the JSON list.
void ReadJsonList(const Json& list, const ValueType& type, void* records);

Json ToJson(const ValueType& type, const void* value);

// Takes a record, a list of records, or any other value that a record can have as a member.
template <class T> Json ToJson(const T& value) {
    return ToJson(ValueTypeOf<T>::Type, &value);
}

} // namespace Engine
