#pragma once

#include "tools/pack/YamlText.h"

#include <map>

namespace Tools {

// Reads scenes and templates, which are written by hand, one node per line where possible:
//
//     - name: Panel
//       size: [600, 400]
//       with: {Image: {sprite: ui/panel}}
//       children:
//         - {name: Title, use: Text, anchor: top, at: [0, -40], with: {Label: {text: 案内, fontSize: 32}}}
//         - name: Close
//           use: ButtonPicture
//           with: {Button: {clicks: [{target: /Panel, call: OnClose}]}}
//
// These keys place a node: at [x, y], size [w, h], anchor (one point [x, y], two [x, y, x, y], or a name such
// as top, bottom-left, stretch, stretch-top), edges [left, bottom, right, top] for a stretched node, pivot,
// turn (degrees) and scale. There are also "hidden: true", layer and tag.
//
// "use" inserts a part, another file in content/parts/, as the node. The node's own keys replace those of the
// part. "with" is merged component by component and value by value, children are added, and "change" does the
// same for nodes further down:
//
//         - {name: Buy, use: Button, change: {Text: {with: {Label: {text: 購入}}}}}
//
// A component with "instead" replaces one of the part's components and takes over its values:
//
//         - {name: Top, use: Tab, with: {SoundToggle: {instead: Toggle, group: ..}}}
class SceneText {
public:
    explicit SceneText(std::filesystem::path partsFolder); // reads all parts

    // Changes whenever any part changes.
    const std::string& Fingerprint() const { return m_fingerprint; }

    // Returns all root nodes, with every "use" resolved. Throws SourceError with file, line and reason.
    YAML::Node Read(const std::filesystem::path& file) const;

    // Returns the same nodes as JSON, which is what the game loads.
    std::string Pack(const std::filesystem::path& file) const;
    std::string Pack(const std::filesystem::path& file, const std::string& text) const; // the file's text

private:
    YAML::Node Read(const std::filesystem::path& file, const std::string& text) const;
    YAML::Node Expand(const YAML::Node& node, const std::string& file, int depth) const;
    void Merge(YAML::Node& base, const YAML::Node& over, const std::string& file, int depth) const;

    std::filesystem::path m_partsFolder;
    std::map<std::string, std::string> m_parts; // texts by file
    std::string m_fingerprint;
};

} // namespace Tools
