// Long texts made short: gzip, written as Base64 after four bytes that tell the length of the text.
#pragma once

#include <string>
#include <string_view>

std::string CompressString(std::string_view text);
std::string DecompressString(std::string_view packed); // throws std::runtime_error for any other text
