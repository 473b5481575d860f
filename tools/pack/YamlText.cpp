#include "tools/pack/YamlText.h"

#include "tools/pack/Files.h"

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
        char code[8];
        std::snprintf(code, sizeof code, "\\u%04x", static_cast<unsigned>(letter));
        json += code;
    }
    json += '"';
}

// Accepts plain decimal numbers only: 007, .5 and 1e3 stay text.
bool IsNumber(const std::string& text) {
    const std::string_view digits = std::string_view(text).substr(text.starts_with('-'));
    if (digits.empty() || digits.find_first_not_of("0123456789.") != digits.npos) return false;
    const size_t point = digits.find('.');
    const bool isPadded = digits.size() > 1 && digits[0] == '0' && digits[1] != '.';
    return !isPadded && point != 0 && point != digits.size() - 1 &&
           digits.find('.', point + 1) == digits.npos;
}

void Append(std::string& json, const YAML::Node& node) {
    if (node.IsScalar()) {
        const std::string& text = node.Scalar();
        const bool isPlain = node.Tag() != "!" && (text == "true" || text == "false" || IsNumber(text));
        isPlain ? void(json += text) : AppendText(json, text);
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
