#include "server/calls/Call.h"

#include "engine/text/Integer.h"
#include "engine/text/Utf.h"

#include <sstream>

namespace Server {

const std::string& Call::Text(const std::string& name) const {
    const auto parameter = Parameters.find(name);
    if (parameter == Parameters.end() || !Engine::IsUtf8(parameter->second))
        throw Refusal(Status::InvalidParameter);
    return parameter->second;
}

const std::string& Call::Text(const std::string& name, size_t longest) const {
    const std::string& text = Text(name);
    if (Engine::Utf16Length(text) > longest) throw Refusal(Status::InvalidParameter);
    return text;
}

int Call::Number(const std::string& name) const {
    const auto number = Engine::ReadInteger<int>(Text(name));
    if (!number) throw Refusal(Status::InvalidParameter);
    return *number;
}

std::vector<std::string> Call::Codes(const std::string& name) const {
    std::vector<std::string> codes;
    std::istringstream text(Text(name));
    for (std::string code; std::getline(text, code, ',');)
        if (!code.empty()) codes.push_back(code);
    return codes;
}

int Call::Config(UserConfig row) const {
    return Master.Find("user", "UserConfig", "config_id", static_cast<int>(row))["value"].asInt();
}

} // namespace Server
