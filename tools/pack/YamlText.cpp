#include "tools/pack/YamlText.h"

#include "tools/pack/Files.h"

#include <algorithm>
#include <cstdio>

namespace Tools {
namespace {

void AppendText(std::string& json, const std::string& text) {
    json += '"';
    for (const char letter : text) {
        if (letter == '"' || letter == '\\') json += '\\';
        if (static_cast<unsigned char>(letter) >= ' ') {
            json += letter;
            continue;
        }
        char code[8]; // control characters must be written as codes
        std::snprintf(code, sizeof code, "\\u%04x", static_cast<unsigned>(letter));
        json += code;
    }
    json += '"';
}

// Accepts plain decimal numbers only: 007, .5 and 1e3 stay text.
bool IsNumber(const std::string& text) {
    const std::string_view digits = std::string_view(text).substr(text.starts_with('-') ? 1 : 0);
    if (digits.empty() || digits.find_first_not_of("0123456789.") != digits.npos) return false;
    const bool isPadded = digits.size() > 1 && digits[0] == '0' && digits[1] != '.';
    const bool hasPointAtEdge = digits.front() == '.' || digits.back() == '.';
    return !isPadded && !hasPointAtEdge && std::ranges::count(digits, '.') <= 1;
}

void Append(std::string& json, const YAML::Node& node) {
    if (node.IsScalar()) {
        const std::string& text = node.Scalar();
        const bool isQuoted = node.Tag() == "!"; // how the parser marks quoted texts
        if (!isQuoted && (text == "true" || text == "false" || IsNumber(text)))
            json += text;
        else
            AppendText(json, text);
    } else if (node.IsSequence()) {
        json += '[';
        for (const YAML::Node& entry : node) {
            if (json.back() != '[') json += ',';
            Append(json, entry);
        }
        json += ']';
    } else if (node.IsMap()) {
        json += '{';
        for (const auto& entry : node) {
            if (json.back() != '{') json += ',';
            AppendText(json, entry.first.Scalar());
            json += ':';
            Append(json, entry.second);
        }
        json += '}';
    } else {
        json += "null";
    }
}

} // namespace

YAML::Node ReadYaml(const std::filesystem::path& file) {
    return ReadYaml(file, ReadFile(file));
}
YAML::Node ReadYaml(const std::filesystem::path& file, const std::string& text) {
    try {
        return YAML::Load(text);
    } catch (const YAML::ParserException& error) {
        throw SourceError(file, error.mark, error.msg);
    }
}

std::string ToJson(const YAML::Node& node) {
    std::string json;
    Append(json, node);
    return json;
}

} // namespace Tools
