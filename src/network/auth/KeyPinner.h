#pragma once

#include <string>
#include <vector>

namespace Core::Network {

// The authorities that may sign the servers' certificates, according to the settings. Every exchange checks
// certificates in the standard way; this list is for exchanges that should accept fewer authorities.
struct KeyPinner {
    static void Init();                                    // reads the list, which doesn't change afterwards
    static const std::vector<std::string>& AllowedCerts(); // PEM texts
};

} // namespace Core::Network
