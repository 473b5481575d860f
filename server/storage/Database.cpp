#include "server/storage/Database.h"

#include "engine/Log.h"

#include <sqlite3.h>

#include <cstring>
#include <stdexcept>
#include <utility>

namespace Server {

namespace {

[[noreturn]] void Fail(sqlite3* connection) {
    const char* file = sqlite3_db_filename(connection, nullptr);
    const int systemError = sqlite3_system_errno(connection); // SQLite calls a full disk an "I/O error", too
    const std::string detail = systemError ? std::string(", ") + std::strerror(systemError) : "";
    throw std::runtime_error(std::string("database ") + (file ? file : "") + ": " +
                             sqlite3_errmsg(connection) + detail);
}

} // namespace

Rows::~Rows() {
    sqlite3_finalize(m_statement);
}

Rows::Rows(Rows&& other) noexcept : m_statement(std::exchange(other.m_statement, nullptr)) {}

bool Rows::Next() {
    const int result = sqlite3_step(m_statement);
    if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(sqlite3_db_handle(m_statement));
    return result == SQLITE_ROW;
}

int64_t Rows::Integer(int column) const {
    return sqlite3_column_int64(m_statement, column);
}

std::string Rows::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(m_statement, column));
    return text ? std::string(text, static_cast<size_t>(sqlite3_column_bytes(m_statement, column))) : "";
}

Database::Database(const std::filesystem::path& file) {
    const std::string name = file.empty() ? ":memory:" : file.string();
    if (sqlite3_open(name.c_str(), &m_connection) != SQLITE_OK) {
        const std::string reason = sqlite3_errmsg(m_connection);
        sqlite3_close(m_connection);
        throw std::runtime_error(name + ": " + reason);
    }
    // The file contains the players' tokens.
    if (!file.empty())
        std::filesystem::permissions(file, std::filesystem::perms::owner_read |
                                               std::filesystem::perms::owner_write);
    // Another server may be at work on the same file.
    sqlite3_busy_timeout(m_connection, /*ms=*/10'000);
    Execute("PRAGMA journal_mode = WAL");
    Execute("PRAGMA synchronous = NORMAL");
}

Database::~Database() {
    sqlite3_close(m_connection);
}

Rows Database::Query(const char* statement, const std::vector<SqlValue>& values) {
    sqlite3_stmt* prepared = nullptr;
    constexpr int untilItsEnd = -1;
    if (sqlite3_prepare_v2(m_connection, statement, untilItsEnd, &prepared, nullptr) != SQLITE_OK)
        Fail(m_connection);
    Rows rows(prepared); // frees the statement, also when binding a value fails
    int placeholder = 0; // the first one has number 1
    for (const SqlValue& value : values) {
        ++placeholder;
        const auto* text = std::get_if<std::string>(&value);
        const int result = text ? sqlite3_bind_text64(prepared, placeholder, text->data(), text->size(),
                                                      SQLITE_TRANSIENT, SQLITE_UTF8)
                                : sqlite3_bind_int64(prepared, placeholder, std::get<int64_t>(value));
        if (result != SQLITE_OK) Fail(m_connection);
    }
    return rows;
}

void Database::Execute(const char* statement, const std::vector<SqlValue>& values) {
    Rows rows = Query(statement, values);
    while (rows.Next()) {
        // The statement runs step by step; its results aren't needed.
    }
}

int64_t Database::LastInserted() const {
    return sqlite3_last_insert_rowid(m_connection);
}

int64_t Database::ChangeCount() const {
    return sqlite3_total_changes64(m_connection);
}

Transaction::~Transaction() {
    if (!m_isOpen) return;
    try {
        m_database.Execute("ROLLBACK");
    } catch (const std::exception& error) {
        Engine::Log::Error(error.what());
    }
}

void Transaction::Commit() {
    m_database.Execute("COMMIT");
    m_isOpen = false;
}

} // namespace Server
