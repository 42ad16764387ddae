#include "platform/Database.h"

#include <fmt/format.h>

#include <charconv>

std::string database::ToText(DateTime date) {
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", date.year(), date.month(), date.day(),
                       date.hour(), date.minute(), date.second());
}

// Long tables hold tens of thousands of them.
DateTime database::ToDate(const std::string& text) {
    int parts[] = {1, 1, 1, 0, 0, 0};
    const char *at = text.data(), *end = at + text.size();
    for (int& part : parts) {
        at = std::from_chars(at, end, part).ptr;
        if (at != end) ++at;
    }
    return DateTime(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5]);
}

std::string database::Numbered(std::string_view name, std::size_t index, std::size_t count) {
    return fmt::format("{}{:0{}}", name, index + 1, std::to_string(count).size());
}

void database::Columns::Add(std::string_view name, const char* kind) {
    const std::string quoted = fmt::format("\"{}\"", name);
    const char* comma = names.empty() ? "" : ", ";
    const std::string definition =
        quoted + " " + (names.empty() ? "integer primary key autoincrement not null" : kind);
    all.push_back({std::string(name), definition});
    definitions += comma + definition;
    names += comma + quoted;
    places += comma + std::string("?");
}

constexpr int PatienceWithOthers = 200; // milliseconds until a locked file counts as a failure

Database::Database(const std::filesystem::path& file, bool readOnly)
    : sqlite(file.string(), readOnly ? SQLite::OPEN_READONLY : SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE,
             PatienceWithOthers) {}

// On a full disk it stays as it is.
void Database::Shrink() {
    constexpr int least = 256; // pages, a megabyte
    const int left = sqlite.execAndGet("pragma freelist_count").getInt();
    if (left < least) return;
    if (3 * left > sqlite.execAndGet("pragma page_count").getInt()) sqlite.tryExec("vacuum");
}

void Database::AddMissingColumns(const std::string& table, const database::Columns& columns) {
    for (const auto& [name, definition] : columns.all) {
        SQLite::Statement known(sqlite, "select 1 from pragma_table_info(?) where name = ? collate nocase");
        known.bind(1, table);
        known.bind(2, name);
        if (!known.executeStep()) sqlite.exec("alter table " + table + " add column " + definition);
    }
}
