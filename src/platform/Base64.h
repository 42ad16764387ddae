// Bytes as plain text, in the standard alphabet of RFC 4648.
#pragma once

#include <string>
#include <string_view>

namespace base64 {
std::string encode(std::string_view bytes);
std::string decode(std::string_view text); // throws std::runtime_error for any other text
} // namespace base64
