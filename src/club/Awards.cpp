#include "club/Awards.h"

#include "core/Translation.h"

#include <array>

// Nobody gives awards yet.
void Awards::Process() {}
void Awards::CalculateLeagueYearlyAwards(int) {}
void Awards::CalculateContiYearlyAwards() {}

std::string Awards::GetAwardName(AwardType award) {
    constexpr std::array Keys = {"award-potm",
                                 "award-potm",
                                 "award-totm",
                                 "award-poty",
                                 "award-poty",
                                 "award-ypoty",
                                 "award-goldboot",
                                 "award-goldglove",
                                 "award-playmaker",
                                 "award-toty",
                                 "award-toty",
                                 "award-poty",
                                 "world-goalkeeper-year",
                                 "",
                                 "",
                                 "zava50",
                                 "best-u19"};
    const std::string key = Keys.at(static_cast<std::size_t>(award));
    if (key.empty()) return "";
    std::string name = Translation::GetText(key);
    std::erase_if(name, [](char letter) { return letter == '{' || letter == '}'; }); // marks of a sponsor
    return name;
}
