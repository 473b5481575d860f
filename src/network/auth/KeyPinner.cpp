#include "network/auth/KeyPinner.h"

#include "network/settings/UserBuildSettingConst.h"

namespace Core::Network {

void KeyPinner::Init() {
    AllowedCerts();
}

const std::vector<std::string>& KeyPinner::AllowedCerts() {
    struct Pins {
        const std::vector<std::string> Certs = UserBuildSettingConst::Instance().AllowedCerts();
    };
    static Engine::ProgramWide<Pins> s_pins;
    return s_pins.Get().Certs;
}

} // namespace Core::Network
