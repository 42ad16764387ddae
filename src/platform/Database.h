// SQLite tables of plain records. A record names its table and lists its columns once:
//
//     struct LeagueDataRec {
//         static constexpr const char* table = "LeagueDataRec";
//         int Id = 0;
//         int leagueId = 0;
//     };
//     template <class V> void fields(V& v, LeagueDataRec& r) { v("Id", r.Id); v("leagueId", r.leagueId); }
//
// The first column is the key, given by the database.
#pragma once

#include "core/DateTime.h"

#include <SQLiteCpp/SQLiteCpp.h>

#include <filesystem>
#include <string>
#include <type_traits>
#include <vector>

namespace database {

std::string ToText(DateTime date); // whole seconds
DateTime ToDate(const std::string& text);

struct ColumnList {
    std::string definitions, names, places;
    bool first = true;

    template <class T>
    void operator()(const char* name, T&) {
        if (first) {
            definitions = std::string("\"") + name + "\" integer primary key autoincrement not null";
            first = false;
            return;
        }
        constexpr bool isText = std::is_same_v<T, std::string> || std::is_same_v<T, DateTime>;
        constexpr const char* kind = isText ? "varchar" : std::is_floating_point_v<T> ? "float" : "integer";
        definitions += std::string(", \"") + name + "\" " + kind;
        names += (names.empty() ? "\"" : ", \"") + std::string(name) + "\"";
        places += places.empty() ? "?" : ", ?";
    }
};

struct Binder {
    SQLite::Statement& statement;
    int place = 0; // the key is not bound

    template <class T>
    void operator()(const char*, T& value) {
        if (place++ == 0) return;
        if constexpr (std::is_same_v<T, std::string>) {
            statement.bind(place - 1, value);
        } else if constexpr (std::is_same_v<T, DateTime>) {
            statement.bind(place - 1, ToText(value));
        } else if constexpr (std::is_floating_point_v<T>) {
            statement.bind(place - 1, static_cast<double>(value));
        } else {
            statement.bind(place - 1, static_cast<std::int64_t>(value));
        }
    }
};

struct Reader {
    SQLite::Statement& statement;
    int column = 0;

    template <class T>
    void operator()(const char*, T& value) {
        const SQLite::Column found = statement.getColumn(column++);
        if constexpr (std::is_same_v<T, std::string>) {
            value = found.getString();
        } else if constexpr (std::is_same_v<T, DateTime>) {
            value = ToDate(found.getString());
        } else if constexpr (std::is_floating_point_v<T>) {
            value = static_cast<T>(found.getDouble());
        } else {
            value = static_cast<T>(found.getInt64());
        }
    }
};

} // namespace database

class Database {
  public:
    // Made when it is missing, unless it is opened for reading only.
    explicit Database(const std::filesystem::path& file, bool readOnly = false);

    template <class Row>
    void CreateTable() {
        sqlite.exec(std::string("create table if not exists \"") + Row::table + "\" ("
                    + Columns<Row>().definitions + ")");
    }

    template <class Row>
    void Insert(Row& row) { // and gives it its key
        const database::ColumnList columns = Columns<Row>();
        SQLite::Statement statement(sqlite, std::string("insert into \"") + Row::table + "\" ("
                                                + columns.names + ") values (" + columns.places + ")");
        database::Binder binder{statement};
        fields(binder, row);
        statement.exec();
        row.Id = static_cast<int>(sqlite.getLastInsertRowid());
    }

    template <class Row>
    std::vector<Row> All() {
        return Select<Row>("");
    }

    // The rows whose column has the value, by key.
    template <class Row, class Value>
    std::vector<Row> Where(const char* column, const Value& value) {
        return Select<Row>(std::string(" where \"") + column + "\" = ?", value);
    }

    template <class Row>
    void Delete(int id) {
        SQLite::Statement statement(sqlite, std::string("delete from \"") + Row::table + "\" where Id = ?");
        statement.bind(1, id);
        statement.exec();
    }

    void Begin() { sqlite.exec("begin"); }
    void Commit() { sqlite.exec("commit"); }

  private:
    SQLite::Database sqlite;

    template <class Row>
    static database::ColumnList Columns() {
        database::ColumnList columns;
        Row row;
        fields(columns, row);
        return columns;
    }

    template <class Row, class... Values>
    std::vector<Row> Select(const std::string& condition, const Values&... values) {
        SQLite::Statement statement(sqlite, "select Id, " + Columns<Row>().names + " from \"" + Row::table
                                                + "\"" + condition + " order by Id");
        int place = 0;
        (statement.bind(++place, values), ...);
        std::vector<Row> rows;
        while (statement.executeStep()) {
            Row row;
            database::Reader reader{statement};
            fields(reader, row);
            rows.push_back(std::move(row));
        }
        return rows;
    }
};
