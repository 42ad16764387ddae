// One stand or corner of the user's stadium.
#pragma once

#include "platform/Fields.h"

struct StadiumPiece {
    int pieceLocation = 0; // 0 to 7, clockwise from the north stand; odd places are corners
    int pieceLevel = 0;    // 0 to 8; what is being built counts as built
    int roofType = 0;      // 0 for none
    bool isCorner = false;
    bool underConstruction = false;
    bool leftCap = true; // a closing wall where no neighbour stands
    bool rightCap = true;
    FIELDS(pieceLocation, pieceLevel, roofType, isCorner, underConstruction, leftCap, rightCap)

    StadiumPiece() = default;
    StadiumPiece(int location, int level)
        : pieceLocation(location), pieceLevel(level), isCorner(location % 2 != 0 || location > 6) {}
};
