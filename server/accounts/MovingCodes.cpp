#include "server/accounts/MovingCodes.h"

#include "engine/text/HalfWidth.h"
#include "engine/text/Utf.h"
#include "server/accounts/Accounts.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <stdexcept>

namespace Server {

namespace {

constexpr int64_t Lifetime = Week;
constexpr size_t CodeLength = 12, SaltLength = 16;
constexpr int HashRounds = 20'000;

std::string HashPassword(const std::string& chosen, const std::string& salt) {
    // The player may type the same password in full-width letters on the other device.
    const std::string password = Engine::ToHalfWidth(chosen);
    unsigned char hash[32]; // as long as SHA-256 makes it
    if (PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                          reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                          HashRounds, EVP_sha256(), sizeof hash, hash) != 1)
        throw std::runtime_error("a password could not be hashed");
    char text[2 * sizeof hash + 1];
    OPENSSL_buf2hexstr_ex(text, sizeof text, nullptr, hash, sizeof hash, '\0');
    return text;
}

} // namespace

MovingCode MovingCodes::Issue(const std::string& kind, int64_t userId, const std::string& password) {
    const MovingCode code{.Code = RandomText(CodeLength), .Expires = m_clock.Now() + Lifetime};
    const std::string salt = RandomText(SaltLength);
    m_database.Execute("DELETE FROM moving_codes WHERE kind = ? AND user_id = ?", {kind, userId});
    m_database.Execute(
        "INSERT INTO moving_codes(code, kind, user_id, salt, password, expires) VALUES (?, ?, ?, ?, ?, ?)",
        {code.Code, kind, userId, salt, HashPassword(password, salt), code.Expires});
    return code;
}

MovingCode MovingCodes::Current(const std::string& kind, int64_t userId) {
    Rows rows = m_database.Query("SELECT code, expires FROM moving_codes "
                                 "WHERE kind = ? AND user_id = ? AND expires > ? AND is_used = 0",
                                 {kind, userId, m_clock.Now()});
    if (!rows.Next()) return {};
    return {.Code = rows.Text(0), .Expires = rows.Integer(1)};
}

std::optional<int64_t> MovingCodes::Open(const std::string& kind, const std::string& code,
                                         const std::string& password) {
    Rows rows = m_database.Query("SELECT user_id, salt, password FROM moving_codes "
                                 "WHERE code = ? AND kind = ? AND expires > ? AND is_used = 0",
                                 {Engine::LowerCase(Engine::ToHalfWidth(code)), kind, m_clock.Now()});
    if (!rows.Next()) return std::nullopt;
    const std::string hash = HashPassword(password, /*salt=*/rows.Text(1));
    const std::string expected = rows.Text(2);
    const bool isRight =
        hash.size() == expected.size() && CRYPTO_memcmp(hash.data(), expected.data(), hash.size()) == 0;
    if (!isRight) return std::nullopt;
    return rows.Integer(0);
}

void MovingCodes::MarkUsed(int64_t userId) {
    m_database.Execute("UPDATE moving_codes SET is_used = 1 WHERE user_id = ?", {userId});
}

} // namespace Server
