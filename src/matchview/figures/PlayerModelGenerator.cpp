#include "matchview/figures/PlayerModelGenerator.h"

namespace matchview {

FigureLook GeneratePlayer(const SePlayerInfo& player, PitchPlayerType type, const FixtureKitHelper& kits,
                          bool isCaptain) {
    FigureLook look;
    look.type = type;
    look.kit = kits.GetColourUsingPlayerType(type);
    look.pattern = kits.GetKitPattern(type);
    look.number = player.number;
    look.name = player.surName;
    look.height = player.height;
    look.weight = player.weight;
    look.skinColour = player.skinColour;
    look.hairStyle = player.hairStyle;
    look.hairColour = player.hairColour;
    look.facialHair = player.facialHair;
    look.longSleeves = player.longSleeves;
    look.isCaptain = isCaptain;
    look.face = player.id;
    return look;
}

FigureLook GenerateOfficial(PitchPlayerType type, const FixtureKitHelper& kits, int which) {
    SePlayerInfo official;
    official.height = 1.85f;
    official.weight = 80;
    official.skinColour = type == PitchPlayerType::LINESMAN && which == 0 ? 4 : 1;
    official.hairStyle = 1;
    official.hairColour = 2;
    official.facialHair = 1;
    official.id = 900 + static_cast<int>(type) * 10 + which; // for his face alone
    return GeneratePlayer(official, type, kits);
}

} // namespace matchview
