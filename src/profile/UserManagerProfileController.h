// The manager as he is known in every career: experience, traits and trophies, kept with the account.
#pragma once

enum class ManagerTraitArea {
    StadiumFacilitiesCost,
    SponsorshipTicketPrice,
    PlayerWages,
    StartingBalance,
    TransferSigning,
    SetPieceRating,
    PreMatchBoost,
    CohesionIncrease,
    IncreaseFitnessAfterMatch,
    MatchEngineSubRating,
    TrainingSlot,
    TrainingDiscount,
    TrainingInjury,
    TrainingPlayerCap,
    YouthTraining,
    Scouting,
    Media,
    PlayerStats,
    PlayerMorale,
    CauseForConcern,
    MatchTactics,
    NewPlayerPosition,
    YouthPlayersStats
};

namespace UserManagerProfileController {
enum class ManagerPointAwardType { WonMatch, WonComp };

bool UserHasTrait(ManagerTraitArea area);
double ApplyTrait(ManagerTraitArea area, double value); // unchanged without the trait
void AddManagerXPAfterMatch(ManagerPointAwardType award);
bool CanLevelUp();
} // namespace UserManagerProfileController
