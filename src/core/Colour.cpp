#include "core/Colour.h"

#include <charconv>
#include <cstdint>

Colour HexToColour(std::string_view digits) {
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    if (error != std::errc() || end != digits.data() + digits.size()) return {};
    if (digits.size() == 6) value = value << 8 | 0xFF;
    if (digits.size() != 6 && digits.size() != 8) return {};
    const auto part = [&](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255.0f; };
    return {part(24), part(16), part(8), part(0)};
}
