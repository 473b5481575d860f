#include "network/auth/LoginBase.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/data/Json.h"
#include "engine/text/DateTime.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "framework/ObjectUtils.h"

#include <deque>

namespace Core::Network {

using Engine::Json;

namespace {

constexpr size_t MaxLoginsPerMinute = 5;

// Reads Unix seconds, which may exceed 32 bits. Empty if the value is neither a positive number nor its text.
std::optional<uint64_t> ReadSeconds(const Json& value) {
    const int64_t seconds = value.ToLong();
    if (seconds <= 0) return {};
    return static_cast<uint64_t>(seconds);
}

// Replies may contain credentials, so messages about incomplete ones don't quote them.
constexpr const char* Incomplete = "the reply is incomplete";

void LogError(const std::string& message) {
    Engine::Log::Error(Engine::DateTime::DeviceNow().ToString("yyyy/MM/dd HH:mm:ss") + " [Login] " + message);
}

} // namespace

LoginBase::LoginBase(AuthSettings::LoginParams params) : m_params(std::move(params)) {}

void LoginBase::Start() {
    CheckThrottle();
    CheckRegistration();
}

void LoginBase::CheckThrottle() const {
    static Engine::ProgramWide<std::deque<double>> s_runTimes;
    std::deque<double>& times = s_runTimes.Get();
    const double now = Engine::Clock::RealSeconds();
    constexpr double Minute = 60;
    while (!times.empty() && now - times.front() > Minute) times.pop_front();
    if (times.size() >= MaxLoginsPerMinute) // only reported: the login goes on
        Fail("Blocking registration spam");
    else
        times.push_back(now);
}

bool LoginBase::Advance() {
    if (m_pending && m_pending->IsDone()) {
        // Cleared first, because the handler may send the next request.
        const Engine::Ptr<Engine::HttpExchange> exchange = std::exchange(m_pending, nullptr);
        AuthStore::SetServerTime(exchange->Date());
        (this->*m_handler)(*exchange);
    }
    return m_params.Auth->SessionReady();
}

std::string LoginBase::GetUriString(const std::string& path) const {
    return m_params.Protocol + m_params.Host + ":" + std::to_string(m_params.Port) + "/" +
           std::string(Engine::Trim(m_params.UriPrefix, "/")) + "/auth/" + path;
}

void LoginBase::SendRequest(const std::string& path, Handler handler) {
    Headers headers = m_params.Auth->GetSignedHeaders({}, "GET", GetUriString(path));
    headers.emplace_back("X-VEL-MORA-APP-VERSION", m_params.AppVersion);
    headers.emplace_back("X-VEL-MORA-APP-PLATFORM", m_params.ClientPlatform);
    headers.emplace_back("LUMEX-EXE-VIEWER-ID", Store().LumexViewerId());
    headers.emplace_back("LUMEX-EXE-ONETIME-TOKEN", Store().OneTimeToken());
    if (m_params.ClientPlatform == "ANDROID" && !m_params.WhichAndroid.empty())
        headers.emplace_back("WHICH-ANDROID", m_params.WhichAndroid);
    Send(path, std::move(headers), handler);
}

void LoginBase::FetchRequestTokenWith(const std::string& path, Headers headers) {
    Send(path, std::move(headers), &LoginBase::RequestTokenReceived);
}

void LoginBase::Send(const std::string& path, Headers headers, Handler handler) {
    m_pendingUrl = GetUriString(path);
    m_handler = handler;
    m_pending = Engine::HttpClient::Send({.Url = m_pendingUrl, .Headers = std::move(headers)});
}

bool LoginBase::IsUsable(const Engine::HttpExchange& exchange) const {
    if (!exchange.Error().empty()) {
        Fail("Registration failed. URL: " + m_pendingUrl + " Error: " + exchange.Error());
        return false;
    }
    // The filter accepts code words like "maintenance" and shows the player what they mean.
    return exchange.Text().empty() || !m_params.ResponseFilter(std::string(exchange.Text()));
}

void LoginBase::RequestTokenReceived(const Engine::HttpExchange& exchange) {
    if (!IsUsable(exchange)) return;
    const Json reply = Json::Parse(exchange.Text());
    if (!ObjectUtils::HasTexts(reply, {"userId", "token", "secret"})) {
        LogError(std::string("Error parsing req token : ") + Incomplete);
        return Fail(std::string("Error parsing req token: ") + Incomplete);
    }
    Store().SaveUserId(std::string(reply["userId"].Text()));
    Store().SetRequestCredentials(std::string(reply["token"].Text()), std::string(reply["secret"].Text()));
    GetAccessToken();
}

void LoginBase::AccessTokenReceived(const Engine::HttpExchange& exchange) {
    if (!IsUsable(exchange)) return;
    const Json reply = Json::Parse(exchange.Text());
    if (reply.Has("status") && reply.Has("err")) {
        LogError("error handled as LUMEX API error");
        return Fail(std::string(exchange.Text()));
    }
    const std::optional<uint64_t> expires = ReadSeconds(reply["expires"]);
    if (!expires || !ObjectUtils::HasTexts(reply, {"token", "secret", "userToken"}))
        return Fail(std::string("Error not found user token: ") + Incomplete);

    const auto text = [&](const char* key) { return std::string(reply[key].Text()); };
    const bool isLumexExe = m_params.Auth->Platform() == AuthSettings::Platform::LumexExe;
    if (isLumexExe && ObjectUtils::HasTexts(reply, {"userId", "requestToken", "requestSecret"})) {
        Store().SaveUserId(text("userId"));
        Store().SetRequestCredentials(text("requestToken"), text("requestSecret"));
    }
    if (isLumexExe && ObjectUtils::HasTexts(reply, {"onetimeToken"}))
        Store().UpdateOnetimeToken(text("onetimeToken"));
    Store().SetAccessCredentials(text("token"), text("secret"), *expires);
    m_params.Auth->SaveUserToken(text("userToken"), isLumexExe);
    // Empty if the token differs from the stored one: then this device is no longer registered.
    if (!Store().UserToken().empty()) return;
    LogError("Not found user token");
    Fail("Error not found user token: the server sent a different one than before");
}

void LoginBase::VerificationReceived(const Engine::HttpExchange& exchange) {
    const std::string body(exchange.Text());
    if (!exchange.Error().empty() || body.empty()) return SessionVerified(false);
    const bool isHandled = m_params.ResponseFilter(body);
    if (!isHandled) SessionVerified(body == "ok");
}

void LoginBase::CheckRegistration() {
    Store().SetSessionVerified(false);
    if (!Store().Registered() || Store().AccessNeedsRenewal())
        GetRequestToken();
    else
        VerifySession();
}

void LoginBase::SessionVerified(bool isVerified) {
    Store().SetSessionVerified(isVerified);
    if (!isVerified) GetRequestToken();
}

} // namespace Core::Network
