// A table that sorts by its headings: the kit's SortHeads and whatever row the template gives. What the
// person has chosen stays while the rows change.
#pragma once

#include "core/Translation.h"
#include "ui/Element.h"

#include <algorithm>
#include <string>
#include <utility>
#include <variant>
#include <vector>

template <class Record>
class SortTable {
  public:
    using Key = std::variant<double, std::string>;
    struct Column {
        const char* name;
        const char* textKey;
        bool largestFirst = false;
        Key (*key)(const Record&);
    };
    using Fill = void (*)(ui::Element& row, const Record& record);

    SortTable(std::vector<Column> columns, Fill fill) : columns(std::move(columns)), fill(fill) {}

    // Sorted by a column, or in their own order until somebody taps a heading. The same list after something
    // has changed: the person finds it as he has left it.
    void Show(ui::Element& table, std::vector<Record> newRecords, bool isSameList,
              const char* sortedBy = "") {
        records = std::move(newRecords);
        if (isSameList) {
            if (sorted >= 0) Sort();
            return Draw(table);
        }
        sorted = -1;
        for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
            if (std::string_view(columns[i].name) == sortedBy) SortBy(i);
        }
        Draw(table);
        table["Rows"].play("top");
    }

  private:
    std::vector<Column> columns;
    Fill fill;
    std::vector<Record> records;
    int sorted = -1;
    bool ascending = false;

    void SortBy(int column) {
        ascending = column == sorted ? !ascending : !columns[column].largestFirst;
        sorted = column;
        Sort();
    }

    void Sort() {
        std::vector<std::pair<Key, Record>> keyed;
        keyed.reserve(records.size());
        for (Record& record : records) {
            Key key = columns[sorted].key(record);
            keyed.emplace_back(std::move(key), std::move(record));
        }
        std::ranges::stable_sort(keyed,
                                 [](const auto& a, const auto& b) { return isLess(a.first, b.first); });
        if (!ascending) std::ranges::reverse(keyed);
        for (std::size_t i = 0; i < keyed.size(); ++i) records[i] = std::move(keyed[i].second);
    }

    static bool isLess(const Key& a, const Key& b) {
        if (const auto* text = std::get_if<std::string>(&a))
            return Translation::Compare(*text, std::get<std::string>(b)) < 0;
        return a < b;
    }

    void Draw(ui::Element& table) {
        for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
            table["Heads"][columns[i].name]
                .text(Translation::GetText(columns[i].textKey))
                .selected(i == sorted)
                .set("ascending", ascending)
                .onClick([this, &table, i] {
                    SortBy(i);
                    Draw(table);
                    table["Rows"].play("top");
                });
        }
        for (auto [row, record] : ui::rowsOf(table["Rows"], records)) fill(row, record);
    }
};
