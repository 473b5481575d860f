#pragma once

#include "engine/data/DataError.h"
#include "engine/data/Field.h"

#include <string>
#include <string_view>

// Reads and writes records as MessagePack. A record is a map from the keys of its table to its members.
//
// Keys may come in any order; unknown ones are skipped, absent ones leave their member unchanged, and of
// duplicates the last one counts. A nil text or list is read as empty. Nil rows of a list are left out, or
// stay as null in a list of Ptr. A value that doesn't fit its member makes the whole read fail.

namespace Engine {

// Returns false if the bytes hold nil instead of a record. After a DataError the record is half filled.
bool ReadMessagePack(std::string_view bytes, const RecordType& type, void* record);

// Reads the bytes into a new record; returns null for nil.
template <class Record> Ptr<Record> ReadMessagePack(std::string_view bytes) {
    Ptr<Record> record = MakePtr<Record>();
    if (!ReadMessagePack(bytes, Record::Type, record.Get())) return nullptr;
    return record;
}

std::string WriteMessagePack(const RecordType& type, const void* record);

template <class Record> std::string WriteMessagePack(const Record& record) {
    return WriteMessagePack(Record::Type, &record);
}

// Writes MessagePack value by value. After Map(n) come n keys and values in turn, after List(n) n values.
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
