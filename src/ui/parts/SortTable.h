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
            for (const Order& order : orders) Sort(order);
            return Draw(table);
        }
        orders.clear();
        for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
            if (std::string_view(columns[i].name) == sortedBy) SortBy(i);
        }
        Draw(table);
        table["Rows"].play("top");
    }

  private:
    struct Order {
        int column;
        bool ascending;
    };
    std::vector<Column> columns;
    Fill fill;
    std::vector<Record> records;
    std::vector<Order> orders; // the last one counts, the others among what it finds equal

    bool IsSortedBy(int column) const { return !orders.empty() && orders.back().column == column; }

    void SortBy(int column) {
        const Order order{column,
                          IsSortedBy(column) ? !orders.back().ascending : !columns[column].largestFirst};
        std::erase_if(orders, [&](const Order& old) { return old.column == column; });
        orders.push_back(order);
        Sort(order);
    }

    void Sort(Order order) {
        std::vector<std::pair<Key, Record>> keyed;
        keyed.reserve(records.size());
        for (Record& record : records) {
            Key key = columns[order.column].key(record);
            keyed.emplace_back(std::move(key), std::move(record));
        }
        std::ranges::stable_sort(keyed, [&](const auto& a, const auto& b) {
            return order.ascending ? isLess(a.first, b.first) : isLess(b.first, a.first);
        });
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
                .selected(IsSortedBy(i))
                .set("ascending", !orders.empty() && orders.back().ascending)
                .onClick([this, &table, i] {
                    SortBy(i);
                    Draw(table);
                    table["Rows"].play("top");
                });
        }
        for (auto [row, record] : ui::rowsOf(table["Rows"], records)) fill(row, record);
    }
};
