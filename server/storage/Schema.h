#pragma once

namespace Server {

class Database;

// Makes the tables that a new file lacks.
void PrepareTables(Database& database);

} // namespace Server
