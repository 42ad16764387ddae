// Colours of a picture, and how they go together.
#pragma once

#include <string>
#include <string_view>

namespace pictures {

struct Paint {
    int red = 0;
    int green = 0;
    int blue = 0;

    Paint() = default;
    Paint(int red, int green, int blue) : red(red), green(green), blue(blue) {}
    Paint(std::string_view sixHexDigits);

    std::string text() const; // "#rrggbb"
    double light() const;     // as the eye sees it, 0 to 1
    Paint towards(Paint other, double part) const;
    Paint lighter(double part) const { return towards({255, 255, 255}, part); }
    Paint darker(double part) const { return towards({0, 0, 0}, part); }
};

double difference(Paint one, Paint other); // 0 to 1; what lies below 0.25 can't be told apart at small sizes

inline const Paint WHITE{255, 255, 255};
inline const Paint INK{16, 22, 36};
inline const Paint GOLD{244, 198, 79};
inline const Paint SILVER{205, 214, 227};
inline const Paint BRONZE{214, 146, 96};

} // namespace pictures
