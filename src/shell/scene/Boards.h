// What the boards round the pitch say: the clubs, and who pays for the rest.
#pragma once

#include "matchview/GroundsLook.h"

#include <QImage>

namespace shell {

// One strip of boards, each 9 m long. An advert takes the place of the sponsors.
matchview::Pixels paintBoards(const matchview::GroundsLook& look, const QImage& advert = {});

} // namespace shell
