#include "engine/data/MessagePack.h"

#include <bit>
#include <limits>

namespace Engine {

template <class T> void MessagePackWriter::Put(uint8_t format, T value) {
    m_bytes.push_back(static_cast<char>(format));
    for (int shift = 8 * (sizeof(T) - 1); shift >= 0; shift -= 8)
        m_bytes.push_back(static_cast<char>(static_cast<uint64_t>(value) >> shift));
}

void MessagePackWriter::Head(uint8_t shortFormat, size_t shortLimit, uint8_t longFormat, size_t count) {
    if (count < shortLimit)
        m_bytes.push_back(static_cast<char>(shortFormat | count));
    else if (count <= 0xffff)
        Put(longFormat, static_cast<uint16_t>(count));
    else if (count <= 0xffffffff)
        Put(longFormat + 1, static_cast<uint32_t>(count));
    else
        throw DataError("too much data for MessagePack");
}

void MessagePackWriter::Map(size_t count) {
    Head(0x80, 16, 0xde, count);
}

void MessagePackWriter::List(size_t count) {
    Head(0x90, 16, 0xdc, count);
}

void MessagePackWriter::Text(std::string_view text) {
    if (text.size() >= 32 && text.size() <= 0xff)
        Put(0xd9, static_cast<uint8_t>(text.size()));
    else
        Head(0xa0, 32, 0xda, text.size());
    m_bytes += text;
}

void MessagePackWriter::Integer(int64_t value) {
    if (value >= -32 && value <= 127)
        m_bytes.push_back(static_cast<char>(value));
    else if (value >= 0 && value <= 0xff)
        Put(0xcc, static_cast<uint8_t>(value));
    else if (value >= 0 && value <= 0xffff)
        Put(0xcd, static_cast<uint16_t>(value));
    else if (value >= 0 && value <= 0xffffffff)
        Put(0xce, static_cast<uint32_t>(value));
    else if (value >= 0)
        Put(0xcf, static_cast<uint64_t>(value));
    else if (value >= std::numeric_limits<int8_t>::min())
        Put(0xd0, static_cast<int8_t>(value));
    else if (value >= std::numeric_limits<int16_t>::min())
        Put(0xd1, static_cast<int16_t>(value));
    else if (value >= std::numeric_limits<int32_t>::min())
        Put(0xd2, static_cast<int32_t>(value));
    else
        Put(0xd3, value);
}

void MessagePackWriter::Number(double value) {
    Put(0xcb, std::bit_cast<uint64_t>(value));
}

void MessagePackWriter::Flag(bool value) {
    m_bytes.push_back(static_cast<char>(value ? 0xc3 : 0xc2));
}

void MessagePackWriter::Nil() {
    m_bytes.push_back(static_cast<char>(0xc0));
}

namespace {

void WriteRecord(MessagePackWriter& writer, const RecordType& type, const void* record);

void WriteValue(MessagePackWriter& writer, const ValueType& type, const void* value) {
    switch (type.Form) {
    case ValueForm::Int32:
    case ValueForm::Enum: {
        int32_t number;
        std::memcpy(&number, value, sizeof number);
        writer.Integer(number);
        break;
    }
    case ValueForm::Text:
        writer.Text(*static_cast<const std::string*>(value));
        break;
    case ValueForm::List: {
        const std::span<const std::byte> elements = type.Elements(value);
        writer.List(elements.size() / type.Element->Size);
        for (size_t at = 0; at < elements.size(); at += type.Element->Size)
            WriteValue(writer, *type.Element, &elements[at]);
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
        if (!field.Type) continue;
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
