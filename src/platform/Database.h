// SQLite tables of plain records. A table has the name of its record and a column for each of its fields
// (Fields.h); the first is the key, an Id that the database gives to rows without one. An array `week` of 43
// numbers takes the columns "week01" to "week43".
//
//     Database database(file);
//     database.CreateTable<InjuryRec>();
//     for (const InjuryRec& injury : database.Where<InjuryRec>(Is(&InjuryRec::PlayerID, id))) ...
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <SQLiteCpp/SQLiteCpp.h>

#include <array>
#include <filesystem>
#include <ranges>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace database {

std::string ToText(DateTime date); // "2021-03-05 14:07:00"
DateTime ToDate(const std::string& text);

std::string Numbered(std::string_view name, std::size_t index, std::size_t count); // "week01"

// What SQL says about the columns of a record.
struct Columns {
    struct Column {
        std::string name, definition;
    };
    std::vector<Column> all;
    std::string definitions, names, places;

    template <class Row>
    static const Columns& Of() {
        static const Columns columns = [] {
            Columns list;
            Row{}.fields(list);
            return list;
        }();
        return columns;
    }
    template <class T, std::size_t count>
    void operator()(std::string_view name, const std::array<T, count>& list) {
        for (std::size_t i = 0; i < count; ++i) (*this)(Numbered(name, i, count), list[i]);
    }
    template <class T>
    void operator()(std::string_view name, const T&) {
        constexpr bool isText = std::is_same_v<T, std::string> || std::is_same_v<T, DateTime>;
        Add(name, isText ? "varchar" : std::is_floating_point_v<T> ? "float" : "integer");
    }

  private:
    void Add(std::string_view name, const char* kind);
};

struct Binder {
    SQLite::Statement& statement;
    int place = 0;

    template <class T, std::size_t count>
    void operator()(std::string_view, const std::array<T, count>& list) {
        for (const T& value : list) (*this)({}, value);
    }
    template <class T>
    void operator()(std::string_view, const T& value) {
        const bool givenByTheDatabase = ++place == 1 && value == T{};
        if (!givenByTheDatabase) Bind(place, value);
    }
    template <class T>
    void Bind(int at, const T& value) {
        if constexpr (std::is_same_v<T, DateTime>) {
            statement.bind(at, ToText(value));
        } else if constexpr (std::is_floating_point_v<T>) {
            statement.bind(at, static_cast<double>(value));
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            statement.bind(at, static_cast<std::int64_t>(value));
        } else {
            statement.bind(at, value);
        }
    }
};

struct Reader {
    SQLite::Statement& statement;
    int column = 0;

    template <class T, std::size_t count>
    void operator()(std::string_view, std::array<T, count>& list) {
        for (T& value : list) (*this)({}, value);
    }
    template <class T>
    void operator()(std::string_view, T& value) {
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

struct NameFinder {
    const void* field;
    std::string name;

    template <class T>
    void operator()(std::string_view found, const T& value) {
        if (&value == field) name = found;
    }
};

} // namespace database

// A condition for rows: the value that a field must have.
template <class Row, class T>
struct Is {
    static constexpr const char* Sign = "=";
    T Row::*field;
    T value;

    Is(T Row::*field, std::type_identity_t<T> value) : field(field), value(std::move(value)) {}
    bool operator()(const Row& row) const { return row.*field == value; }
    std::string Column() const {
        Row row;
        database::NameFinder finder{&(row.*field), {}};
        row.fields(finder);
        return finder.name;
    }
};

// A condition for rows: a field must have more than the value.
template <class Row, class T>
struct IsAbove : Is<Row, T> {
    static constexpr const char* Sign = ">";

    IsAbove(T Row::*field, std::type_identity_t<T> value) : Is<Row, T>(field, std::move(value)) {}
    bool operator()(const Row& row) const { return row.*this->field > this->value; }
};

class Database {
  public:
    // Made when it is missing, unless it is opened for reading only. What fails is an SQLite::Exception.
    explicit Database(const std::filesystem::path& file, bool readOnly = false);

    // Many changes at once, quickly: all of them count or, without a Commit, none.
    void Begin() { sqlite.exec("begin"); }
    void Commit() { sqlite.exec("commit"); }

