// Any tree of records (Fields.h) as bytes, and back.
//
//     const std::string bytes = archive::Write(career);
//     archive::Read(career, bytes); // throws Damaged
//
// The bytes begin with the names and kinds of all fields, so that careers outlive changes of the game: what a
// record no longer has is passed over, and what is new in it keeps its default.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace archive {

struct Damaged : std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class Kind : std::uint8_t {
    Int8,
    Int16,
    Int32,
    Int64,
    UInt8,
    UInt16,
    UInt32,
    UInt64,
    Float,
    Double,
    Text,
    List, // of any length; an optional value is a list of one or none
    Record
};

// What the bytes of a value mean.
struct Layout {
    std::string name;
    Kind kind{};
    std::vector<Layout> parts; // of a record its fields, of a list its item
    bool isOurs = false;       // a record that still has exactly these fields, in this order

    Layout& Add(std::string_view part);
    void CompareWith(const Layout& ours);
};

template <class T>
constexpr bool isPair = false;
template <class First, class Second>
constexpr bool isPair<std::pair<First, Second>> = true;

template <class T>
concept Number = std::is_arithmetic_v<T> || std::is_enum_v<T>;
template <class T>
concept Fields = records::Record<T> || isPair<T>;

template <class T, class Visitor>
void VisitEach(T& record, Visitor&& visit) {
    if constexpr (isPair<std::remove_const_t<T>>) {
        visit("first", record.first), visit("second", record.second);
    } else {
        records::visitFields(visit, record);
    }
}

template <Number T>
constexpr Kind kindOf() {
    if constexpr (std::is_enum_v<T>) {
        return kindOf<std::underlying_type_t<T>>();
    } else if constexpr (std::is_floating_point_v<T>) {
        return sizeof(T) == sizeof(float) ? Kind::Float : Kind::Double;
    } else {
        constexpr int width = sizeof(T) == 1 ? 0 : sizeof(T) == 2 ? 1 : sizeof(T) == 4 ? 2 : 3;
        return static_cast<Kind>(width + static_cast<int>(std::is_signed_v<T> ? Kind::Int8 : Kind::UInt8));
    }
}

template <class T>
void Describe(Layout& layout, const T& sample) {
    if constexpr (std::is_same_v<T, DateTime>) {
        layout.kind = Kind::Int64;
    } else if constexpr (Number<T>) {
        layout.kind = kindOf<T>();
    } else if constexpr (std::is_same_v<T, std::string>) {
        layout.kind = Kind::Text;
    } else if constexpr (Fields<T>) {
        layout.kind = Kind::Record;
        VisitEach(sample, [&layout](std::string_view field, const auto& value) {
            Describe(layout.Add(field), value);
        });
    } else {
        layout.kind = Kind::List;
        Describe(layout.Add(""), typename T::value_type{});
    }
}

class Writer {
  public:
    std::string bytes;

    template <class T>
    void Put(const T& value) {
        if constexpr (std::is_same_v<T, DateTime>) {
            Put(value.ticks());
        } else if constexpr (Number<T>) {
            bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
        } else if constexpr (std::is_same_v<T, std::string>) {
            PutCount(value.size());
            bytes += value;
        } else if constexpr (Fields<T>) {
            VisitEach(value, [this](std::string_view, const auto& field) { Put(field); });
        } else if constexpr (requires { value.has_value(); }) {
            PutCount(value.has_value());
            if (value) Put(*value);
        } else {
            PutCount(static_cast<std::size_t>(value.size()));
            if constexpr (requires {
                              requires std::is_arithmetic_v<std::decay_t<decltype(*value.data())>>;
                          }) {
                bytes.append(reinterpret_cast<const char*>(value.data()),
                             value.size() * sizeof *value.data()); // half of all numbers go this way
            } else {
                for (const auto& item : value) Put(item);
            }
        }
    }
    void PutCount(std::size_t count); // short for small ones
    void Put(const Layout& layout);
};

