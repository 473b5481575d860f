#include "engine/data/MessagePack.h"

#include <bit>
#include <limits>

namespace Engine {

// Writes the format and then a big-endian number.
template <class T> void MessagePackWriter::Put(uint8_t format, T value) {
    m_bytes.push_back(static_cast<char>(format));
    for (int shift = 8 * (sizeof(T) - 1); shift >= 0; shift -= 8)
        m_bytes.push_back(static_cast<char>(static_cast<uint64_t>(value) >> shift));
}

// Writes a count or length. One below the limit is part of the small format. The format for 32 bits is always
// the one after that for 16.
void MessagePackWriter::Head(uint8_t smallFormat, size_t smallLimit, uint8_t format16, size_t count) {
    if (count < smallLimit)
        m_bytes.push_back(static_cast<char>(smallFormat | count));
    else if (count <= 0xffff)
        Put(format16, static_cast<uint16_t>(count));
    else if (count <= 0xffffffff)
        Put(format16 + 1, static_cast<uint32_t>(count));
    else
        throw DataError("too much data for MessagePack");
}

void MessagePackWriter::Map(size_t count) {
    Head(FormatByte::SmallMap, 16, FormatByte::Map16, count);
}

void MessagePackWriter::List(size_t count) {
    Head(FormatByte::SmallList, 16, FormatByte::List16, count);
}

void MessagePackWriter::Text(std::string_view text) {
    constexpr size_t SmallLimit = 32;
    if (text.size() >= SmallLimit && text.size() <= 0xff) // lists and maps have no such format
        Put(FormatByte::Text8, static_cast<uint8_t>(text.size()));
    else
        Head(FormatByte::SmallText, SmallLimit, FormatByte::Text16, text.size());
    m_bytes += text;
}

void MessagePackWriter::Integer(int64_t value) {
    if (value >= -32 && value <= 127)
        m_bytes.push_back(static_cast<char>(value)); // without a format
    else if (value >= 0 && value <= 0xff)
        Put(FormatByte::Uint8, static_cast<uint8_t>(value));
    else if (value >= 0 && value <= 0xffff)
        Put(FormatByte::Uint16, static_cast<uint16_t>(value));
    else if (value >= 0 && value <= 0xffffffff)
        Put(FormatByte::Uint32, static_cast<uint32_t>(value));
    else if (value >= 0)
        Put(FormatByte::Uint64, static_cast<uint64_t>(value));
    else if (value >= std::numeric_limits<int8_t>::min())
        Put(FormatByte::Int8, static_cast<int8_t>(value));
    else if (value >= std::numeric_limits<int16_t>::min())
        Put(FormatByte::Int16, static_cast<int16_t>(value));
    else if (value >= std::numeric_limits<int32_t>::min())
        Put(FormatByte::Int32, static_cast<int32_t>(value));
    else
        Put(FormatByte::Int64, value);
}

void MessagePackWriter::Number(double value) {
    Put(FormatByte::Double, std::bit_cast<uint64_t>(value));
}

void MessagePackWriter::Flag(bool value) {
    m_bytes.push_back(static_cast<char>(value ? FormatByte::True : FormatByte::False));
}

void MessagePackWriter::Nil() {
    m_bytes.push_back(static_cast<char>(FormatByte::Nil));
}

namespace {

void WriteRecord(MessagePackWriter& writer, const RecordType& type, const void* record);

void WriteValue(MessagePackWriter& writer, const ValueType& type, const void* value) {
    switch (type.Form) {
    case ValueForm::Int32:
    case ValueForm::Enum: {
        int32_t number; // copied, because the value may be an enumeration
        std::memcpy(&number, value, sizeof number);
        writer.Integer(number);
        break;
    }
    case ValueForm::Text:
        writer.Text(*static_cast<const std::string*>(value));
        break;
    case ValueForm::List: {
        const std::span<const std::byte> bytes = type.Elements(value);
        writer.List(bytes.size() / type.Element->Size);
        for (size_t offset = 0; offset < bytes.size(); offset += type.Element->Size)
            WriteValue(writer, *type.Element, &bytes[offset]);
        break;
    }
    case ValueForm::Int64:
        writer.Integer(*static_cast<const int64_t*>(value));
        break;
    case ValueForm::Double:
        writer.Number(*static_cast<const double*>(value));
        break;
    case ValueForm::Float:
        writer.Number(*static_cast<const float*>(value));
        break;
    case ValueForm::Bool:
        writer.Flag(*static_cast<const bool*>(value));
        break;
    case ValueForm::Record:
        WriteRecord(writer, *type.Record, value);
        break;
    case ValueForm::Owned:
        if (const void* record = type.GetRecord(value))
            WriteRecord(writer, *type.Record, record);
        else
            writer.Nil();
        break;
    case ValueForm::Floats:
    case ValueForm::Link:
    case ValueForm::Asset:
        throw DataError("a member has a type that only scene files support");
    }
}

void WriteFields(MessagePackWriter& writer, const RecordType& type, const void* record) {
    if (type.Base) WriteFields(writer, *type.Base, record);
    for (const Field& field : type.Fields) {
        if (!field.Type) continue; // an operation
        writer.Text(field.Key);
        WriteValue(writer, *field.Type, static_cast<const std::byte*>(record) + field.Offset);
    }
}

size_t CountFields(const RecordType& type) {
    const size_t own = std::ranges::count_if(type.Fields, [](const Field& field) { return field.Type; });
    return own + (type.Base ? CountFields(*type.Base) : 0);
}

void WriteRecord(MessagePackWriter& writer, const RecordType& type, const void* record) {
    const size_t count = CountFields(type);
    if (count == 0) {
        writer.List(0); // a record without members is stored as a list
        return;
    }
    writer.Map(count);
    WriteFields(writer, type, record);
}

} // namespace

std::string WriteMessagePack(const RecordType& type, const void* record) {
    MessagePackWriter writer;
    WriteRecord(writer, type, record);
    return writer.Bytes();
}

} // namespace Engine
