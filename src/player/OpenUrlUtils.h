#pragma once

#include "records/UserUrlSettingType.h"

#include <string>

namespace Core {

// Opens pages outside the game. The server provides the URL of each UserUrlSettingType.
struct OpenUrlUtils {
    static std::string GetURL(UserUrlSettingType type); // empty if the server provides none
    static void OpenURL(UserUrlSettingType type);

    // The time stamp prevents the browser from showing a cached page.
    static std::string AddTimeStamp(const std::string& url);
    static void OpenURL(const std::string& url, bool isAddTimeStamp);
    // Opens any address, such as a web page or a mailto link. Shows a message if the device can't open it.
    static void OpenAddress(const std::string& address);
};

} // namespace Core
