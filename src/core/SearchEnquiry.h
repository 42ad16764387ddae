// What a search for players asks about their contracts.
#pragma once

#include <string>

namespace Constants {
enum class SearchEnquiry {
    FreeAgent,
    ThreeMonths, // these: as long at most
    SixMonths,
    TwelveMonths,
    EighteenMonths,
    TwentyFourMonths,
    All
};
}

namespace Translation {
std::string GetContractSearchEnquiryString(Constants::SearchEnquiry length);
}
