#pragma once

#include <cstdint>

namespace Core {

// The web pages listed in the user master data.
enum class UserUrlSettingType : int32_t {
    APP_STORE = 1,
    GOOGLE_PLAY = 2,
    SUPPORT = 3,
    GUIDE_BOOK = 5,
    OFFICIAL_COMMUNITY = 6,
    OFFICIAL_PAGE = 7,
    HELP = 8,
    PRIVACY_POLICY = 9,
    PAYMENT = 10,
    TRANSACTION = 11,
    TERMS = 12,
    TWITTER = 13,
    FAQ = 14,
    INQUIRY_ADDRESS = 15,
    APP_STORE_RATE_REVIEW_POPUP = 101,
    ANDROID_RATE_REVIEW_POPUP = 102,
    LUMEX_EXE_NOTIFY_URL = 301,
    LUMEX_EXE_PAYMENT = 310,
    VIEWING_MIRRATIV = 901,
    DELIVERY_MIRRATIV = 900,
};

} // namespace Core
