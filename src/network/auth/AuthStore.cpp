#include "network/auth/AuthStore.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/Random.h"
#include "engine/storage/Preferences.h"
#include "engine/text/Integer.h"
#include "engine/time/Clock.h"

#include <cmath>

namespace Core::Network {

using Platform = AuthSettings::Platform;

namespace {

constexpr uint64_t RenewalLead = 300; // seconds

Engine::Preferences& Store() {
    return Engine::Preferences::Current();
}

// How far the server's clock is ahead of the device's.
int64_t& SecondsAhead() {
    static Engine::ProgramWide<int64_t> s_seconds;
    return s_seconds.Get();
}

int64_t DeviceSeconds() {
    return std::llrint(static_cast<double>(Engine::Clock::DeviceMilliseconds()) / 1000);
}

} // namespace

uint64_t AuthStore::Now() {
    return static_cast<uint64_t>(DeviceSeconds() + SecondsAhead());
}

void AuthStore::SetServerTime(int64_t now) {
    if (now > 0) SecondsAhead() = now - DeviceSeconds();
}

AuthStore::AuthStore(std::string consumerKey, std::string consumerSecret, AuthSettings::Platform platform)
    : m_consumerKey(std::move(consumerKey)), m_consumerSecret(std::move(consumerSecret)),
      m_platform(platform) {
    InitSeed();
    InitCypher();
}

std::string AuthStore::ObscuredKey(std::string_view plainName, std::string_view seed) const {
    return Engine::Base64::Encode(Engine::HmacSha1(m_consumerSecret + "&" + std::string(seed), plainName));
}

void AuthStore::InitSeed() {
    const std::string name = ObscuredKey("seed", m_consumerSecret);
    m_seed = Store().GetText(name);
    if (!m_seed.empty()) return;
    m_seed = Engine::Base64::Encode(Engine::SystemRandom::Bytes(16));
    Store().SetText(name, m_seed);
}

void AuthStore::InitCypher() {
    const std::string keyName = ObscuredKey("aes_key", m_seed), vectorName = ObscuredKey("aes_iv", m_seed);
    const auto key = Engine::Base64::Decode(Store().GetText(keyName));
    const auto vector = Engine::Base64::Decode(Store().GetText(vectorName));
    constexpr size_t KeyLength = 32, VectorLength = 16; // of AES-256
    const bool isUsable = key && vector && key->size() == KeyLength && vector->size() == VectorLength;
    if (isUsable) {
        m_cypher = {*key, *vector};
        return;
    }
    m_cypher = Engine::Aes256::Random();
    Store().SetText(keyName, Engine::Base64::Encode(m_cypher.Key));
    Store().SetText(vectorName, Engine::Base64::Encode(m_cypher.Vector));
    Store().Save();
}

std::string AuthStore::Read(std::string_view plainName) const {
    const std::string stored = Store().GetText(ObscuredKey(plainName, m_seed));
    if (stored.empty()) return {};
    const std::optional<std::string> bytes = Engine::Base64::Decode(stored);
    std::optional<std::string> text;
    if (bytes) text = m_cypher.Decipher(*bytes);
    if (!text)
        Engine::Log::Warning("the saved " + std::string(plainName) + " can't be read and counts as missing");
    return text.value_or("");
}

bool AuthStore::Write(std::initializer_list<std::pair<std::string_view, std::string>> values) {
    for (const auto& [plainName, value] : values)
        Store().SetText(ObscuredKey(plainName, m_seed),
                        value.empty() ? "" : Engine::Base64::Encode(m_cypher.Encipher(value)));
    return Store().Save();
}

void AuthStore::SetRequestCredentials(const std::string& token, const std::string& secret) {
    Write({{"request_token", token}, {"request_token_secret", secret}});
}

void AuthStore::SetAccessCredentials(const std::string& token, const std::string& secret, uint64_t expires) {
    Write({{"access_token", token},
           {"access_token_secret", secret},
           {"access_token_expires", std::to_string(expires)}});
    m_sessionVerified = true;
}

uint64_t AuthStore::AccessExpires() const {
    return Engine::ReadInteger<uint64_t>(Read("access_token_expires")).value_or(0);
}

bool AuthStore::AccessNeedsRenewal() const {
    return AccessExpires() < Now() + RenewalLead;
}

bool AuthStore::Registered() const {
    const bool isEdition = m_platform == Platform::LumexWeb || m_platform == Platform::LumexAndroid ||
                           m_platform == Platform::LumexExe;
    return (!isEdition || m_userConfirmed) && HasAccessToken();
}

void AuthStore::ClearCredentials() {
    if (m_platform != Platform::Phone) SetRequestCredentials("", "");
    SetAccessCredentials("", "", /*expires=*/0);
    m_sessionVerified = false;
}

void AuthStore::SaveUserId(const std::string& userId) {
    if (userId == UserId() && HasAccessToken() && !AccessNeedsRenewal()) return; // still logged in
    ClearCredentials();
    Write({{"user_id", userId}});
}

bool AuthStore::Write(const Account& account) {
    return Write({{"user_id", account.UserId},
                  {"user_token", account.UserToken},
                  {"request_token", account.RequestToken},
                  {"request_token_secret", account.RequestSecret},
                  {"access_token", account.AccessToken},
                  {"access_token_secret", account.AccessSecret},
                  {"access_token_expires", std::to_string(account.AccessExpires)}});
}

bool AuthStore::SaveAccount(const Account& account) {
    const Account before{.UserId = UserId(),
                         .UserToken = UserToken(),
                         .RequestToken = RequestToken(),
                         .RequestSecret = RequestSecret(),
                         .AccessToken = AccessToken(),
                         .AccessSecret = AccessSecret(),
                         .AccessExpires = AccessExpires()};
    const bool isSaved = Write(account);
    if (isSaved)
        m_sessionVerified = true;
    else
        Write(before);
    return isSaved;
}

void AuthStore::ForgetRegistration() {
    ClearCredentials();
    SetRequestCredentials("", "");
    Write({{"user_token", ""}, {"user_id", ""}});
}

bool AuthStore::LumexUserNeedsLogin(const std::string& lumexUserId) {
    if (m_platform != Platform::LumexWeb && m_platform != Platform::LumexAndroid) return false;
    m_userConfirmed = true;
    if (lumexUserId == LumexUserId() && HasAccessToken() && !AccessNeedsRenewal()) return false;
    ClearCredentials();
    Write({{"lumex_user_id", lumexUserId}});
    return true;
}

bool AuthStore::LumexExeUserNeedsLogin(const std::string& viewerId, const std::string& onetimeToken) {
    if (m_platform != Platform::LumexExe) return false;
    m_userConfirmed = true;
    if (viewerId == LumexViewerId() && HasAccessToken() && !AccessNeedsRenewal()) return false;
    Write({{"viewer_id", viewerId}, {"onetime_token", onetimeToken}}); // sent by the login that follows
    return true;
}

} // namespace Core::Network
