#include "network/requests/RequestModel.h"

namespace Core::Network {

RequestParameter::RequestParameter(std::string name, const std::vector<std::string>& codes)
    : Name(std::move(name)) {
    for (const std::string& code : codes) {
        IsSendable = IsSendable && code.find(',') == code.npos;
        if (&code != &codes.front()) Value += ',';
        Value += code;
    }
}

} // namespace Core::Network
