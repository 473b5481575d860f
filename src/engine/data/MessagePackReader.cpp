#include "engine/data/FieldFinder.h"
#include "engine/data/MessagePack.h"

#include <bit>
#include <limits>

namespace Engine {
namespace {

constexpr int MaxPackDepth = 32;

class Reader {
public:
    Reader(std::string_view bytes, const RecordType& type)
        : m_next(reinterpret_cast<const uint8_t*>(bytes.data())), m_end(m_next + bytes.size()),
          m_start(m_next), m_type(type), m_memoryLeft(64 * 1024 + 10 * bytes.size()) {}

    bool ReadRecord(const RecordType& type, void* record);

private:
    void ReadValue(const ValueType& type, void* value);
    void ReadList(const ValueType& type, void* list);
    int64_t ReadInteger();
    double ReadNumber();
    std::string_view ReadText(uint8_t format);
    size_t ReadMapCount();
    size_t ReadListCount();
    void Skip(uint64_t values);

    bool SkipNil() {
        if (m_next == m_end || *m_next != FormatByte::Nil) return false;
        ++m_next;
        return true;
    }
    uint8_t TakeByte() {
        if (m_next == m_end) Fail("unexpected end of data");
        return *m_next++;
    }
    template <class T> T Take();
    // Checks a count against the data left: each value takes at least a byte.
    size_t CheckedCount(size_t count) {
        if (count > Left()) Fail("a count is larger than the data left");
        return count;
    }
    size_t Left() const { return static_cast<size_t>(m_end - m_next); }
    [[noreturn]] void Fail(const char* reason) const;

