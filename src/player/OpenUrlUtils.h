#pragma once

#include "records/UserUrlSettingType.h"

#include <string>

namespace Core {

// The pages outside the game, as the server names them for the player.
struct OpenUrlUtils {
    static std::string GetURL(UserUrlSettingType type); // empty when the server names none
    static void OpenURL(UserUrlSettingType type);

    // With a time stamp the page comes fresh.
    static std::string AddTimeStamp(const std::string& url);
    static void OpenURL(const std::string& url, bool isAddTimeStamp);
    // Any address outside the game. The player hears when this device has nothing that opens it.
    static void OpenAddress(const std::string& address);
};

} // namespace Core