// Trusts nothing: whatever the bytes say, it ends with a value or with Damaged.
class Reader {
  public:
    explicit Reader(std::string_view bytes) : rest(bytes) {}

    Layout GetLayout(int depth = 0);

    template <class T>
    void Get(T& value, const Layout& layout) {
        if constexpr (std::is_same_v<T, DateTime>) {
            std::int64_t ticks = 0;
            Get(ticks, layout);
            value = DateTime::fromTicks(ticks);
        } else if constexpr (std::is_same_v<T, bool>) {
            std::uint8_t flag = 0;
            Get(flag, layout);
            value = flag != 0;
        } else if constexpr (Number<T>) {
            GetNumber(&value, kindOf<T>(), layout);
        } else if constexpr (std::is_same_v<T, std::string>) {
            GetText(value, layout);
        } else if constexpr (Fields<T>) {
            if (layout.kind != Kind::Record) return Skip(layout); // it was something else once
            FieldFinder finder(*this, layout);
            VisitEach(value, [&](std::string_view name, auto& field) {
                if (const Layout* found = finder.Find(name)) Get(field, *found);
            });
        } else {
            GetItems(value, layout);
        }
    }

  private:
    // Goes to each field of a record, wherever it lies, and in the end behind the record.
    class FieldFinder {
      public:
        FieldFinder(Reader& reader, const Layout& record);
        ~FieldFinder() {
            if (!record.isOurs) reader.rest = end;
        }
        const Layout* Find(std::string_view name) { // null for a new one
            return record.isOurs ? next++ : Search(name);
        }

      private:
        const Layout* Search(std::string_view name);

        Reader& reader;
        const Layout& record;
        const Layout* next;
        std::vector<std::string_view> places;
        std::string_view end;
    };

    std::string_view rest;

    std::string_view Take(std::size_t count);
    std::size_t GetCount();
    void GetNumber(void* value, Kind kind, const Layout& layout);
    void GetText(std::string& text, const Layout& layout);
    void Skip(const Layout& layout);

    template <class T>
    void GetItems(T& list, const Layout& layout) {
        if (layout.kind != Kind::List) return Skip(layout); // it was something else once
        std::size_t count = GetCount();
        const Layout& item = layout.parts.front();
        if constexpr (requires { list.has_value(); }) {
            list.reset();
            for (; count > 0; --count) Get(list.emplace(), item);
        } else if constexpr (requires { std::tuple_size<T>::value; }) {
            const std::size_t known = std::min(count, list.size());
            for (std::size_t i = 0; i < known; ++i) Get(list[i], item);
            for (; count > known; --count) Skip(item);
        } else {
            list.clear();
            for (; count > 0; --count) GetItem(list, item);
        }
    }

    template <class List>
    void GetItem(List& list, const Layout& item) {
        Get(list.emplace_back(), item);
    }
    void GetItem(std::vector<bool>& list, const Layout& item) {
        bool value = false;
        Get(value, item);
        list.push_back(value);
    }
    template <class Key, class Value>
    void GetItem(Dictionary<Key, Value>& table, const Layout& item) {
        if (item.parts.size() != 2) return Skip(item);
        Key key{};
        Get(key, item.parts[0]);
        Get(table[key], item.parts[1]);
    }
};

template <class T>
void Write(Writer& writer, const T& tree) {
    Layout layout;
    Describe(layout, tree);
    writer.Put(layout);
    writer.Put(tree);
}
template <class T>
std::string Write(const T& tree) {
    Writer writer;
    Write(writer, tree);
    return std::move(writer.bytes);
}

template <class T>
void Read(Reader& reader, T& tree) {
    Layout ours;
    Describe(ours, tree);
    Layout layout = reader.GetLayout();
    layout.CompareWith(ours);
    reader.Get(tree, layout);
}
template <class T>
void Read(T& tree, std::string_view bytes) {
    Reader reader(bytes);
    Read(reader, tree);
}

} // namespace archive
