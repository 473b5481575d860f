#include "player/InquiryUtils.h"

#include "engine/net/Uri.h"
#include "engine/platform/Platform.h"
#include "engine/text/Format.h"
#include "network/settings/UserBuildSettingConst.h"
#include "player/OpenUrlUtils.h"
#include "texts/InquiryMessages.h"

namespace Core {
namespace {

namespace Texts = Gui::MessageConstants;

struct Mail {
    const char* Subject;
    const char* Body;
};

// Indexed by InquiryType.
constexpr Mail Mails[] = {
    {"ゲームプレイについて【{0}】", Texts::InquiryBody_AboutGamePlay},
    {"蒼輝晶購入について【{0}】", Texts::InquiryBody_AboutBuyItem},
    {"データ引き継ぎについて【{0}】", Texts::InquiryBody_AboutUserTakeOver},
    {"アカウント消失について【{0}】", Texts::InquiryBody_AboutUserAccount},
    {"不具合報告【{0}】", Texts::InquiryBody_Bug},
    {"ご意見・ご要望【{0}】", Texts::InquiryBody_UserOpinion},
    {"その他【{0}】", Texts::InquiryBody_Others},
};

std::string SystemInfo(const std::string& userName, const std::string& userId) {
    const Engine::Platform& device = Engine::Platform::Current();
    const std::string lines = "OS情報 : " + device.OperatingSystem() + "\nCPU情報 : " + device.Processor() +
                              "\nメモリ情報(MB) : " + std::to_string(device.MemoryMegabytes()) +
                              "\nモデル名 : " + device.Model() + "\n";
    return Engine::Format(Texts::InquiryInfo, userId, userName, "Android",
                          Core::Network::UserBuildSettingConst::Instance().Version(), lines);
}

} // namespace

void InquiryUtils::MailToInquiry(const std::string& userName, const std::string& userId, InquiryType type) {
    OpenUrlUtils::OpenAddress(GetInquiryUrl(type, userName, userId));
}

std::string InquiryUtils::GetInquiryUrl(InquiryType type, const std::string& userName,
                                        const std::string& userId) {
    using Engine::Uri;
    const std::string address = OpenUrlUtils::GetURL(UserUrlSettingType::INQUIRY_ADDRESS);
    const Mail& mail = Mails[static_cast<size_t>(type)];
    return "mailto:" + address + "?to=" + Uri::Escape(address) +
           "&subject=" + Uri::Escape(Engine::Format(mail.Subject, userId)) +
           "&body=" + Uri::Escape(Engine::Format(mail.Body, SystemInfo(userName, userId)));
}

} // namespace Core
