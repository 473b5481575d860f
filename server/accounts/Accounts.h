#pragma once

#include "server/ServerClock.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Server {

enum class TokenKind {
    Request,   // held by one device for good; fetches access tokens
    Access,    // signs the game's requests until it expires
    Moving,    // given to an account's new device, only to finish the move
    MovedAway, // was a request token; the account has moved away from that device
};

struct Token {
    std::string Value;
    std::string Secret;
    TokenKind Kind{};
    int64_t UserId = 0;
    int64_t Expires = 0;
};

// The players' accounts and tokens.
class Accounts {
public:
    // accessLifetime: seconds until a login must be renewed.
    Accounts(Database& database, const ServerClock& clock, int64_t accessLifetime)
        : m_database(database), m_clock(clock), m_accessLifetime(accessLifetime) {}

    int64_t Create();
    void Create(int64_t userId); // for one of the server's own players

    // The same on every device, for as long as the account exists.
    std::string UserToken(int64_t userId);

    Token Issue(int64_t userId, TokenKind kind);
    std::optional<Token> Find(const std::string& token);
    bool IsExpired(const Token& token) const { return token.Expires <= m_clock.Now(); }

    // Starts moving the account to another device, which is sent these two tokens. The old device's tokens
    // stay valid until the new ones are first used, since the reply may get lost. Tokens of an earlier
    // attempt are deleted.
    void BeginMove(const Token& request, const Token& access);
    bool IsForPendingMove(const Token& token);
    void CompleteMove(int64_t userId);

    // Closes the account for good, as its player has requested.
    void Close(int64_t userId);
    bool IsClosed(int64_t userId);

private:
    Database& m_database;
    const ServerClock& m_clock;
    int64_t m_accessLifetime;
};

// Returns random letters and digits that can't be guessed.
std::string RandomText(size_t length);

} // namespace Server
