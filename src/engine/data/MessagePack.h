#pragma once

#include "engine/data/DataError.h"
#include "engine/data/Field.h"

#include <string>
#include <string_view>

// Records as MessagePack: a record is a map from the keys of its table to its members.
//
// Keys may come in any order; unknown ones are skipped, absent ones leave their member as it is, and the
// last of equal ones counts. A missing (nil) text or list reads as empty, a missing row is left out. Any
// value that does not fit its member fails the whole read.

namespace Engine {

// False when the bytes hold nil in place of a record. Raises DataError; the record is then half filled.
bool ReadMessagePack(std::string_view bytes, const RecordType& type, void* record);

// The bytes as a new record, or nothing for nil.
template <class Record> Ptr<Record> ReadMessagePack(std::string_view bytes) {
    Ptr<Record> record = MakePtr<Record>();
    if (!ReadMessagePack(bytes, Record::Type, record.Get())) return nullptr;
    return record;
}

std::string WriteMessagePack(const RecordType& type, const void* record);

template <class Record> std::string WriteMessagePack(const Record& record) {
    return WriteMessagePack(Record::Type, &record);
}

// Puts MessagePack together value by value. A map is its count, then a key and a value so many times.
class MessagePackWriter {
public:
    void Map(size_t count);
    void List(size_t count);
    void Text(std::string_view text);
    void Integer(int64_t value); // in the shortest form
    void Number(double value);
    void Flag(bool value);
    void Nil();

    const std::string& Bytes() const { return m_bytes; }

private:
    template <class T> void Put(uint8_t format, T value);
    void Head(uint8_t shortFormat, size_t shortLimit, uint8_t longFormat, size_t count);

    std::string m_bytes;
};

} // namespace Engine
