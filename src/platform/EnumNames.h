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

template <class Enum, Enum last>
constexpr auto names() {
    return []<std::size_t... places>(std::index_sequence<places...>) {
        return std::array{nameOf<static_cast<Enum>(places)>()...};
    }
    (std::make_index_sequence<static_cast<std::size_t>(last) + 1>());
}

} // namespace enums
