// One stand or corner of the user's stadium.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

struct StadiumPiece {
    int pieceLocation = 0; // 0 to 7, clockwise from the north stand; odd places are corners
    int pieceLevel = 0;    // 0 to 8; what is being built counts as built
    int roofType = 0;      // 0 for none
    bool isCorner = false;
    bool underConstruction = false;
    bool leftCap = true; // a closing wall where no neighbour stands
    bool rightCap = true;
    int previousLevel = 0;       // these two: while it is being built
    DateTime constructionFinish; // when it opens
    FIELDS(pieceLocation, pieceLevel, roofType, isCorner, underConstruction, leftCap, rightCap, previousLevel,
           constructionFinish)

    StadiumPiece() = default;
    StadiumPiece(int location, int level)
        : pieceLocation(location), pieceLevel(level), isCorner(location % 2 != 0 || location > 6) {}
};
