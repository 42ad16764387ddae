// A record that is stored names its fields once, in the order in which they are stored:
//
//     struct TransferWindowRec {
//         int Id = 0;
//         std::string Name;
//         FIELDS(Id, Name)
//     };
//
// Saves, database rows and JSON all walk that list: they call record.fields(visitor), and the visitor is
// called with the name and the value of each field. A member that the list forgets doesn't compile. A record
// that adds members to another one lists those only: MORE_FIELDS(Base, ...). What a line of names can't say
// is written out:
//
//     template <class Visitor> void fields(Visitor& visit) { visit("week01", weeks[0]), ... }
//
// A member that has got a better name keeps the stored one: FIELDS(Id, Label STORED_AS(Name)).
#pragma once

#include "platform/Held.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <string_view>

#define STORED_AS(name)

#define FIELDS(...)                                                                                          \
    template <class Visitor>                                                                                 \
    void fields(Visitor& visit) {                                                                            \
        { [[maybe_unused]] auto& [__VA_ARGS__] = *this; /* exactly as many as there are members */ }         \
        static constexpr auto names = records::splitNames<records::countNames(#__VA_ARGS__)>(#__VA_ARGS__);  \
        records::visitAll(visit, names.data(), __VA_ARGS__);                                                 \
    }

#define MORE_FIELDS(Base, ...)                                                                               \
    template <class Visitor>                                                                                 \
    void fields(Visitor& visit) {                                                                            \
        Base::fields(visit);                                                                                 \
        static constexpr auto names = records::splitNames<records::countNames(#__VA_ARGS__)>(#__VA_ARGS__);  \
        records::visitAll(visit, names.data(), __VA_ARGS__);                                                 \
    }

namespace records {

template <class T>
concept Record = requires(T& record, void (&visit)(std::string_view, int&)) {
    record.fields(visit);
};

// "TransferWindowRec", without the namespaces around it.
template <class T>
constexpr std::string_view typeName() {
    std::string_view name = __PRETTY_FUNCTION__; // "... typeName() [with T = world::TransferWindowRec; ..."
    name.remove_prefix(name.find("T = ") + 4);
    name = name.substr(0, name.find_first_of(";]"));
    return name.substr(name.rfind(':') + 1);
}

constexpr std::size_t countNames(std::string_view list) {
    return static_cast<std::size_t>(std::ranges::count(list, ',')) + 1;
}

template <std::size_t count>
constexpr std::array<std::string_view, count> splitNames(std::string_view list) {
    std::array<std::string_view, count> names;
    for (std::string_view& name : names) {
        name = list.substr(0, list.find(','));
        list.remove_prefix(std::min(list.size(), name.size() + 1));
        name.remove_prefix(name.find_first_not_of(' '));
        if (const std::size_t stored = name.find('('); stored != name.npos)
            name = name.substr(stored + 1, name.size() - stored - 2);
    }
    return names;
}

template <class T>
T& plain(T& value) {
    return value;
}
template <class T>
T& plain(Held<T>& held) {
    return *held;
}

template <class Visitor, class... Values>
void visitAll(Visitor& visit, const std::string_view* name, Values&... values) {
    (visit(*name++, plain(values)), ...);
}

// For visitors that only read.
template <class Visitor, Record T>
void visitFields(Visitor& visit, const T& record) {
    const_cast<T&>(record).fields(visit);
}

} // namespace records
