#pragma once

#include "tools/pack/YamlText.h"

#include <map>

namespace Tools {

// A scene or template as it is written by hand, a node a line where possible:
//
//     - name: Panel
//       size: [600, 400]
//       with: {Image: {sprite: ui/panel}}
//       children:
//         - {name: Title, use: Text, anchor: top, at: [0, -40], with: {Label: {text: お知らせ, fontSize: 32}}}
//         - name: Close
//           use: ButtonPicture
//           with: {Button: {clicks: [{target: /Panel, call: OnClose}]}}
//
// A node's place: at [x, y], size [w, h], anchor (one point [x, y], two [x, y, x, y], or a name such as top,
// bottom-left, stretch, stretch-top), edges [left, bottom, right, top] for a stretched one, pivot, turn
// (degrees), scale. Also hidden: true, layer, tag.
//
// "use" takes another file of content/parts/ as the node: its own keys replace those of the part, "with"
// component by component and value by value, children are added, and "change" does the same for nodes further
// down:
//
//         - {name: Buy, use: Button, change: {Text: {with: {Label: {text: 購入}}}}}
//
// A component that says "instead" takes the place of one of the part's, and its values:
//
//         - {name: Top, use: Tab, with: {SoundToggle: {instead: Toggle, group: ..}}}
class SceneText {
public:
    explicit SceneText(std::filesystem::path partsFolder); // reads them now, once

    // Another one when any part has changed.
    const std::string& Fingerprint() const { return m_fingerprint; }

    // All root nodes with every "use" replaced. Raises SourceError with file, line and reason.
    YAML::Node Read(const std::filesystem::path& file) const;

    // The same as the text that the game loads.
    std::string Pack(const std::filesystem::path& file) const;
    std::string Pack(const std::filesystem::path& file, const std::string& text) const; // of that file

private:
    YAML::Node Read(const std::filesystem::path& file, const std::string& text) const;
    YAML::Node Expand(const YAML::Node& node, const std::string& file, int depth) const;
    void Merge(YAML::Node& base, const YAML::Node& over, const std::string& file, int depth) const;

    std::filesystem::path m_partsFolder;
    std::map<std::string, std::string> m_parts; // texts by file
    std::string m_fingerprint;
};

} // namespace Tools
