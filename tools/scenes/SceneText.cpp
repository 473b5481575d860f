#include "tools/scenes/SceneText.h"

namespace Tools {
namespace {

constexpr int DeepestUse = 8;

YAML::Node LoadFile(const std::filesystem::path& file) {
    try {
        return YAML::LoadFile(file.string());
    } catch (const YAML::ParserException& error) {
        throw SceneError(file.string(), error.mark, error.msg);
    } catch (const YAML::BadFile&) {
        throw SceneError(file.string(), {}, "can't be read");
    }
}

YAML::Node FindChild(const YAML::Node& node, const std::string& path) {
    const size_t slash = path.find('/');
    for (YAML::Node child : node["children"])
        if (child["name"].as<std::string>("") == path.substr(0, slash))
            return slash == std::string::npos ? child : FindChild(child, path.substr(slash + 1));
    return YAML::Node(YAML::NodeType::Undefined);
}

void Replace(YAML::Node base, const YAML::Node& over) {
    for (const auto& entry : over) {
        const std::string key = entry.first.as<std::string>();
        if (base[key] && base[key].IsMap() && entry.second.IsMap())
            Replace(base[key], entry.second);
        else
            base[key] = YAML::Clone(entry.second);
    }
}

void AppendQuoted(std::string& json, const std::string& text) {
    json += '"';
    for (const char letter : text) {
        if (letter == '"' || letter == '\\') json += '\\';
        if (letter == '\n')
            json += "\\n";
        else if (letter == '\t')
            json += "\\t";
        else
            json += letter;
    }
    json += '"';
}

// Only what reads back the same is a number: 007 stays text.
bool IsNumber(const std::string& text) {
    const std::string_view digits = std::string_view(text).substr(text.starts_with('-'));
    if (digits.empty() || digits.find_first_not_of("0123456789.") != digits.npos) return false;
    const size_t point = digits.find('.');
    const bool isPadded = digits.size() > 1 && digits[0] == '0' && digits[1] != '.';
    return !isPadded && point != 0 && point != digits.size() - 1 &&
           digits.find('.', point + 1) == digits.npos;
}

void AppendJson(std::string& json, const YAML::Node& node) {
    if (node.IsScalar()) {
        const bool isPlain = node.Tag() != "!";
        const std::string& text = node.Scalar();
        if (isPlain && (text == "true" || text == "false" || IsNumber(text)))
            json += text;
        else
            AppendQuoted(json, text);
    } else if (node.IsSequence()) {
        json += '[';
        for (const YAML::Node& entry : node) {
            if (json.back() != '[') json += ',';
            AppendJson(json, entry);
        }
        json += ']';
    } else if (node.IsMap()) {
        json += '{';
        for (const auto& entry : node) {
            if (json.back() != '{') json += ',';
            AppendQuoted(json, entry.first.Scalar());
            json += ':';
            AppendJson(json, entry.second);
        }
        json += '}';
    } else {
        json += "null";
    }
}

} // namespace

std::string SceneText::Pack(const std::filesystem::path& file) const {
    std::string json;
    AppendJson(json, Read(file));
    return json;
}

YAML::Node SceneText::Read(const std::filesystem::path& file) const {
    const YAML::Node text = LoadFile(file);
    YAML::Node roots(YAML::NodeType::Sequence);
    if (text.IsMap())
        roots.push_back(Expand(text, file.string(), 0));
    else if (text.IsSequence())
        for (const YAML::Node& node : text) roots.push_back(Expand(node, file.string(), 0));
    else
        throw SceneError(file.string(), text.Mark(), "holds no node");
    return roots;
}

YAML::Node SceneText::Expand(const YAML::Node& node, const std::string& file, int depth) const {
    if (!node.IsMap()) throw SceneError(file, node.Mark(), "a node must be a map");
    if (depth > DeepestUse) throw SceneError(file, node.Mark(), "parts use each other in a circle");
    if (!node["use"]) {
        if (!node["name"]) throw SceneError(file, node.Mark(), "a node needs a name");
        YAML::Node expanded = YAML::Clone(node);
        YAML::Node children(YAML::NodeType::Sequence);
        for (const YAML::Node& child : node["children"]) children.push_back(Expand(child, file, depth));
        if (children.size() > 0) expanded["children"] = children;
        return expanded;
    }
    const std::string part = node["use"].as<std::string>();
    const std::filesystem::path partFile = m_partsFolder / (part + ".yaml");
    if (part.find("..") != std::string::npos || !std::filesystem::exists(partFile))
        throw SceneError(file, node["use"].Mark(), "there is no part " + part);
    const YAML::Node text = LoadFile(partFile);
    YAML::Node base = Expand(text.IsSequence() ? text[0] : text, partFile.string(), depth + 1);
    Merge(base, node, file, depth);
    return base;
}

void SceneText::Merge(YAML::Node& base, const YAML::Node& over, const std::string& file, int depth) const {
    YAML::Node children(YAML::NodeType::Sequence);
    for (const YAML::Node& child : base["children"]) children.push_back(child);
    for (const auto& entry : over) {
        const std::string key = entry.first.as<std::string>();
        if (key == "use" || key == "children") continue; // which come last, after the changes
        if (key == "change") {
            for (const auto& change : entry.second) {
                const std::string path = change.first.as<std::string>();
                YAML::Node child = FindChild(base, path);
                if (!child.IsDefined())
                    throw SceneError(file, change.first.Mark(), "the part has no node " + path);
                Merge(child, change.second, file, depth);
            }
        } else if (key == "with" && base["with"]) {
            Replace(base["with"], entry.second);
        } else {
            base[key] = YAML::Clone(entry.second);
        }
    }
    for (const YAML::Node& child : over["children"]) children.push_back(Expand(child, file, depth));
    if (children.size() > 0) base["children"] = children;
}

} // namespace Tools
