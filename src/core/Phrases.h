// Small phrases that many screens need, each put together as the language does it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Translation {
// "1 day", "5 days". The text holds the forms of its language in the order one, few, many: "{Number}
// day|{Number} days"; where one form serves all numbers, it stands alone.
std::string Counted(std::string_view key, int number);
// "Attendance: 4,210"
std::string Titled(std::string_view key, const std::string& value);
std::string Titled(std::string_view key, int value);
std::string List(const std::vector<std::string>& parts);          // "Ada, Ben, Cleo"
std::string Sentences(const std::vector<std::string>& sentences); // one after the other
// "+£5M". Among words that are read from right to left, too, the sign stays at the left of its number.
std::string WithSign(const std::string& sign, const std::string& amount);
// "2 - 1", or as people there write it; among words "2-1"
std::string Score(int goals, int others);
std::string ShortScore(int goals, int others);
std::string Percent(double amount);              // "2.5%"
std::string Decimals(double number, int places); // "6.50", all of them written
} // namespace Translation
