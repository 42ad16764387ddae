// The texts of the game in the person's language, by key.
#pragma once

#include "core/Dictionary.h"
#include "platform/Culture.h"

#include <string>
#include <string_view>

namespace Translation {
using Placeholders = Dictionary<std::string, std::string>; // name -> what stands in its place

std::string GetText(std::string_view key); // ###key### for one that isn't there, which the log tells once
bool Exists(std::string_view key);

// Fills {Name} in a text, whatever the case of its letters. Values are taken as they are.
std::string TemplateReplace(std::string text, const Placeholders& values);
std::string GetText(std::string_view key, const Placeholders& values);

const std::string& Language();                       // "en_EN"
bool usingRTL();                                     // written from right to left
const Culture& LanguageCulture();                    // how it writes numbers, dates and times
int Compare(std::string_view a, std::string_view b); // as its dictionary sorts them; below 0: a comes first
void UseLanguage(std::string_view code);             // one without a file falls back to English

// The language that the person has chosen; until he does, the one of his device.
std::string GetSavedLanguage();
} // namespace Translation
