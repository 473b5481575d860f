#pragma once

#include "server/ServerClock.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Server {

enum class TokenKind {
    Request, // held by one device for good; fetches access tokens
    Access,  // signs the game's requests until it expires
    Moving,  // an access token that an account's new device got to finish the move with
    Left,    // was a request token; the account has moved away from that device
};

struct Token {
    std::string Value;
    std::string Secret;
    TokenKind Kind{};
    int64_t UserId = 0;
    int64_t Expires = 0;
};

// Who plays here, and the tokens by which they are known.
class Accounts {
public:
    // A login must be renewed after so many seconds.
    Accounts(Database& database, const ServerClock& clock, int64_t accessLifetime)
        : m_database(database), m_clock(clock), m_accessLifetime(accessLifetime) {}

    int64_t Create();
    void Create(int64_t userId); // below the numbers that players get

    // Stays the same as long as the account lives, on every device.
    std::string UserToken(int64_t userId);

    Token Issue(int64_t userId, TokenKind kind);
    std::optional<Token> Find(const std::string& token);
    bool IsExpired(const Token& token) const { return token.Expires <= m_clock.Now(); }

    // The account moves to another device, which gets these two. The old device's end when the new one first
    // uses its own: until then nobody knows whether they have arrived. Those of an earlier answer end here.
    void Await(const Token& request, const Token& access);
    bool IsAwaited(const Token& token);
    void Arrive(int64_t userId);

    // The player has asked for the account's end. It can be asked only once.
    void Close(int64_t userId);
    bool IsClosed(int64_t userId);

private:
    Database& m_database;
    const ServerClock& m_clock;
    int64_t m_accessLifetime;
};

// Letters and digits that nobody can guess.
std::string RandomText(size_t length);

} // namespace Server
