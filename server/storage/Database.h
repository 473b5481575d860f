#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace Server {

using SqlValue = std::variant<int64_t, std::string>;

// The rows that a query found, one at a time.
class Rows {
public:
    ~Rows();
    Rows(Rows&& other) noexcept;
    Rows(const Rows&) = delete;
    Rows& operator=(const Rows&) = delete;
    Rows& operator=(Rows&&) = delete;

    // Moves to the next row; needed before the first one, too. Returns false after the last.
    bool Next();

    int64_t Integer(int column) const;
    std::string Text(int column) const;

private:
    friend class Database;
    explicit Rows(sqlite3_stmt* statement) : m_statement(statement) {}

    sqlite3_stmt* m_statement;
};

// The SQLite file in which the server stores everything. Values never become part of a statement's text: they
// are bound to its ? placeholders, in order.
class Database {
public:
    // With an empty path, the data is kept in memory only.
    explicit Database(const std::filesystem::path& file);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    Rows Query(const char* statement, const std::vector<SqlValue>& values = {});
    void Execute(const char* statement, const std::vector<SqlValue>& values = {});

    int64_t LastInserted() const;
    int64_t ChangeCount() const; // rows written since it was opened

private:
    sqlite3* m_connection = nullptr;
};

// A transaction. Its changes are rolled back on destruction unless Commit() was called.
class Transaction {
public:
    explicit Transaction(Database& database) : m_database(database) { m_database.Execute("BEGIN IMMEDIATE"); }
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    void Commit();

private:
    Database& m_database;
    bool m_isOpen = true;
};

} // namespace Server
