#pragma once

namespace Server {

class Database;

// Creates the tables that are missing.
void PrepareTables(Database& database);

} // namespace Server
