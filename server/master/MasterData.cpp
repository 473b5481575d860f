#include "server/master/MasterData.h"

#include "server/ServerClock.h"
#include "server/master/MessagePack.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <fstream>
#include <stdexcept>
#include <vector>

namespace Server {

namespace {

constexpr std::string_view WeekStart = "Monday000000", WeekEnd = "Sunday235959", Here = "http://HERE";

enum class ColumnForm { Integer, Number, Text };

struct Column {
    std::string Name;
    ColumnForm Form = ColumnForm::Integer;
};

std::vector<std::string_view> SplitCells(std::string_view line) {
    std::vector<std::string_view> cells;
    for (size_t start = 0; start <= line.size();) {
        const size_t end = std::min(line.find('\t', start), line.size());
        cells.push_back(line.substr(start, end - start));
        start = end + 1;
    }
    return cells;
}

Column ReadColumn(std::string_view head) {
    const size_t colon = head.find(':');
    if (colon == head.npos) return {std::string(head)};
    const std::string_view form = head.substr(colon + 1);
    const std::string name(head.substr(0, colon));
    if (form == "text") return {name, ColumnForm::Text};
    if (form == "number") return {name, ColumnForm::Number};
    throw std::invalid_argument("column " + name + " has an unknown type: expected \"text\" or \"number\"");
}

// Returns the first or the last second of this week, depending on the pattern.
std::string ResolveWeek(std::string_view pattern, const std::string& today) {
    const int64_t monday = ServerClock::WeekStart(ServerClock::ReadDate(today + "120000"));
    return ServerClock::DateText(pattern == WeekStart ? monday : monday + Week - 1);
}

std::string ResolveDate(std::string_view pattern, const std::string& today) {
    const std::chrono::year_month month{std::chrono::year(std::stoi(today.substr(0, 4))),
                                        std::chrono::month(std::stoul(today.substr(4, 2)))};
    const std::chrono::year_month_day_last last = month / std::chrono::last;
    std::string date(pattern);
    for (const auto& [part, value] : {std::pair<std::string, std::string>("yyyy", today.substr(0, 4)),
                                      {"MM", today.substr(4, 2)},
                                      {"dd", today.substr(6, 2)},
                                      {"LL", std::to_string(static_cast<unsigned>(last.day()))}})
        if (const size_t at = date.find(part); at != date.npos) date.replace(at, part.size(), value);
    return date;
}

std::string ReadText(std::string_view cell, const MasterData::Moment& now) {
    if (!now.Day.empty() && (cell == WeekStart || cell == WeekEnd)) return ResolveWeek(cell, now.Day);
    if (cell.starts_with("yyyy") && !now.Day.empty()) return ResolveDate(cell, now.Day);
    std::string text;
    if (cell.starts_with(Here)) {
        text = now.Address;
        cell.remove_prefix(Here.size());
    }
    for (size_t i = 0; i < cell.size(); ++i) {
        if (cell.substr(i, 2) == "\\n") {
            text += '\n';
            ++i;
        } else {
            text += cell[i];
        }
    }
    return text;
}

template <class Number> Number ReadNumber(const Column& column, std::string_view cell) {
    Number number{};
    const auto [end, error] = std::from_chars(cell.data(), cell.data() + cell.size(), number);
    if (error != std::errc() || end != cell.data() + cell.size())
        throw std::invalid_argument("\"" + std::string(cell) + "\" in column " + column.Name + " isn't a " +
                                    (column.Form == ColumnForm::Integer ? "whole " : "") +
                                    "number; should the column be \"" + column.Name + ":text\"?");
    return number;
}

Json::Value ReadCell(const Column& column, std::string_view cell, const MasterData::Moment& now) {
    switch (column.Form) {
    case ColumnForm::Integer:
        return Json::Int(ReadNumber<int32_t>(column, cell));
    case ColumnForm::Number:
        return ReadNumber<double>(column, cell);
    case ColumnForm::Text:
        break;
    }
    return ReadText(cell, now);
}

Json::Value ReadRow(const std::vector<Column>& columns, std::string_view line,
                    const MasterData::Moment& now) {
    const std::vector<std::string_view> cells = SplitCells(line);
    if (cells.size() > columns.size()) throw std::invalid_argument("more cells than columns");
    Json::Value row(Json::objectValue);
    for (size_t i = 0; i < cells.size(); ++i)
        if (!cells[i].empty()) row[columns[i].Name] = ReadCell(columns[i], cells[i], now);
    return row;
}

bool IsInSeason(std::string season, const std::string& today) {
    if (season.size() != 9 || season[4] != '-')
        throw std::invalid_argument("\"" + season + "\" isn't a season: expected one like 1201-1226");
    if (today.empty()) return false;  // without a day, nothing is in season
    for (const size_t month : {0, 5}) // "MM" stands for every month
        if (season.compare(month, 2, "MM") == 0) season.replace(month, 2, today, 4, 2);
    const std::string first = season.substr(0, 4), last = season.substr(5), day = today.substr(4);
    const bool spansNewYear = first > last;
    return spansNewYear ? first <= day || day <= last : first <= day && day <= last;
}

Json::Value ReadTable(const std::filesystem::path& path, const MasterData::Moment& now) {
    Json::Value rows(Json::arrayValue);
    std::ifstream file(path);
    std::vector<Column> columns;
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        constexpr std::string_view byteOrderMark = "\uFEFF"; // some editors begin files with it
        if (number == 1 && line.starts_with(byteOrderMark)) line.erase(0, byteOrderMark.size());
        if (line.ends_with('\r')) line.pop_back();
        if (line.empty() || line.starts_with('#')) continue;
        try {
            if (columns.empty()) {
                for (const std::string_view head : SplitCells(line)) columns.push_back(ReadColumn(head));
                continue;
            }
            Json::Value row = ReadRow(columns, line, now);
            Json::Value season;
            const bool isSeasonal = row.removeMember("season", &season);
            if (!isSeasonal || IsInSeason(season.asString(), now.Day)) rows.append(std::move(row));
        } catch (const std::invalid_argument& error) {
            throw std::runtime_error(path.string() + ":" + std::to_string(number) + ": " + error.what());
        }
    }
    return rows;
}

std::vector<std::filesystem::path> ListTables(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> paths;
    if (std::filesystem::is_directory(folder))
        for (const auto& entry : std::filesystem::directory_iterator(folder))
            if (entry.is_regular_file() && entry.path().extension() == ".tsv") paths.push_back(entry.path());
    return paths;
}

} // namespace

