#pragma once

// The game does not use this file yet.

#include "network/requests/RequestModel.h"

namespace Core::Network {

// Describes this device, as parameters for a request.
struct DeviceUtils {
    static constexpr char KEY_DEVICE_UUID[] = "uuid";
    static constexpr char KEY_DEVICE_MODEL[] = "deviceModel";
    static constexpr char KEY_DEVICE_NAME[] = "deviceName";
    static constexpr char KEY_DEVICE_TYPE[] = "deviceType";
    static constexpr char KEY_DEVICE_OS[] = "deviceOs";

    static RequestParameters GetDeviceInfo();
    static std::string GetDeviceUniqueIdentifier();
};

} // namespace Core::Network
