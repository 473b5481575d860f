#include "tools/bundles/BundleRules.h"

#include "tools/pack/YamlText.h"

#include <fnmatch.h>

namespace Tools {

BundleRules::BundleRules(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return;
    for (const auto& entry : ReadYaml(file)) {
        const std::string& category = entry.first.Scalar();
        if (category != "Preload" && category != "Tutorial" && category != "Normal")
            throw SourceError(file, entry.first.Mark(),
                              "unknown category " + category + ": expected Preload, Tutorial or Normal");
        for (const YAML::Node& pattern : entry.second) m_categories.emplace_back(pattern.Scalar(), category);
    }
}

std::string BundleRules::CategoryOf(const std::string& bundle) const {
    for (const auto& [pattern, category] : m_categories)
        if (fnmatch(pattern.c_str(), bundle.c_str(), 0) == 0) return category;
    return "Normal";
}

} // namespace Tools