    const uint8_t* m_next;
    const uint8_t* m_end;
    const uint8_t* m_start;
    const RecordType& m_type;
    size_t m_memoryLeft; // limits allocations, as a few bytes may announce many large rows
    int m_depth = 0;
};

void Reader::Fail(const char* reason) const {
    throw DataError(std::string(m_type.Name) + " cannot be read: " + reason + " (byte " +
                    std::to_string(m_next - m_start) + ")");
}

// Takes a big-endian number.
template <class T> T Reader::Take() {
    if (Left() < sizeof(T)) Fail("unexpected end of data");
    T value;
    std::memcpy(&value, m_next, sizeof value);
    m_next += sizeof value;
    if constexpr (sizeof(T) == 2) return __builtin_bswap16(value);
    if constexpr (sizeof(T) == 4) return __builtin_bswap32(value);
    if constexpr (sizeof(T) == 8) return __builtin_bswap64(value);
    return value;
}

int64_t Reader::ReadInteger() {
    const uint8_t format = TakeByte();
    // From -32 to 127, the format byte is the number itself.
    if (format < FormatByte::SmallMap) return format;
    if (format >= FormatByte::SmallNegative) return static_cast<int8_t>(format);
    switch (format) {
    case FormatByte::Uint8:
        return Take<uint8_t>();
    case FormatByte::Uint16:
        return Take<uint16_t>();
    case FormatByte::Uint32:
        return Take<uint32_t>();
    case FormatByte::Uint64: {
        const uint64_t value = Take<uint64_t>();
        if (value > std::numeric_limits<int64_t>::max()) Fail("an integer is out of range");
        return static_cast<int64_t>(value);
    }
    case FormatByte::Int8:
        return static_cast<int8_t>(Take<uint8_t>());
    case FormatByte::Int16:
        return static_cast<int16_t>(Take<uint16_t>());
    case FormatByte::Int32:
        return static_cast<int32_t>(Take<uint32_t>());
    case FormatByte::Int64:
        return static_cast<int64_t>(Take<uint64_t>());
    default:
        Fail("expected an integer");
    }
}

double Reader::ReadNumber() {
    if (m_next == m_end) Fail("unexpected end of data");
    switch (*m_next) {
    case FormatByte::Float:
        ++m_next;
        return std::bit_cast<float>(Take<uint32_t>());
    case FormatByte::Double:
        ++m_next;
        return std::bit_cast<double>(Take<uint64_t>());
    case FormatByte::Uint64: // may be too large for ReadInteger
        ++m_next;
        return static_cast<double>(Take<uint64_t>());
    default:
        return static_cast<double>(ReadInteger());
    }
}

std::string_view Reader::ReadText(uint8_t format) {
    size_t length = 0;
    if (format >= FormatByte::SmallText && format < FormatByte::Nil)
        length = format - FormatByte::SmallText;
    else if (format == FormatByte::Text8)
        length = Take<uint8_t>();
    else if (format == FormatByte::Text16)
        length = Take<uint16_t>();
    else if (format == FormatByte::Text32)
        length = Take<uint32_t>();
    else
        Fail("expected a string");
    if (length > Left()) Fail("unexpected end of data");
    const char* text = reinterpret_cast<const char*>(m_next);
    m_next += length;
    return {text, length};
}

size_t Reader::ReadMapCount() {
    const uint8_t format = TakeByte();
    if (format >= FormatByte::SmallMap && format < FormatByte::SmallList)
        return CheckedCount(format - FormatByte::SmallMap);
    if (format == FormatByte::Map16) return CheckedCount(Take<uint16_t>());
    if (format == FormatByte::Map32) return CheckedCount(Take<uint32_t>());
    Fail("expected a map");
}

size_t Reader::ReadListCount() {
    const uint8_t format = TakeByte();
    if (format >= FormatByte::SmallList && format < FormatByte::SmallText)
        return CheckedCount(format - FormatByte::SmallList);
    if (format == FormatByte::List16) return CheckedCount(Take<uint16_t>());
    if (format == FormatByte::List32) return CheckedCount(Take<uint32_t>());
    Fail("expected a list");
}

// The contents of lists and maps are added to the values still to skip, so that nesting needs no recursion.
void Reader::Skip(uint64_t values) {
    for (; values > 0; --values) {
        const uint8_t format = TakeByte();
        size_t length = 0; // of the bytes to skip
        const bool isSmallInteger = format < FormatByte::SmallMap || format >= FormatByte::SmallNegative;
        if (isSmallInteger) continue;
        if (format < FormatByte::SmallList)
            values += 2 * (format - FormatByte::SmallMap); // keys and values
        else if (format < FormatByte::SmallText)
            values += format - FormatByte::SmallList;
        else if (format < FormatByte::Nil)
            length = format - FormatByte::SmallText;
        else {
            switch (format) {
            case FormatByte::Nil:
            case FormatByte::False:
            case FormatByte::True:
                break;
            case FormatByte::Binary8:
            case FormatByte::Text8:
                length = Take<uint8_t>();
                break;
            case FormatByte::Binary16:
            case FormatByte::Text16:
                length = Take<uint16_t>();
                break;
            case FormatByte::Binary32:
            case FormatByte::Text32:
                length = Take<uint32_t>();
                break;
            case FormatByte::Extension8: // an extension has its type before the bytes
                length = size_t{1} + Take<uint8_t>();
                break;
            case FormatByte::Extension16:
                length = size_t{1} + Take<uint16_t>();
                break;
            case FormatByte::Extension32:
                length = size_t{1} + Take<uint32_t>();
                break;
            case FormatByte::Uint8:
            case FormatByte::Int8:
                length = sizeof(int8_t);
                break;
            case FormatByte::Uint16:
            case FormatByte::Int16:
                length = sizeof(int16_t);
                break;
            case FormatByte::Float:
            case FormatByte::Uint32:
            case FormatByte::Int32:
                length = sizeof(int32_t);
                break;
            case FormatByte::Double:
            case FormatByte::Uint64:
            case FormatByte::Int64:
                length = sizeof(int64_t);
                break;
            case FormatByte::List16:
                values += Take<uint16_t>();
                break;
            case FormatByte::List32:
                values += Take<uint32_t>();
                break;
            case FormatByte::Map16:
                values += 2 * uint64_t{Take<uint16_t>()};
                break;
            case FormatByte::Map32:
                values += 2 * uint64_t{Take<uint32_t>()};
                break;
            default:
                if (format < FormatByte::FirstFixedExtension || format > FormatByte::LastFixedExtension)
                    Fail("unknown format");
                length = 1 + (size_t{1} << (format - FormatByte::FirstFixedExtension));
            }
        }
        if (length > Left()) Fail("unexpected end of data");
        m_next += length;
        const uint64_t valuesLeft = values - 1;
        if (valuesLeft > Left()) Fail("a count is larger than the data left");
    }
}

bool Reader::ReadRecord(const RecordType& type, void* record) {
    if (SkipNil()) return false;
    if (++m_depth > MaxPackDepth) Fail("the data is nested too deeply");
    if (type.Fields.empty() && !type.Base) {
        Skip(ReadListCount()); // a record without members is stored as a list
    } else {
        FieldFinder fields(type);
        for (size_t count = ReadMapCount(); count > 0; --count) {
            const uint8_t format = TakeByte();
            const Field* field = format == FormatByte::Nil ? nullptr : fields.Find(ReadText(format));
            if (field)
                ReadValue(*field->Type, static_cast<std::byte*>(record) + field->Offset);
            else
                Skip(/*values=*/1);
        }
    }
    --m_depth;
    return true;
}

void Reader::ReadValue(const ValueType& type, void* value) {
    switch (type.Form) {
    case ValueForm::Int32:
    case ValueForm::Enum: {
        const int64_t number = ReadInteger();
        if (number != static_cast<int32_t>(number)) Fail("an integer is out of range");
        const auto fitting = static_cast<int32_t>(number);
        std::memcpy(value, &fitting, sizeof fitting);
        break;
    }
    case ValueForm::Text: {
        auto& text = *static_cast<std::string*>(value);
        if (SkipNil())
            text.clear();
        else
            text = ReadText(TakeByte());
        break;
    }
    case ValueForm::List:
        ReadList(type, value);
        break;
    case ValueForm::Int64:
        *static_cast<int64_t*>(value) = ReadInteger();
        break;
    case ValueForm::Double:
        *static_cast<double*>(value) = ReadNumber();
        break;
    case ValueForm::Float:
        *static_cast<float*>(value) = static_cast<float>(ReadNumber());
        break;
    case ValueForm::Bool: {
        const uint8_t format = TakeByte();
        if (format != FormatByte::False && format != FormatByte::True) Fail("expected true or false");
        *static_cast<bool*>(value) = format == FormatByte::True;
        break;
    }
    case ValueForm::Record:
        ReadRecord(*type.Record, value);
        break;
    case ValueForm::Owned:
        if (SkipNil()) {
            type.Clear(value);
            break;
        }
        ReadRecord(*type.Record, type.Make(value));
        break;
    case ValueForm::Floats:
    case ValueForm::Link:
    case ValueForm::Asset:
        Fail("a member has a type that only scene files support");
    }
}

void Reader::ReadList(const ValueType& type, void* list) {
    if (SkipNil()) {
        type.Resize(list, 0);
        return;
    }
    if (++m_depth > MaxPackDepth) Fail("the data is nested too deeply");
    const size_t count = ReadListCount();
    const size_t size = type.Element->Size;
    // Limits the memory, as a few bytes may announce many large rows.
    if (count > m_memoryLeft / size) Fail("a list is longer than the data allows");
    m_memoryLeft -= count * size;

    auto* element = static_cast<std::byte*>(type.Resize(list, count));
    size_t nilCount = 0;
    for (size_t i = 0; i < count; ++i) {
        if (type.Element->Form == ValueForm::Record) {
            const bool isNil = !ReadRecord(*type.Element->Record, element);
            if (isNil) {
                ++nilCount; // left out: the next record takes its place
                continue;
            }
        } else {
            ReadValue(*type.Element, element);
        }
        element += size;
    }
    if (nilCount) type.Truncate(list, count - nilCount);
    --m_depth;
}

} // namespace

bool ReadMessagePack(std::string_view bytes, const RecordType& type, void* record) {
    return Reader(bytes, type).ReadRecord(type, record);
}

} // namespace Engine
