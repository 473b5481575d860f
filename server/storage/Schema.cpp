#include "server/storage/Schema.h"

#include "server/storage/Database.h"

namespace Server {

void PrepareTables(Database& database) {
    for (const char* table : {
             "CREATE TABLE IF NOT EXISTS accounts("
             "  user_id INTEGER PRIMARY KEY AUTOINCREMENT,"
             "  user_token TEXT NOT NULL,"
             "  is_closed INTEGER NOT NULL DEFAULT 0)",

             "CREATE TABLE IF NOT EXISTS tokens("
             "  token TEXT PRIMARY KEY,"
             "  secret TEXT NOT NULL,"
             "  kind INTEGER NOT NULL,"
             "  user_id INTEGER NOT NULL REFERENCES accounts,"
             "  expires INTEGER NOT NULL) WITHOUT ROWID",

             // Each player's progress, in the format of the game's replies: one row for each list or record.
             "CREATE TABLE IF NOT EXISTS progress("
             "  user_id INTEGER NOT NULL REFERENCES accounts,"
             "  name TEXT NOT NULL,"
             "  value TEXT NOT NULL,"
             "  PRIMARY KEY(user_id, name)) WITHOUT ROWID",

             // The players' points in contests, and the details that a ranking shows of them.
             "CREATE TABLE IF NOT EXISTS standings("
             "  contest TEXT NOT NULL,"
             "  user_id INTEGER NOT NULL REFERENCES accounts,"
             "  points INTEGER NOT NULL,"
             "  card TEXT NOT NULL,"
             "  PRIMARY KEY(contest, user_id)) WITHOUT ROWID",
             "CREATE INDEX IF NOT EXISTS standings_by_points ON standings(contest, points DESC, user_id)",

             // The bosses of the current raid, numbered in the order in which each team meets them, and the
             // players who fought them. Boss 0 stands for the whole raid.
             "CREATE TABLE IF NOT EXISTS raid_bosses("
             "  team INTEGER NOT NULL,"
             "  number INTEGER NOT NULL,"
             "  stage INTEGER NOT NULL,"
             "  level INTEGER NOT NULL,"
             "  loop INTEGER NOT NULL,"
             "  hp INTEGER NOT NULL,"
             "  damage INTEGER NOT NULL,"
             "  reward_group INTEGER NOT NULL,"
             "  PRIMARY KEY(team, number)) WITHOUT ROWID",
             "CREATE TABLE IF NOT EXISTS raid_fighters("
             "  team INTEGER NOT NULL,"
             "  boss INTEGER NOT NULL,"
             "  user_id INTEGER NOT NULL,"
             "  points INTEGER NOT NULL,"
             "  battles INTEGER NOT NULL,"
             "  is_owed INTEGER NOT NULL,"
             "  PRIMARY KEY(team, boss, user_id)) WITHOUT ROWID",
             "CREATE INDEX IF NOT EXISTS raid_fighters_by_points"
             "  ON raid_fighters(team, boss, points DESC, user_id)",
             "CREATE INDEX IF NOT EXISTS raid_fighters_owed ON raid_fighters(user_id) WHERE is_owed = 1",

             // From past raids: places not rewarded yet, and how many bosses each team defeated.
             "CREATE TABLE IF NOT EXISTS raid_places("
             "  user_id INTEGER NOT NULL,"
             "  reward_group INTEGER NOT NULL,"
             "  place INTEGER NOT NULL)",
             "CREATE INDEX IF NOT EXISTS raid_places_by_user ON raid_places(user_id)",
             "CREATE TABLE IF NOT EXISTS raid_results("
             "  raid_id INTEGER NOT NULL,"
             "  team INTEGER NOT NULL,"
             "  defeats INTEGER NOT NULL,"
             "  PRIMARY KEY(raid_id, team)) WITHOUT ROWID",

             // The latest replies to requests that changed something, in case the same request is sent again.
             "CREATE TABLE IF NOT EXISTS answers("
             "  number INTEGER PRIMARY KEY AUTOINCREMENT,"
             "  user_id INTEGER NOT NULL REFERENCES accounts,"
             "  request TEXT NOT NULL,"
             "  reply TEXT NOT NULL,"
             "  UNIQUE(user_id, request))",

             // Accounts on their way to another device: the first use of either token completes the move.
             "CREATE TABLE IF NOT EXISTS arrivals("
             "  user_id INTEGER PRIMARY KEY REFERENCES accounts,"
             "  request_token TEXT NOT NULL,"
             "  access_token TEXT NOT NULL)",

             // Messages in the chat rooms, in the format of the chat's replies.
             "CREATE TABLE IF NOT EXISTS chats("
             "  number INTEGER PRIMARY KEY AUTOINCREMENT,"
             "  room TEXT NOT NULL,"
             "  date TEXT NOT NULL,"
             "  message TEXT NOT NULL)",

             // Codes by which players move their accounts to other devices.
             "CREATE TABLE IF NOT EXISTS moving_codes("
             "  code TEXT PRIMARY KEY,"
             "  kind TEXT NOT NULL,"
             "  user_id INTEGER NOT NULL REFERENCES accounts,"
             "  salt TEXT NOT NULL,"
             "  password TEXT NOT NULL,"
             "  expires INTEGER NOT NULL,"
             "  is_used INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID",

             // Receipts of paid purchases, and the player credited for each.
             "CREATE TABLE IF NOT EXISTS receipts("
             "  transaction_id TEXT PRIMARY KEY,"
             "  user_id INTEGER NOT NULL REFERENCES accounts) WITHOUT ROWID",
         })
        database.Execute(table);

    // In older files this table has another column, which is required but no longer filled in.
    const bool isOlder =
        database.Query("SELECT * FROM pragma_table_info('arrivals') WHERE name = 'code_kind'").Next();
    if (isOlder) database.Execute("ALTER TABLE arrivals DROP COLUMN code_kind");

    // Players' IDs start at a high number, so that all have the same length.
    database.Execute("INSERT INTO sqlite_sequence(name, seq) SELECT 'accounts', 100000000 "
                     "WHERE NOT EXISTS (SELECT * FROM sqlite_sequence WHERE name = 'accounts')");
}

} // namespace Server
