#include "tools/settings/LocalSettings.h"

#include <openssl/rand.h>
#include <yaml-cpp/yaml.h>

#include <fstream>
#include <sstream>
#include <stdexcept>
#include <string>

namespace Tools {

namespace {

constexpr std::string_view Empty = ": \"\""; // the end of a line without a value

std::string RandomKey() {
    unsigned char bytes[24];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("can't generate random numbers");
    std::string key;
    for (const unsigned char byte : bytes) {
        constexpr char digits[] = "0123456789abcdef";
        key += {digits[byte >> 4], digits[byte & 15]};
    }
    return key;
}

bool IsSecret(std::string_view name) {
    return name.ends_with("ConsumerKey") || name.ends_with("ConsumerSecret");
}

} // namespace

void PrepareLocalSettings(const std::filesystem::path& plain, const std::filesystem::path& copy) {
    std::ifstream source(plain);
    if (!source) throw std::runtime_error("cannot read " + plain.string());
    const YAML::Node earlier = std::filesystem::exists(copy) ? YAML::LoadFile(copy.string()) : YAML::Node();
    const auto valueBefore = [&earlier](const std::string& name, const std::string& otherwise) {
        return earlier.IsMap() ? earlier[name].as<std::string>(otherwise) : otherwise;
    };
    const auto usualPort = YAML::LoadFile(plain.string())["PortHttp"].as<std::string>();
    const std::string port = valueBefore("PortHttp", usualPort);

    std::ostringstream text;
    for (std::string line; std::getline(source, line);) {
        // Many other settings repeat the port.
        if (const size_t place = line.find(usualPort); place != std::string::npos)
            line.replace(place, usualPort.size(), port);

        const std::string name = line.ends_with(Empty) ? line.substr(0, line.size() - Empty.size()) : "";
        if (IsSecret(name)) {
            const std::string key = valueBefore(name, "");
            line = name + ": \"" + (key.empty() ? RandomKey() : key) + "\"";
        }
        text << line << '\n';
    }

    std::filesystem::create_directories(copy.parent_path());
    const std::filesystem::path fresh = copy.string() + ".new";
    std::ofstream(fresh).close(); // empty until nobody else may read it
    std::filesystem::permissions(fresh,
                                 std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    if (!(std::ofstream(fresh) << text.view() << std::flush))
        throw std::runtime_error("cannot write " + fresh.string());
    std::filesystem::rename(fresh, copy);
}

} // namespace Tools
