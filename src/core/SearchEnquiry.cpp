#include "core/SearchEnquiry.h"

#include "core/Translation.h"

std::string Translation::GetContractSearchEnquiryString(Constants::SearchEnquiry length) {
    using enum Constants::SearchEnquiry;
    static constexpr const char* months[] = {"", "3", "6", "12", "18", "24"};
    if (length == FreeAgent) return GetText("free-agent");
    if (length < FreeAgent || length >= All) return GetText("all");
    return GetText("contract-expiry-x-months", {{"x", months[static_cast<int>(length)]}});
}
