#include "matchview/StadiumGenerator.h"

#include "club/Stadium.h"
#include "game/Game.h"
#include "world/Club.h"

namespace matchview {

namespace {
float luma(const Colour& colour) {
    return 0.299f * colour.red + 0.587f * colour.green + 0.114f * colour.blue;
}
} // namespace

Colour StadiumGenerator::SeatColour(const std::string& first, const std::string& second) {
    constexpr float White = 0.95f, Dark = 0.25f, Strong = 0.75f, Lighter = 0.25f;
    Colour colour = HexToColour(first);
    if (luma(colour) > White) colour = HexToColour(second);
    if (luma(colour) < Dark)
        for (float* channel : {&colour.red, &colour.green, &colour.blue})
            *channel = *channel > Strong ? 1 : *channel + Lighter;
    return colour;
}

int StadiumGenerator::DugoutStyle(int level) {
    return level < 0 || level > 8 ? 1 : level < 3 ? 0 : level < 7 ? 1 : 2;
}

int StadiumGenerator::PitchPattern(int clubID) {
    return clubID % 4;
}

StadiumLayout::Piece StadiumGenerator::GeneratePiece(const StadiumPiece& piece, int level) {
    int shown = piece.underConstruction ? piece.previousLevel : level >= 0 ? level : piece.pieceLevel;
    if (piece.isCorner && shown == 1) shown = 0;
    return {shown, piece.roofType != 0, piece.underConstruction};
}

StadiumLayout StadiumGenerator::GenerateStadium(int clubID) {
    const Game& game = *Game::instance;
    const Club& club = game.g_ClubData.at(static_cast<short>(clubID));
    const bool isUsers = clubID != 0 && clubID == Game::GetCurrentUserClubID();
    const auto pieces = isUsers ? *game.g_StadiumPieces : Stadium::SetupStadium(static_cast<short>(clubID));
    StadiumLayout layout;
    for (std::size_t place = 0; place < pieces.size(); ++place)
        layout.pieces[place] = GeneratePiece(pieces[place]);
    layout.seats = SeatColour(club.HomeColour1, club.HomeColour2);
    layout.club = HexToColour(club.HomeColour1);
    layout.benches = DugoutStyle(layout.pieces[0].level);
    layout.grassCut = isUsers ? Stadium::GetGrassCut() : PitchPattern(clubID);
    return layout;
}

} // namespace matchview
