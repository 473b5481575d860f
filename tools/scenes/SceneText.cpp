#include "tools/scenes/SceneText.h"

#include "engine/data/Digest.h"
#include "tools/pack/Files.h"

namespace Tools {
namespace {

constexpr int DeepestUse = 8; // of parts within parts

// Returns the node at a path like "Panel/Title", or an undefined one.
YAML::Node FindChild(const YAML::Node& node, const std::string& path) {
    const size_t slash = path.find('/');
    for (YAML::Node child : node["children"])
        if (child["name"].as<std::string>("") == path.substr(0, slash))
            return slash == std::string::npos ? child : FindChild(child, path.substr(slash + 1));
    return YAML::Node(YAML::NodeType::Undefined);
}

// Copies the values of `over` into `base`, and merges the maps that both have. Nodes are references, so this
// changes the caller's `base`.
void Replace(YAML::Node base, const YAML::Node& over) {
    for (const auto& entry : over) {
        const std::string key = entry.first.as<std::string>();
        if (base[key] && base[key].IsMap() && entry.second.IsMap())
            Replace(base[key], entry.second);
        else
            base[key] = YAML::Clone(entry.second);
    }
}

void ReplaceComponents(YAML::Node base, const YAML::Node& over) {
    // A component with "instead" first takes over the values of the one that it names.
    for (const auto& entry : over) {
        const YAML::Node instead = entry.second.IsMap() ? entry.second["instead"] : YAML::Node();
        if (!instead.IsDefined() || instead.IsNull()) continue;
        base[entry.first.as<std::string>()] = base[instead.as<std::string>()];
        base.remove(instead.as<std::string>());
    }
    Replace(base, over);
    for (auto component : base)
        if (component.second.IsMap()) component.second.remove("instead");
}

} // namespace

SceneText::SceneText(std::filesystem::path partsFolder) : m_partsFolder(std::move(partsFolder)) {
    if (!std::filesystem::exists(m_partsFolder)) return;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(m_partsFolder))
        if (entry.is_regular_file() && entry.path().extension() == ".yaml")
            m_parts[entry.path().lexically_relative(m_partsFolder).generic_string()] = ReadFile(entry.path());
    std::string all;
    for (const auto& [name, text] : m_parts) all += name + '\n' + text;
    m_fingerprint = Engine::DigestOf(all);
}

std::string SceneText::Pack(const std::filesystem::path& file) const {
    return Pack(file, ReadFile(file));
}
std::string SceneText::Pack(const std::filesystem::path& file, const std::string& text) const {
    return ToJson(Read(file, text));
}

YAML::Node SceneText::Read(const std::filesystem::path& file) const {
    return Read(file, ReadFile(file));
}
YAML::Node SceneText::Read(const std::filesystem::path& file, const std::string& written) const {
    const YAML::Node text = ReadYaml(file, written);
    YAML::Node roots(YAML::NodeType::Sequence);
    if (text.IsMap())
        roots.push_back(Expand(text, file.string(), /*depth=*/0));
    else if (text.IsSequence())
        for (const YAML::Node& node : text) roots.push_back(Expand(node, file.string(), /*depth=*/0));
    else
        throw SourceError(file.string(), text.Mark(), "expected a node or a list of nodes");
    return roots;
}

YAML::Node SceneText::Expand(const YAML::Node& node, const std::string& file, int depth) const {
    if (!node.IsMap()) throw SourceError(file, node.Mark(), "a node must be a map");
    if (depth > DeepestUse) throw SourceError(file, node.Mark(), "parts use each other in a loop");

    if (!node["use"]) {
        if (!node["name"]) throw SourceError(file, node.Mark(), "a node needs a name");
        YAML::Node expanded = YAML::Clone(node);
        YAML::Node children(YAML::NodeType::Sequence);
        for (const YAML::Node& child : node["children"]) children.push_back(Expand(child, file, depth));
        if (children.size() > 0) expanded["children"] = children;
        return expanded;
    }

    const std::string part = node["use"].as<std::string>();
    const auto written = m_parts.find(part + ".yaml");
    if (written == m_parts.end()) throw SourceError(file, node["use"].Mark(), "there is no part " + part);
    const std::filesystem::path partFile = m_partsFolder / written->first;
    const YAML::Node text = ReadYaml(partFile, written->second);
    const YAML::Node root = text.IsSequence() ? text[0] : text;
    YAML::Node base = Expand(root, partFile.string(), depth + 1);
    Merge(base, node, file, depth);
    return base;
}

void SceneText::Merge(YAML::Node& base, const YAML::Node& over, const std::string& file, int depth) const {
    YAML::Node children(YAML::NodeType::Sequence);
    for (const YAML::Node& child : base["children"]) children.push_back(child);
    for (const auto& entry : over) {
        const std::string key = entry.first.as<std::string>();
        if (key == "use" || key == "children") continue; // children come last, after the changes
        if (key == "change") {
            for (const auto& change : entry.second) {
                const std::string path = change.first.as<std::string>();
                YAML::Node child = FindChild(base, path);
                if (!child.IsDefined())
                    throw SourceError(file, change.first.Mark(), "the part has no node " + path);
                Merge(child, change.second, file, depth);
            }
        } else if (key == "with" && base["with"]) {
            ReplaceComponents(base["with"], entry.second);
        } else {
            base[key] = YAML::Clone(entry.second);
        }
    }
    for (const YAML::Node& child : over["children"]) children.push_back(Expand(child, file, depth));
    if (children.size() > 0) base["children"] = children;
}

} // namespace Tools