MasterData::MasterData(std::filesystem::path folder) : m_folder(std::move(folder)) {}

void MasterData::SetAddress(const std::string& address) {
    const std::lock_guard lock(m_mutex);
    m_now.Address = address;
}

void MasterData::SetToday(const std::string& day) {
    const std::lock_guard lock(m_mutex);
    if (m_now.Day != day) m_current.clear();
    m_now.Day = day;
}

const MasterData::Category& MasterData::Load(const std::string& category) {
    const std::vector<std::filesystem::path> paths = ListTables(m_folder / category);
    auto changed = std::filesystem::file_time_type::min();
    for (const std::filesystem::path& path : paths)
        changed = std::max(changed, std::filesystem::last_write_time(path));

    auto& versions = m_categories[category];
    const bool isUpToDate = !versions.empty() && versions.back()->Changed == changed &&
                            versions.back()->Files == paths.size() && versions.back()->Day == m_now.Day;
    if (!isUpToDate) {
        Json::Value tables(Json::objectValue);
        for (const std::filesystem::path& path : paths) tables[path.stem().string()] = ReadTable(path, m_now);
        std::string bundle = ToMessagePack(tables);
        versions.push_back(std::make_unique<const Category>(
            Category{changed, paths.size(), m_now.Day, std::move(tables), std::move(bundle)}));
        // A call that began before midnight may still be reading yesterday's tables.
        if (versions.size() > 2) versions.erase(versions.begin());
    }
    m_current.insert(category);
    return *versions.back();
}

std::string MasterData::Bundle(const std::string& category) {
    const std::lock_guard lock(m_mutex);
    m_fetched.insert(category);
    // Also looks for edited tables that only the server reads. Of the others, the game still uses its copies.
    std::erase_if(m_current, [this](const std::string& other) { return !m_fetched.contains(other); });
    return Load(category).Bundle;
}

// Edited files wait until the game fetches its bundle, or any bundle if only the server reads them.
const Json::Value& MasterData::Table(const std::string& category, const std::string& table) {
    const std::lock_guard lock(m_mutex);
    const bool isCurrent = m_current.contains(category);
    return (isCurrent ? *m_categories[category].back() : Load(category)).Tables[table];
}

const Json::Value& MasterData::Find(const std::string& category, const std::string& table,
                                    const std::string& column, const Json::Value& value) {
    for (const Json::Value& row : Table(category, table))
        if (row[column] == value) return row;
    return Json::Value::nullSingleton();
}

} // namespace Server
