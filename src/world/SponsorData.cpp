#include "world/Sponsor.h"

#include <array>
#include <fmt/format.h>

namespace SponsorData {
namespace {

constexpr std::array<const char*, BRANDS> names = {"Norvane", "Quillbank", "Cordoval",   "Brightmoor",
                                                   "Voltide", "Kelpar",    "Orrin Vale", "Marrowby"};

bool isBrand(int id) {
    return id >= 1 && id <= BRANDS;
}

} // namespace

std::string GetName(int id) {
    return isBrand(id) ? names[id - 1] : "UNKNOWN";
}

std::string GetLogoFileName(int id) {
    return isBrand(id) ? fmt::format("Sponsors/KitBanners/{}", id) : "";
}

} // namespace SponsorData
