// The brands that pay to be on the shirt. All invented.
#pragma once

#include "Drawing.h"

#include <string_view>
#include <vector>

namespace pictures {

struct Brand {
    std::string_view file;
    std::string_view name;
    std::string_view ground;
    std::string_view paint;
    std::string_view sign;   // in a square of 60 by 60
    std::string_view second; // the sign's other half, paler
};

const std::vector<Brand>& brands();
Drawing drawLogo(const Brand& brand);

} // namespace pictures
