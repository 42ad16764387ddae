// The names of an enumeration's members, for files that name them. Counts from 0 without gaps.
#pragma once

#include <array>
#include <string_view>
#include <utility>

namespace enums {

template <auto value>
constexpr std::string_view nameOf() {
    std::string_view name =
        __PRETTY_FUNCTION__; // "... nameOf() [with auto value = MessageID::Job_Offer; ..."
    name.remove_prefix(name.find("value = ") + 8);
    name = name.substr(0, name.find_first_of(";]"));
    return name.substr(name.rfind(':') + 1);
}

// Up to the first number without a name, which is told as "(MessageID)234"
template <class Enum, std::size_t count = 0>
constexpr std::size_t countNames() {
    if constexpr (nameOf<static_cast<Enum>(count)>().find(')') != std::string_view::npos) {
        return count;
    } else {
        return countNames<Enum, count + 1>();
    }
}

template <class Enum>
constexpr auto names() {
    return []<std::size_t... places>(std::index_sequence<places...>) {
        return std::array{nameOf<static_cast<Enum>(places)>()...};
    }
    (std::make_index_sequence<countNames<Enum>()>());
}

} // namespace enums