    template <class Row>
    void CreateTable() { // one that was made for an older record gets the columns that it lacks
        sqlite.exec("create table if not exists " + Name<Row>() + " (" + Columns<Row>().definitions + ")");
        AddMissingColumns(Name<Row>(), Columns<Row>());
    }
    template <class Row>
    void CreateIndex(const std::string& column) { // finds rows by that column quickly
        sqlite.exec("create index if not exists " + Name<Row>() + "_" + column + " on " + Name<Row>() + " (\""
                    + column + "\")");
    }
    template <class Row>
    void DropTable() {
        sqlite.exec("drop table if exists " + Name<Row>());
    }
    template <class Row>
    bool HasTable() const {
        return sqlite.tableExists(Name<Row>());
    }
    template <class Row>
    int LastId() { // 0 without rows
        return sqlite.execAndGet("select ifnull(max(Id), 0) from " + Name<Row>()).getInt();
    }
    // Reads every page; one that is damaged may also be an exception.
    bool IsSound() { return sqlite.execAndGet("pragma quick_check(1)").getString() == "ok"; }

    // Rows without a key get one.
    template <class Row>
    void Insert(Row& row) {
        InsertAll(std::span(&row, 1));
    }
    template <class Rows>
    void InsertAll(Rows&& rows) {
        using Row = std::ranges::range_value_t<Rows>;
        SQLite::Statement statement(sqlite, "insert into " + Name<Row>() + " (" + Columns<Row>().names
                                                + ") values (" + Columns<Row>().places + ")");
        for (Row& row : rows) {
            database::Binder binder{statement};
            row.fields(binder);
            statement.exec();
            statement.reset();
            statement.clearBindings();
            row.Id = static_cast<int>(sqlite.getLastInsertRowid());
        }
    }
    template <class Row>
    void DeleteAfter(int id) {
        SQLite::Statement statement(sqlite, "delete from " + Name<Row>() + " where Id > ?");
        statement.bind(1, id);
        statement.exec();
    }
    // Of the rows before a key those that have the same in a column as the first ones of another table, but
    // not more than so many at once.
    template <class Row, class Other>
    void DeleteMatches(const std::string& column, int before, int lastOther, int most) {
        SQLite::Statement statement(sqlite, "delete from " + Name<Row>() + " where Id in (select Id from "
                                                + Name<Row>() + " where Id < ? and " + column + " in (select "
                                                + column + " from " + Name<Other>()
                                                + " where Id <= ?) limit ?)");
        int place = 0;
        for (const int value : {before, lastOther, most}) statement.bind(++place, value);
        statement.exec();
    }

    // In the order of their keys: the rows that meet all conditions. One that can't be read is left out.
    template <class Row, class... Conditions>
    std::vector<Row> Where(const Conditions&... conditions) {
        std::string where = " where true";
        ((where += " and \"" + conditions.Column() + "\" " + conditions.Sign + " ?"), ...);
        // With its plus, SQLite finds the rows by an index and sorts them; else it would go through all for
        // it.
        const std::string order = sizeof...(Conditions) > 0 ? " order by +Id" : " order by Id";
        SQLite::Statement statement(sqlite, "select " + Columns<Row>().names + " from " + Name<Row>() + where
                                                + order);
        [[maybe_unused]] database::Binder binder{statement};
        [[maybe_unused]] int place = 0;
        (binder.Bind(++place, conditions.value), ...);
        std::vector<Row> rows;
        while (statement.executeStep()) {
            database::Reader reader{statement};
            try {
                rows.emplace_back().fields(reader);
            } catch (const std::out_of_range&) { // no such date
                rows.pop_back();
                hasReadAll = false;
            }
        }
        return rows;
    }
    bool HasReadAll() const { return hasReadAll; }
    template <class Row>
    std::vector<Row> All() {
        return Where<Row>();
    }

    void Vacuum() { sqlite.exec("vacuum"); } // the file holds no more than its rows
    void Shrink();                           // when a third of it is left from deleted ones

    // Says whose file this is, with the changes around it; 0 when nobody has said so.
    void SetOwner(std::int32_t owner) { sqlite.exec("pragma user_version = " + std::to_string(owner)); }
    std::int32_t GetOwner() { return sqlite.execAndGet("pragma user_version").getInt(); }

  private:
    SQLite::Database sqlite;
    bool hasReadAll = true;

    void AddMissingColumns(const std::string& table, const database::Columns& columns);

    template <class Row>
    static std::string Name() {
        return std::string(records::typeName<Row>());
    }
    template <class Row>
    static const database::Columns& Columns() {
        return database::Columns::Of<Row>();
    }
};
