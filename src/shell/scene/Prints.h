// The sheet of everything that is printed on shirts: digits, names, badges, sponsors. figureprints.glsl knows
// its places.
#pragma once

#include <QImage>

namespace shell {

struct ShirtPrints {
    QStringList names;         // by the row of each person
    QImage badges[2];          // home, away
    QImage sponsors[2], maker; // only their alpha counts: they are printed in the colour of the number
};

QImage drawPrints(const ShirtPrints& prints);

} // namespace shell
