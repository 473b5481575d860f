#include "network/requests/DeviceUtils.h"

#include "engine/platform/Platform.h"

namespace Core::Network {

RequestParameters DeviceUtils::GetDeviceInfo() {
    const Engine::Platform& device = Engine::Platform::Current();
    return {{KEY_DEVICE_UUID, GetDeviceUniqueIdentifier()},
            {KEY_DEVICE_MODEL, device.Model()},
            {KEY_DEVICE_NAME, device.Name()},
            {KEY_DEVICE_TYPE, "android"}, // the server treats this client as the phone's
            {KEY_DEVICE_OS, device.OperatingSystem()}};
}

std::string DeviceUtils::GetDeviceUniqueIdentifier() {
    return Engine::Platform::Current().UniqueIdentifier();
}

} // namespace Core::Network
