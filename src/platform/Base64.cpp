#include "platform/Base64.h"

#include <cstdint>
#include <stdexcept>

namespace {
constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

std::string base64::encode(std::string_view bytes) {
    std::string text;
    text.reserve(bytes.size() / 3 * 4 + 4);
    std::uint32_t bits = 0;
    int count = 0; // of bits that are not yet written
    for (const unsigned char byte : bytes) {
        bits = bits << 8 | byte;
        for (count += 8; count >= 6; count -= 6) text += Alphabet[bits >> (count - 6) & 63];
    }
    if (count > 0) text += Alphabet[bits << (6 - count) & 63];
    while (text.size() % 4 != 0) text += '=';
    return text;
}

std::string base64::decode(std::string_view text) {
    const bool isWhole = text.size() % 4 == 0;
    for (int padding = 0; padding < 2 && text.ends_with('='); ++padding) text.remove_suffix(1);
    std::string bytes;
    std::uint32_t bits = 0;
    int count = 0; // of bits that are not yet read
    for (const char letter : text) {
        const std::size_t value = Alphabet.find(letter);
        if (value == std::string_view::npos || !isWhole) throw std::runtime_error("no Base64 text");
        bits = bits << 6 | static_cast<std::uint32_t>(value);
        count += 6;
        if (count < 8) continue;
        count -= 8;
        bytes += static_cast<char>(bits >> count & 255);
    }
    return bytes;
}
