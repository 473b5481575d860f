#pragma once

#include <cstdint>
#include <string>

namespace Core {

enum class InquiryType : int32_t {
    AboutGamePlay,
    AboutBuyItem,
    AboutUserTakeOver,
    AboutUserAcount,
    Bug,
    UserOpinion,
    Others,
};

// Opens a mail to customer support, prefilled with questions for the player and details of the device.
struct InquiryUtils {
    static void MailToInquiry(const std::string& userName, const std::string& userId, InquiryType type);
    static std::string GetInquiryUrl(InquiryType type, const std::string& userName,
                                     const std::string& userId);
};

} // namespace Core
