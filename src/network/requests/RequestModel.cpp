#include "network/requests/RequestModel.h"

#include <stdexcept>

namespace Core::Network {

RequestParameter::RequestParameter(std::string name, const std::vector<std::string>& codes)
    : Name(std::move(name)) {
    for (const std::string& code : codes) {
        if (code.find(',') != code.npos) throw std::invalid_argument("\"" + code + "\" is no code");
        if (&code != &codes.front()) Value += ',';
        Value += code;
    }
}

} // namespace Core::Network
