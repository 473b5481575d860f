#pragma once

#include <string>
#include <vector>

namespace Core::Network {

// The authorities that may sign the servers' certificates, according to the settings. The list isn't enforced
// at present: every exchange only checks certificates in the standard way.
struct KeyPinner {
    static void Init();                                    // reads the list, which doesn't change afterwards
    static const std::vector<std::string>& AllowedCerts(); // PEM texts
};

} // namespace Core::Network
