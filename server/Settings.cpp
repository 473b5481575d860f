#include "server/Settings.h"

#include <yaml-cpp/yaml.h>

#include <stdexcept>

namespace Server {

std::map<std::string, std::string> ReadConsumers(const std::filesystem::path& settings) {
    if (!std::filesystem::exists(settings)) throw std::runtime_error(settings.string() + " doesn't exist");
    const YAML::Node values = YAML::LoadFile(settings.string());
    std::map<std::string, std::string> consumers;
    for (const std::string prefix : {"", "Review"}) { // the latter is used while the store reviews a version
        const auto key = values[prefix + "AppConsumerKey"].as<std::string>("");
        const auto secret = values[prefix + "AppConsumerSecret"].as<std::string>("");
        if (key.empty() || secret.empty())
            throw std::runtime_error(settings.string() + ": " + prefix + "AppConsumerKey or " + prefix +
                                     "AppConsumerSecret is missing");
        consumers[key] = secret;
    }
    return consumers;
}

} // namespace Server
