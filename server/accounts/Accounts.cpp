#include "server/accounts/Accounts.h"

#include <openssl/rand.h>

#include <stdexcept>

namespace Server {

namespace {

constexpr size_t TokenLength = 32;
constexpr int64_t ForGood = 100 * 365 * Day;
constexpr int64_t TimeToMove = Hour;

} // namespace

std::string RandomText(size_t length) {
    // 32 characters that are hard to confuse when a player copies them by hand.
    constexpr char signs[] = "abcdefghijkmnpqrstuvwxyz23456789";
    std::string text(length, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(text.data()), static_cast<int>(length)) != 1)
        throw std::runtime_error("can't generate random numbers");
    for (char& c : text) c = signs[static_cast<unsigned char>(c) % 32];
    return text;
}

int64_t Accounts::Create() {
    m_database.Execute("INSERT INTO accounts(user_token) VALUES (?)", {RandomText(TokenLength)});
    return m_database.LastInserted();
}

void Accounts::Create(int64_t userId) {
    m_database.Execute("INSERT INTO accounts(user_id, user_token) VALUES (?, ?)",
                       {userId, RandomText(TokenLength)});
}

std::string Accounts::UserToken(int64_t userId) {
    Rows rows = m_database.Query("SELECT user_token FROM accounts WHERE user_id = ?", {userId});
    return rows.Next() ? rows.Text(0) : "";
}

Token Accounts::Issue(int64_t userId, TokenKind kind) {
    int64_t lifetime = TimeToMove;
    if (kind == TokenKind::Request) lifetime = ForGood;
    if (kind == TokenKind::Access) lifetime = m_accessLifetime;
    const Token token{.Value = RandomText(TokenLength),
                      .Secret = RandomText(TokenLength),
                      .Kind = kind,
                      .UserId = userId,
                      .Expires = m_clock.Now() + lifetime};
    m_database.Execute("DELETE FROM tokens WHERE expires <= ?", {m_clock.Now() - Day});
    m_database.Execute("INSERT INTO tokens(token, secret, kind, user_id, expires) VALUES (?, ?, ?, ?, ?)",
                       {token.Value, token.Secret, static_cast<int64_t>(kind), userId, token.Expires});
    return token;
}

std::optional<Token> Accounts::Find(const std::string& token) {
    Rows rows =
        m_database.Query("SELECT secret, kind, user_id, expires FROM tokens WHERE token = ?", {token});
    if (!rows.Next()) return std::nullopt;
    return Token{.Value = token,
                 .Secret = rows.Text(0),
                 .Kind = static_cast<TokenKind>(rows.Integer(1)),
                 .UserId = rows.Integer(2),
                 .Expires = rows.Integer(3)};
}

void Accounts::BeginMove(const Token& request, const Token& access) {
    // Delete the tokens of an earlier attempt.
    m_database.Execute(
        "DELETE FROM tokens WHERE token IN (SELECT request_token FROM arrivals WHERE user_id = ? "
        "UNION SELECT access_token FROM arrivals WHERE user_id = ?)",
        {request.UserId, request.UserId});
    m_database.Execute(
        "INSERT OR REPLACE INTO arrivals(user_id, request_token, access_token) VALUES (?, ?, ?)",
        {request.UserId, request.Value, access.Value});
}

bool Accounts::IsForPendingMove(const Token& token) {
    return m_database
        .Query("SELECT 1 FROM arrivals WHERE user_id = ? AND (request_token = ? OR access_token = ?)",
               {token.UserId, token.Value, token.Value})
        .Next();
}

void Accounts::CompleteMove(int64_t userId) {
    // Log out the old devices.
    m_database.Execute(
        "DELETE FROM tokens WHERE user_id = ?1 AND kind IN (?2, ?3) AND token NOT IN "
        "(SELECT access_token FROM arrivals WHERE user_id = ?1)",
        {userId, static_cast<int64_t>(TokenKind::Access), static_cast<int64_t>(TokenKind::Moving)});
    // Their request tokens are kept, so that they can be told that the account has moved away.
    m_database.Execute(
        "UPDATE tokens SET kind = ?2 WHERE user_id = ?1 AND kind = ?3 AND token NOT IN "
        "(SELECT request_token FROM arrivals WHERE user_id = ?1)",
        {userId, static_cast<int64_t>(TokenKind::MovedAway), static_cast<int64_t>(TokenKind::Request)});
    m_database.Execute("DELETE FROM arrivals WHERE user_id = ?", {userId});
}

void Accounts::Close(int64_t userId) {
    m_database.Execute("UPDATE accounts SET is_closed = 1 WHERE user_id = ?", {userId});
}

bool Accounts::IsClosed(int64_t userId) {
    Rows rows = m_database.Query("SELECT is_closed FROM accounts WHERE user_id = ?", {userId});
    return rows.Next() && rows.Integer(0) != 0;
}

} // namespace Server
