#include "platform/Json.h"

#include "core/Limits.h"
#include "platform/Files.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace json {

namespace {

constexpr std::size_t FileLimit = 64 << 20; // bytes

// A device in Turkish has another small letter for I than the keys of a file.
char lowerLetter(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}

std::string lower(std::string_view text) {
    std::string letters(text);
    std::ranges::transform(letters, letters.begin(), lowerLetter);
    return letters;
}

template <class Number>
void readNumber(Number& value, const Value& json) {
    const bool isTooLarge =
        std::is_integral_v<Number> && json.is_number_float() && !(std::abs(json.get<double>()) < 0x1p63);
    if (json.is_number() && !isTooLarge) {
        value = json.get<Number>();
        return;
    }
    Number number{};
    if (const auto* text = json.get_ptr<const std::string*>()) {
        const char* end = text->data() + text->size();
        const auto [read, error] = std::from_chars(text->data(), end, number);
        if (error == std::errc() && read == end) {
            value = number;
            return;
        }
    }
    throw Mismatch("a number was expected, not " + json.dump().substr(0, 40));
}

// A value is copied and written by calls within calls: a hundred thousand lists in each other end the game.
bool isTooDeep(std::string_view text) {
    int depth = 0;
    bool isQuoted = false;
    for (std::size_t i = 0; i < text.size() && depth <= Limits::JsonDepth; ++i) {
        const char letter = text[i];
        if (letter == '"') isQuoted = !isQuoted;
        if (isQuoted) {
            i += letter == '\\';
        } else {
            depth += (letter == '{' || letter == '[') - (letter == '}' || letter == ']');
        }
    }
    return depth > Limits::JsonDepth;
}

} // namespace

Value fromOutside(std::string_view text) {
    return isTooDeep(text) ? Value(Value::value_t::discarded) : Value::parse(text, nullptr, false);
}

Value readFile(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return Value::object();
    const auto text = Files::ReadKept(file, FileLimit);
    Value content = fromOutside(text.value_or(""));
    if (content.is_object()) return content;
    Files::SetAside(file);
    return Value::object();
}

const Value* find(const Value& object, std::string_view key) {
    const auto exact = object.find(key);
    if (exact != object.end()) return &*exact;
    for (const auto& [name, value] : object.items()) {
        if (std::ranges::equal(name, key, {}, lowerLetter, lowerLetter)) return &value;
    }
    return nullptr;
}

void readInto(bool& value, const Value& json) {
    if (json.is_boolean()) {
        value = json.get<bool>();
        return;
    }
    std::string text = json.is_string() ? lower(json.get<std::string>()) : json.dump();
    std::erase(text, ' ');
    if (text != "true" && text != "false")
        throw Mismatch("true or false was expected, not " + text.substr(0, 40));
    value = text == "true";
}

void readInto(std::int64_t& value, const Value& json) {
    readNumber(value, json);
}
void readInto(double& value, const Value& json) {
    readNumber(value, json);
}

void readInto(std::string& value, const Value& json) {
    if (json.is_structured()) throw Mismatch("a text was expected");
    value = json.is_string() ? json.get<std::string>() : json.dump();
}

} // namespace json
