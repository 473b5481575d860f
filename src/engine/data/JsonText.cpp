#include "engine/data/Json.h"
#include "engine/text/Utf.h"

#include <charconv>

namespace Engine {
namespace {

// Alphabetical order that ignores case, except between keys that are otherwise equal.
bool ComesBefore(std::string_view a, std::string_view b) {
    constexpr auto lower = [](char c) { return LowerCase(c); };
    const auto [inA, inB] = std::ranges::mismatch(a, b, {}, lower, lower);
    if (inA == a.end() && inB == b.end()) return b < a;          // lower-case letters first
    if (inA == a.end() || inB == b.end()) return inA == a.end(); // the shorter one first
    return static_cast<unsigned char>(lower(*inA)) < static_cast<unsigned char>(lower(*inB));
}

void WriteText(std::string& out, std::string_view text) {
    out += '"';
    for (const char c : text) {
        switch (c) {
        case '"':
            out += "\\\"";
            break;
        case '\\':
            out += "\\\\";
            break;
        case '\n':
            out += "\\n";
            break;
        case '\r':
            out += "\\r";
            break;
        case '\t':
            out += "\\t";
            break;
        default:
            if (static_cast<unsigned char>(c) >= 0x20) {
                out += c;
                break;
            }
            // Other control characters are written by number.
            constexpr std::string_view digits = "0123456789abcdef";
            out += "\\u00";
            out += digits[c >> 4];
            out += digits[c & 15];
        }
    }
    out += '"';
}

// Always with a point or an exponent, so that it isn't read as an integer later.
void WriteNumber(std::string& out, double number) {
    if (!std::isfinite(number)) {
        out += "null";
        return;
    }
    char digits[32];
    const char* end = std::to_chars(digits, digits + sizeof digits, number).ptr;
    const std::string_view written(digits, end);
    out += written;
    if (written.find_first_of(".e") == written.npos) out += ".0";
}

void WriteInteger(std::string& out, int64_t number) {
    char digits[32];
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

void Write(std::string& out, const Json& json) {
    switch (json.GetKind()) {
    case Json::Kind::Missing:
        out += "null";
        break;
    case Json::Kind::Flag:
        out += json.Flag() ? "true" : "false";
        break;
    case Json::Kind::Integer:
        WriteInteger(out, json.ToLong());
        break;
    case Json::Kind::Number:
        WriteNumber(out, json.Number());
        break;
    case Json::Kind::Text:
        WriteText(out, json.Text());
        break;
    case Json::Kind::List:
        out += '[';
        for (const Json& element : json.Elements()) {
            if (out.back() != '[') out += ',';
            Write(out, element);
        }
        out += ']';
        break;
    case Json::Kind::Dictionary: {
        std::vector<Json::Member> members = json.Members();
        std::ranges::stable_sort(members, ComesBefore, &Json::Member::first);
        out += '{';
        for (size_t i = 0; i < members.size(); ++i) {
            // If a key occurs twice, only the last one is written.
            if (i + 1 < members.size() && members[i].first == members[i + 1].first) continue;
            if (out.back() != '{') out += ',';
            WriteText(out, members[i].first);
            out += ':';
            Write(out, members[i].second);
        }
        out += '}';
        break;
    }
    }
}

void WriteIndented(std::string& out, const Json& json, size_t depth) {
    if (json.Count() == 0) return Write(out, json); // also anything that is neither a list nor a dictionary
    const bool isList = json.GetKind() == Json::Kind::List;
    const auto startLine = [&](size_t lineDepth) { out.append("\n").append(lineDepth * 4, ' '); };
    const char* separator = ""; // none before the first entry
    const auto startEntry = [&] {
        out += std::exchange(separator, ",");
        startLine(depth + 1);
    };
    out += isList ? '[' : '{';
    for (const Json& element : json.Elements()) {
        startEntry();
        WriteIndented(out, element, depth + 1);
    }
    for (const auto& [name, value] : json.Members()) {
        startEntry();
        WriteText(out, name);
        out += ": ";
        WriteIndented(out, value, depth + 1);
    }
    startLine(depth);
    out += isList ? ']' : '}';
}

} // namespace

std::string Json::ToIndentedText() const {
    std::string text;
    WriteIndented(text, *this, /*depth=*/0);
    return text;
}

std::string Json::ToText() const {
    std::string text;
    Write(text, *this);
    return text;
}

} // namespace Engine
