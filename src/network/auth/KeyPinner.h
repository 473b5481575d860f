#pragma once

#include <string>
#include <vector>

namespace Core::Network {

// The authorities that may sign the servers' certificates, as the settings list them. Every exchange checks
// certificates in the standard way; the list is for one that is to accept fewer.
struct KeyPinner {
    static void Init();                                    // from then on the list stays as it is
    static const std::vector<std::string>& AllowedCerts(); // PEM texts
};

} // namespace Core::Network
