#include "network/requests/RequestModel.h"

namespace Core::Network {

RequestParameter::RequestParameter(std::string name, const std::vector<std::string>& codes)
    : Name(std::move(name)) {
    for (const std::string& code : codes) {
        IsSendable = IsSendable && code.find(',') == code.npos; // the server would read two codes
        const bool isFirst = &code == &codes.front();
        if (!isFirst) Value += ',';
        Value += code;
    }
}

} // namespace Core::Network
