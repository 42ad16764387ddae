// Records from JSON and back, by their lists of fields (Fields.h).
//
//     struct Offer { int Credits = 0; std::vector<std::string> Products; FIELDS(Credits, Products) };
//     const auto offer = json::read<Offer>(reply.at("offer"));
//
// A key is matched exactly, else in any letter case. Keys that the record doesn't know are passed over, and
// what is missing or null keeps its default. Flags and numbers may travel as texts.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <nlohmann/json.hpp>

#include <cstdint>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace json {
using Value = nlohmann::ordered_json;

struct TextFlag { // travels as "true" or "false"
    bool on = false;
    operator bool() const { return on; }
};

template <class T>
T read(const Value& json); // throws Mismatch for a value of another kind
template <class T>
Value write(const T& value);

struct Mismatch : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// What others may have written. Discarded, as `is_discarded` tells, when it is no JSON or nested beyond all
// reason: whoever copied or printed that would run out of stack.
Value fromOutside(std::string_view text);

// The object in a file, or an empty one without a file. One without an object is set aside. Throws what
// Files::ReadKept does.
Value readFile(const std::filesystem::path& file);

const Value* find(const Value& object, std::string_view key); // in any letter case; null when it isn't there

// How the kinds of values are read; each leaves the value as it is when it throws.
void readInto(bool& value, const Value& json);
void readInto(std::int64_t& value, const Value& json);
void readInto(double& value, const Value& json);
void readInto(std::string& value, const Value& json);
inline void readInto(TextFlag& value, const Value& json) {
    readInto(value.on, json);
}
inline void readInto(Value& value, const Value& json) {
    value = json;
}

template <class Number>
requires std::is_arithmetic_v<Number> || std::is_enum_v<Number>
void readInto(Number& value, const Value& json) {
    std::conditional_t<std::is_floating_point_v<Number>, double, std::int64_t> wide = 0;
    readInto(wide, json);
    const auto narrow = static_cast<Number>(wide);
    if (!std::is_floating_point_v<Number> && static_cast<std::int64_t>(narrow) != wide)
        throw Mismatch(json.dump() + " is out of range");
    value = narrow;
}

template <class Item>
void readInto(std::vector<Item>& list, const Value& json) {
    if (!json.is_array()) throw Mismatch("a list was expected");
    list.clear();
    for (const Value& item : json) list.push_back(read<Item>(item));
}

template <class Item>
void readInto(Dictionary<std::string, Item>& table, const Value& json) {
    if (!json.is_object()) throw Mismatch("an object was expected");
    table.clear();
    for (const auto& [key, item] : json.items()) table[key] = read<Item>(item);
}

template <records::Record T>
void readInto(T& record, const Value& json) {
    if (!json.is_object()) throw Mismatch("an object was expected");
    const auto readField = [&json](std::string_view name, auto& value) {
        const Value* found = find(json, name);
        if (!found || found->is_null()) return;
        try {
            readInto(value, *found);
        } catch (const Mismatch& mismatch) {
            throw Mismatch(std::string(name) + ": " + mismatch.what());
        }
    };
    record.fields(readField);
}

template <class T>
T read(const Value& json) {
    T value{};
    if (!json.is_null()) readInto(value, json);
    return value;
}

// For a key that is missing, or holds something else, the caller's own value
template <class T>
T valueOr(const Value& object, std::string_view key, T otherwise) {
    const Value* found = find(object, key);
    if (!found || found->is_null()) return otherwise;
    try {
        readInto(otherwise, *found);
    } catch (const Mismatch&) {
    }
    return otherwise;
}

template <class T>
Value write(const T& value) {
    if constexpr (records::Record<T>) {
        Value object = Value::object();
        const auto writeField = [&object](std::string_view name, const auto& field) {
            object[std::string(name)] = write(field);
        };
        records::visitFields(writeField, value);
        return object;
    } else if constexpr (std::is_same_v<T, TextFlag>) {
        return value ? "true" : "false";
    } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
        return value;
    } else if constexpr (std::is_enum_v<T>) {
        return static_cast<std::int64_t>(value);
    } else if constexpr (requires { value.keys(); }) {
        Value object = Value::object();
        for (const auto& [key, item] : value) object[key] = write(item);
        return object;
    } else {
        Value list = Value::array();
        for (const auto& item : value) list.push_back(write(item));
        return list;
    }
}

} // namespace json
