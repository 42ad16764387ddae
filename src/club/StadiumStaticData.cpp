#include "club/StadiumStaticData.h"

#include "data/StaticDatabase.h"

#include <algorithm>
#include <stdexcept>
#include <string>

int StadiumStaticData::GetStadiumPieceCapacity(int level, int pos) {
    static const auto rows = StaticDatabase::Get().All<StadiumPieceCapacitiesRec>();
    const auto row = std::ranges::find(rows, static_cast<short>(level), &StadiumPieceCapacitiesRec::pieceId);
    if (row == rows.end()) throw std::out_of_range("no stand has level " + std::to_string(level));
    return pos % 2 ? row->cornerAmount : pos % 4 == 0 ? row->standAmount : row->goalAmount;
}
