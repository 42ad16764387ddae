#include "world/Sponsor.h"

#include <array>
#include <fmt/format.h>

namespace SponsorData {
namespace {

constexpr std::array<const char*, BRANDS> names = {"Norvane", "Quillbank", "Cordoval",   "Brightmoor",
                                                   "Voltide", "Kelpar",    "Orrin Vale", "Marrowby"};

bool IsBrand(int id) {
    return id >= 1 && id <= BRANDS;
}

} // namespace

std::string GetName(int id) {
    return IsBrand(id) ? names[id - 1] : "UNKNOWN";
}

std::string GetLogoFileName(int id) {
    return IsBrand(id) ? fmt::format("Sponsors/KitBanners/{}", id) : "";
}

} // namespace SponsorData
