#pragma once

#include <yaml-cpp/yaml.h>

#include <filesystem>
#include <stdexcept>
#include <string>

namespace Tools {

// An error in a source file: "file:line: reason".
class SourceError : public std::runtime_error {
public:
    SourceError(const std::filesystem::path& file, int line, const std::string& reason)
        : std::runtime_error(file.string() + ":" + std::to_string(line) + ": " + reason) {}
    SourceError(const std::filesystem::path& file, const YAML::Mark& mark, const std::string& reason)
        : SourceError(file, mark.line + 1, reason) {}
};

// Throws SourceError if the file isn't valid YAML.
YAML::Node ReadYaml(const std::filesystem::path& file);
YAML::Node ReadYaml(const std::filesystem::path& file, const std::string& text); // the file's text

// Quoted scalars stay text. Others become numbers or booleans if they look like it.
std::string ToJson(const YAML::Node& node);

} // namespace Tools
