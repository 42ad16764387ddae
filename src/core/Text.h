// Letters of every script, by the rules of Unicode.
#pragma once

#include <string>
#include <string_view>

std::string RemoveDiacritics(std::string_view text); // "Müller" -> "Muller"
// What searches compare, on both sides: "Müller" -> "muller", "ŁÓDŹ" -> "lodz", "Saint-Étienne" -> "saint
// etienne", "O'Neill" -> "oneill".
std::string PlainLetters(std::string_view text);
std::string RemoveBrackets(std::string_view text); // the marks of {special} words
std::string ToLower(std::string_view text);
std::string UpperFirst(std::string_view text); // "third" -> "Third"
// As an English dictionary sorts them, below 0: a comes first. For the career, which is the same in each
// language; on pages Translation::Compare.
int CompareNames(std::string_view a, std::string_view b);
std::string FirstLetters(std::string_view text, int count); // whole ones, whatever bytes they take
// At most this many letters, with ".." for the rest; 0 for no limit.
std::string Shorten(std::string_view text, int maxLength);
int CountLetters(std::string_view text);
bool IsBlank(std::string_view text); // nothing but spaces, or nothing at all
bool IsEmoji(char32_t letter);
bool HasEmoji(std::string_view text);
