// A small table of text: one row a line, fields between tabs, the first line names the columns.
#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace worldgen {

std::vector<std::string> split(const std::string& text, char at); // no parts of an empty text
std::vector<std::string> readLines(const std::filesystem::path& file);

class Table {
  public:
    class Row {
      public:
        Row(const Table& table, std::vector<std::string> fields) : table(&table), fields(std::move(fields)) {}

        // All of them throw std::runtime_error for a column that the table hasn't got, and for a word that
        // isn't the number that it should be.
        const std::string& text(std::string_view column) const;
        int number(std::string_view column) const; // an empty field is 0
        double decimal(std::string_view column) const;
        std::vector<std::string> words(std::string_view column) const;
        std::vector<int> numbers(std::string_view column) const; // "1-4 7" is 1 2 3 4 7

      private:
        template <class Read>
        auto read(std::string_view column, const std::string& word, Read&& as) const;

        const Table* table;
        std::vector<std::string> fields;
    };

    explicit Table(const std::filesystem::path& file);
    Table(const Table&) = delete;
    Table& operator=(const Table&) = delete;

    std::vector<Row>::const_iterator begin() const { return rows.begin(); }
    std::vector<Row>::const_iterator end() const { return rows.end(); }

  private:
    std::string name;
    std::vector<std::string> columns;
    std::vector<Row> rows;
};

// What a table says of somebody. Without a row of his own nothing can be made of him.
template <class Rows, class Key>
const auto& rowOf(const Rows& rows, const Key& key, const std::string& table, const std::string& whose) {
    const auto found = rows.find(key);
    if (found == rows.end()) throw std::runtime_error(table + " has no row for " + whose);
    return found->second;
}

} // namespace worldgen
