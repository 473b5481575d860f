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
        if (m_next == m_end || *m_next != 0xc0) return false;
        ++m_next;
        return true;
    }
    uint8_t TakeByte() {
        if (m_next == m_end) Fail("unexpected end of data");
        return *m_next++;
    }
    template <class T> T Take();
    // Checks a count against the data left: each value takes at least a byte.
    size_t Counted(size_t count) {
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
    if (format < 0x80) return format;
    if (format >= 0xe0) return static_cast<int8_t>(format);
    switch (format) {
    case 0xcc:
        return Take<uint8_t>();
    case 0xcd:
        return Take<uint16_t>();
    case 0xce:
        return Take<uint32_t>();
    case 0xcf: {
        const uint64_t value = Take<uint64_t>();
        if (value > std::numeric_limits<int64_t>::max()) Fail("an integer is out of range");
        return static_cast<int64_t>(value);
    }
    case 0xd0:
        return static_cast<int8_t>(Take<uint8_t>());
    case 0xd1:
        return static_cast<int16_t>(Take<uint16_t>());
    case 0xd2:
        return static_cast<int32_t>(Take<uint32_t>());
    case 0xd3:
        return static_cast<int64_t>(Take<uint64_t>());
    default:
        Fail("expected an integer");
    }
}

double Reader::ReadNumber() {
    if (m_next != m_end) {
        if (*m_next == 0xca) return ++m_next, std::bit_cast<float>(Take<uint32_t>());
        if (*m_next == 0xcb) return ++m_next, std::bit_cast<double>(Take<uint64_t>());
        if (*m_next == 0xcf) return ++m_next, static_cast<double>(Take<uint64_t>());
    }
    return static_cast<double>(ReadInteger());
}

std::string_view Reader::ReadText(uint8_t format) {
    size_t length = 0;
    if (format >= 0xa0 && format < 0xc0)
        length = format & 0x1f;
    else if (format == 0xd9)
        length = Take<uint8_t>();
    else if (format == 0xda)
        length = Take<uint16_t>();
    else if (format == 0xdb)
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
    if (format >= 0x80 && format < 0x90) return Counted(format & 0x0f);
    if (format == 0xde) return Counted(Take<uint16_t>());
    if (format == 0xdf) return Counted(Take<uint32_t>());
    Fail("expected a map");
}

size_t Reader::ReadListCount() {
    const uint8_t format = TakeByte();
    if (format >= 0x90 && format < 0xa0) return Counted(format & 0x0f);
    if (format == 0xdc) return Counted(Take<uint16_t>());
    if (format == 0xdd) return Counted(Take<uint32_t>());
    Fail("expected a list");
}

void Reader::Skip(uint64_t values) {
    for (; values > 0; --values) {
        const uint8_t format = TakeByte();
        size_t length = 0;
        if (format < 0x80 || format >= 0xe0) continue;
        if (format < 0x90)
            values += 2 * (format & 0x0f);
        else if (format < 0xa0)
            values += format & 0x0f;
        else if (format < 0xc0)
            length = format & 0x1f;
        else {
            switch (format) {
            case 0xc0: // nil, false, true
            case 0xc2:
            case 0xc3:
                break;
            case 0xc4: // bytes and texts
            case 0xd9:
                length = Take<uint8_t>();
                break;
            case 0xc5:
            case 0xda:
                length = Take<uint16_t>();
                break;
            case 0xc6:
            case 0xdb:
                length = Take<uint32_t>();
                break;
            case 0xc7:
                length = size_t{1} + Take<uint8_t>();
                break; // extensions: a type and bytes
            case 0xc8:
                length = size_t{1} + Take<uint16_t>();
                break;
            case 0xc9:
                length = size_t{1} + Take<uint32_t>();
                break;
            case 0xd4:
            case 0xd5:
            case 0xd6:
            case 0xd7:
            case 0xd8:
                length = 1 + (size_t{1} << (format - 0xd4));
                break;
            case 0xcc:
            case 0xd0:
                length = 1;
                break;
            case 0xcd:
            case 0xd1:
                length = 2;
                break;
            case 0xca:
            case 0xce:
            case 0xd2:
                length = 4;
                break;
            case 0xcb:
            case 0xcf:
            case 0xd3:
                length = 8;
                break;
            case 0xdc:
                values += Take<uint16_t>();
                break;
            case 0xdd:
                values += Take<uint32_t>();
                break;
            case 0xde:
                values += 2 * uint64_t{Take<uint16_t>()};
                break;
            case 0xdf:
                values += 2 * uint64_t{Take<uint32_t>()};
                break;
            default:
                Fail("unknown format");
            }
        }
        if (length > Left()) Fail("unexpected end of data");
        m_next += length;
        if (values - 1 > Left()) Fail("a count is larger than the data left");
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
            const Field* field = format == 0xc0 ? nullptr : fields.Find(ReadText(format));
            if (field)
                ReadValue(*field->Type, static_cast<std::byte*>(record) + field->Offset);
            else
                Skip(1);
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
        if (format != 0xc2 && format != 0xc3) Fail("expected true or false");
        *static_cast<bool*>(value) = format == 0xc3;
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
    if (count > m_memoryLeft / size) Fail("a list is longer than the data allows");
    m_memoryLeft -= count * size;

    auto* element = static_cast<std::byte*>(type.Resize(list, count));
    size_t missing = 0;
    for (size_t i = 0; i < count; ++i) {
        if (type.Element->Form == ValueForm::Record) {
            if (!ReadRecord(*type.Element->Record, element)) {
                ++missing;
                continue;
            }
        } else {
            ReadValue(*type.Element, element);
        }
        element += size;
    }
    if (missing) type.Truncate(list, count - missing);
    --m_depth;
}

} // namespace

bool ReadMessagePack(std::string_view bytes, const RecordType& type, void* record) {
    return Reader(bytes, type).ReadRecord(type, record);
}

} // namespace Engine
