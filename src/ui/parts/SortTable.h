// A table that sorts by its headings: the kit's SortHeads and whatever row the template gives. What the
// person has chosen stays while the rows change.
#pragma once

#include "core/Translation.h"
#include "ui/Element.h"

#include <algorithm>
#include <limits>
#include <ranges>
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

    // Shows no more rows than these at once: the first ones of whatever order is chosen, and the others on
    // further pages where there is a list of them.
    void SetLength(int rows, ui::Element* listOfPages = nullptr) {
        length = rows;
        pages = listOfPages;
    }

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
        page = 0;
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
    int length = std::numeric_limits<int>::max(), page = 0;
    ui::Element* pages = nullptr;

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
                    TurnTo(0, table);
                });
        }
        const int numPages = (static_cast<int>(records.size()) - 1) / length + 1;
        page = std::min(page, numPages - 1);
        if (pages) drawPages(table, numPages);
        const auto first = records.begin() + page * length;
        const auto last = records.end() - first > length ? first + length : records.end();
        for (auto [row, record] : ui::rowsOf(table["Rows"], std::ranges::subrange(first, last)))
            fill(row, record);
    }

    void TurnTo(int newPage, ui::Element& table) {
        page = newPage;
        Draw(table);
        table["Rows"].play("top");
    }

    void drawPages(ui::Element& table, int number) {
        std::vector<std::string> names;
        for (int i = 1; i <= number; ++i) names.push_back(std::to_string(i) + "/" + std::to_string(number));
        pages->options(names).chosen(page).shown(number > 1).onChange([this, &table] {
            TurnTo(pages->chosen(), table);
        });
    }
};
