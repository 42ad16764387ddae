// The numbers that a designer turns to balance the game. A header holds a table of them, one value a line:
//
//     namespace FinanceConfig {
//     constexpr const char* BalanceTable = "FinanceConfig";
//     BALANCE(double, CupBaseValue, 38e6);
//
// Formulas use a value like any variable. A JSON file can override it by name; older files do it by its place
// in the table, so new values come last.
#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

namespace Balance {
template <int Count>
using Steps = std::array<int, Count>; // from level to level; each is a value of its own

struct Value {
    std::string Name;
    std::variant<std::monostate, int*, float*, double*> Number; // a constant has a place and can't be changed
    double Lowest = 0, Highest = 0;                             // what it may become
};
const std::vector<Value>& Values(std::string_view table);

// Sets the values that a JSON text names. A text that knows none of the names, or has none, goes by position.
// False, with a line in the log for each, when some can't be used; the others are set all the same.
bool Override(std::string_view table, std::string_view json);

// Once at the start: a designer's values, from "DataConfig/<table>.json" of the resources where there is one.
void InitConfigData();

// What the macro below calls for each line.
bool List(std::string_view table, Value value);

template <class Number>
requires std::is_arithmetic_v<Number>
bool List(std::string_view table, const std::string& name, Number& number) {
    constexpr double Times = 10; // as much as the game's own value: enough to try out, and the career lives
    const double most = Times * static_cast<double>(number);
    return List(table, {name, &number, std::min(most, 0.0), std::max(most, 0.0)});
}
template <std::size_t Count>
bool List(std::string_view table, const char* name, std::array<int, Count>& steps) {
    for (std::size_t i = 0; i < Count; ++i)
        List(table, std::string(name) + "_" + std::to_string(i + 1), steps[i]);
    return true;
}
template <std::size_t Count>
bool List(std::string_view table, const char* name, const std::array<int, Count>&) {
    return List(table, {name, {}});
}
bool KeepPlaces(std::string_view table, const char* name, int count);
bool Raise(std::string_view table, std::string_view name, double lowest); // its lower limit
} // namespace Balance

#define BALANCE(type, name, ...)                                                                             \
    inline constinit type name = __VA_ARGS__;                                                                \
    inline const bool name##_isListed = Balance::List(BalanceTable, #name, name)

// What divides, or has something taken off, doesn't go down to nothing.
#define BALANCE_FROM(name, lowest)                                                                           \
    inline const bool name##_isRaised = Balance::Raise(BalanceTable, #name, lowest)

// Values that no rule reads any more: files that go by place still have them.
#define BALANCE_GONE(name, count)                                                                            \
    inline const bool name##_isListed = Balance::KeepPlaces(BalanceTable, #name, count)
