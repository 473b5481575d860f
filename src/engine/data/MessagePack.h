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

// The first byte of each value, which tells its type. Any byte below SmallMap or from SmallNegative on is a
// small integer in itself.
struct FormatByte {
    static constexpr uint8_t SmallMap = 0x80, SmallList = 0x90, SmallText = 0xa0; // plus the count or length
    static constexpr uint8_t Nil = 0xc0, False = 0xc2, True = 0xc3;
    // These are followed by a count or length of 8, 16 or 32 bits.
    static constexpr uint8_t Binary8 = 0xc4, Binary16 = 0xc5, Binary32 = 0xc6;
    static constexpr uint8_t Extension8 = 0xc7, Extension16 = 0xc8, Extension32 = 0xc9;
    static constexpr uint8_t Text8 = 0xd9, Text16 = 0xda, Text32 = 0xdb;
    static constexpr uint8_t List16 = 0xdc, List32 = 0xdd, Map16 = 0xde, Map32 = 0xdf;
    // These are followed by a number of that size.
    static constexpr uint8_t Float = 0xca, Double = 0xcb;
    static constexpr uint8_t Uint8 = 0xcc, Uint16 = 0xcd, Uint32 = 0xce, Uint64 = 0xcf;
    static constexpr uint8_t Int8 = 0xd0, Int16 = 0xd1, Int32 = 0xd2, Int64 = 0xd3;
    // Extensions of 1, 2, 4, 8 and 16 bytes.
    static constexpr uint8_t FirstFixedExtension = 0xd4, LastFixedExtension = 0xd8;
    static constexpr uint8_t SmallNegative = 0xe0;
};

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
    void Head(uint8_t smallFormat, size_t smallLimit, uint8_t format16, size_t count);

    std::string m_bytes;
};

} // namespace Engine
