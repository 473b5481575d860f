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

// Mails to the support, with the questions that it would ask and what it must know of the device.
struct InquiryUtils {
    static void MailToInquiry(const std::string& userName, const std::string& userId, InquiryType type);
    static std::string GetInquiryUrl(InquiryType type, const std::string& userName,
                                     const std::string& userId);
};

} // namespace Core
