#include "server/storage/JsonText.h"

#include <json/reader.h>
#include <json/writer.h>

#include <fstream>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace Server {

Json::Value ReadJson(std::string_view text) {
    const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    Json::Value value;
    std::string faults;
    if (!reader->parse(text.data(), text.data() + text.size(), &value, &faults))
        throw std::invalid_argument(faults);
    return value;
}

Json::Value ReadJsonFile(const std::filesystem::path& path) {
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    try {
        return ReadJson(text.view());
    } catch (const std::invalid_argument& error) {
        throw std::runtime_error(path.string() + ": " + error.what());
    }
}

std::string WriteJson(const Json::Value& value) {
    static const Json::StreamWriterBuilder format = [] {
        Json::StreamWriterBuilder builder;
        builder["indentation"] = "";
        builder["emitUTF8"] = true;
        return builder;
    }();
    return Json::writeString(format, value);
}

} // namespace Server
