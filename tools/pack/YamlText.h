#pragma once

#include <yaml-cpp/yaml.h>

#include <filesystem>
#include <stdexcept>
#include <string>

namespace Tools {

// Something is wrong with a source: "file:line: reason".
class SourceError : public std::runtime_error {
public:
    SourceError(const std::filesystem::path& file, int line, const std::string& reason)
        : std::runtime_error(file.string() + ":" + std::to_string(line) + ": " + reason) {}
    SourceError(const std::filesystem::path& file, const YAML::Mark& mark, const std::string& reason)
        : SourceError(file, mark.line + 1, reason) {}
};

// Raises SourceError when it is no YAML.
YAML::Node ReadYaml(const std::filesystem::path& file);
YAML::Node ReadYaml(const std::filesystem::path& file, const std::string& text); // of that file

// Quoted scalars stay text, others become numbers and flags where they look like it.
std::string ToJson(const YAML::Node& node);

} // namespace Tools
