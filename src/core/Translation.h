// The texts of the game in the person's language, by key.
#pragma once

#include "core/Dictionary.h"

#include <string>
#include <string_view>

namespace Translation {
using Placeholders = Dictionary<std::string, std::string>; // name -> what stands in its place

std::string GetText(std::string_view key); // ###key### when no language has it
bool Exists(std::string_view key);

// Fills {Name} in a text, whatever the case of its letters. Values are taken as they are.
std::string TemplateReplace(std::string text, const Placeholders& values);
std::string GetText(std::string_view key, const Placeholders& values);

const std::string& Language();           // "en_EN"
void UseLanguage(std::string_view code); // one without a file falls back to English
} // namespace Translation
