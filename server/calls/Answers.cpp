#include "server/calls/Answers.h"

namespace Server {

namespace {
// More requests than a game ever has waiting at once.
constexpr int64_t Remembered = 20;
} // namespace

std::optional<std::string> Answers::Find(const std::string& nonce) {
    Rows rows =
        m_database.Query("SELECT reply FROM answers WHERE user_id = ? AND request = ?", {m_userId, nonce});
    if (!rows.Next()) return std::nullopt;
    return rows.Text(0);
}

void Answers::Keep(const std::string& nonce, const std::string& reply) {
    m_database.Execute("INSERT INTO answers(user_id, request, reply) VALUES (?, ?, ?)",
                       {m_userId, nonce, reply});
    // Forget all but the latest.
    m_database.Execute("DELETE FROM answers WHERE user_id = ? AND number NOT IN "
                       "(SELECT number FROM answers WHERE user_id = ? ORDER BY number DESC LIMIT ?)",
                       {m_userId, m_userId, Remembered});
}

} // namespace Server
