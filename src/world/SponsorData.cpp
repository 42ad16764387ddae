#include "world/Sponsor.h"

#include <array>
#include <fmt/format.h>

namespace SponsorData {
namespace {

constexpr std::array BRANDS = {"Norvane", "Quillbank", "Cordoval",   "Brightmoor",
                               "Voltide", "Kelpar",    "Orrin Vale", "Marrowby"};

bool isBrand(int id) {
    return id >= 1 && id <= static_cast<int>(BRANDS.size());
}

} // namespace

std::string GetName(int id) {
    return isBrand(id) ? BRANDS[id - 1] : "UNKNOWN";
}

std::string GetLogoFileName(int id) {
    return isBrand(id) ? fmt::format("Sponsors/KitBanners/{}", id) : "";
}

} // namespace SponsorData
