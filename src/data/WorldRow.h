// One row of the world-data text, as the records that are made from it read it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class WorldRow {
  public:
    explicit WorldRow(std::string_view row); // fields are split at U+0003

    int count() const { return static_cast<int>(fields.size()); }
    // Throws std::out_of_range for a missing column.
    std::string text(int column) const { return std::string(fields.at(column)); }
    int number(int column) const;     // decimal digits, a minus sign anywhere; an empty field is 0
    float fraction(int column) const; // up to nine decimals

  private:
    std::vector<std::string_view> fields;
};
