#include "server/master/MessagePack.h"

#include <bit>
#include <cstdint>
#include <json/json.h>

namespace Server {

namespace {

class Writer {
public:
    void Write(const Json::Value& value) {
        switch (value.type()) {
        case Json::nullValue:
            PutByte(0xC0);
            break;
        case Json::booleanValue:
            PutByte(value.asBool() ? 0xC3 : 0xC2);
            break;
        case Json::intValue:
        case Json::uintValue:
            WriteInteger(value);
            break;
        case Json::realValue:
            Put(0xCB, std::bit_cast<uint64_t>(value.asDouble()), 8);
            break;
        case Json::stringValue:
            WriteText(value.asString());
            break;
        case Json::arrayValue:
            WriteHead(value.size(), 0x90, 15, 0xDC);
            for (const Json::Value& element : value) Write(element);
            break;
        case Json::objectValue:
            WriteHead(value.size(), 0x80, 15, 0xDE);
            for (auto member = value.begin(); member != value.end(); ++member) {
                WriteText(member.name());
                Write(*member);
            }
            break;
        }
    }

    std::string Take() { return std::move(m_bytes); }

private:
    void PutByte(uint8_t byte) { m_bytes.push_back(static_cast<char>(byte)); }

    void Put(uint8_t mark, uint64_t bits, int size) {
        PutByte(mark);
        for (int shift = (size - 1) * 8; shift >= 0; shift -= 8) PutByte(static_cast<uint8_t>(bits >> shift));
    }

    void WriteInteger(const Json::Value& value) {
        if (value.isUInt64()) {
            const uint64_t number = value.asUInt64();
            if (number < 0x80)
                PutByte(static_cast<uint8_t>(number));
            else if (number <= UINT8_MAX)
                Put(0xCC, number, 1);
            else if (number <= UINT16_MAX)
                Put(0xCD, number, 2);
            else if (number <= UINT32_MAX)
                Put(0xCE, number, 4);
            else
                Put(0xCF, number, 8);
            return;
        }
        const int64_t number = value.asInt64();
        const auto bits = static_cast<uint64_t>(number);
        if (number >= -32)
            PutByte(static_cast<uint8_t>(number));
        else if (number >= INT8_MIN)
            Put(0xD0, bits, 1);
        else if (number >= INT16_MIN)
            Put(0xD1, bits, 2);
        else if (number >= INT32_MIN)
            Put(0xD2, bits, 4);
        else
            Put(0xD3, bits, 8);
    }

    void WriteText(const std::string& text) {
        if (text.size() > 31 && text.size() <= UINT8_MAX)
            Put(0xD9, text.size(), 1);
        else
            WriteHead(text.size(), 0xA0, 31, 0xDA);
        m_bytes += text;
    }

    // The count of what follows: in the mark itself where it fits, else in two or four bytes.
    void WriteHead(size_t count, uint8_t shortMark, size_t shortMost, uint8_t longMark) {
        if (count <= shortMost)
            PutByte(static_cast<uint8_t>(shortMark + count));
        else if (count <= UINT16_MAX)
            Put(longMark, count, 2);
        else
            Put(static_cast<uint8_t>(longMark + 1), count, 4);
    }

    std::string m_bytes;
};

} // namespace

std::string ToMessagePack(const Json::Value& value) {
    Writer writer;
    writer.Write(value);
    return writer.Take();
}

} // namespace Server
