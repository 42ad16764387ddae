// A player's rating as a function of the date: a rise to his potential, a plateau, and a slow decline.
#include "development/Training.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/ability/PlayerCurve.h"

#include <algorithm>
#include <cmath>

namespace {

double Rise(double from, int potential, int daysPassed, int daysToPotential) {
    const double progress = static_cast<double>(std::min(daysPassed, daysToPotential)) / daysToPotential;
    if (!std::isfinite(progress)) return from;
    constexpr double radiansInDegree = 0.01745329251;
    const auto gain = static_cast<byte>(potential - static_cast<int>(from));
    return from + std::sin(progress * 90 * radiansInDegree) * gain;
}

// A straight line over fifteen years, from the peak to the lowest rating.
double Decline(DateTime declineDate, DateTime reference, int daysPassed, int peak, bool lastsLong) {
    const int begin = (declineDate - reference).days();
    const int end =
        (PlayerCurve::Anniversary(reference, declineDate.year() + 15 - reference.year()) - reference).days();
    RNG& random = Game::instance->Random;
    const int drop = lastsLong ? random.GetRand(8, 13) : random.GetRand(13, 18);
    const int bonus = peak >= 93 ? 2 : peak >= 90 ? 1 : 0;
    const int lowest = std::max(std::min(peak, peak + bonus - drop), int(PlayerData::MinRating));
    const int declined =
        std::max(0, std::min(daysPassed, end) - begin); // whoever missed training is never ahead
    return peak - static_cast<double>(declined) / (end - begin) * (peak - lowest);
}

// Of a player's training days, those that lay behind him on an earlier date: they came bit by bit.
// Before they began he grew by the calendar.
float DaysBy(DateTime date, DateTime reference, float daysToday) {
    const DateTime now = Game::instance->CurrentDate;
    if (date >= now) return daysToday;
    const auto days = static_cast<float>((date - reference).days());
    return days <= 0 ? days : daysToday * days / static_cast<float>((now - reference).days());
}

} // namespace

double PlayerData::GetRatingPrecise(DateTime date, bool getTrainingIncrease) const {
    Game& game = *Game::instance;
    if (PlayerId == 0) return MinRating;
    const DateTime reference = PlayerCurve::ReferenceDate(*this);
    if (date == DateTime::min()) date = game.CurrentDate;
    if (ClubId != Game::GetCurrentUserClubID() && date <= reference && !getTrainingIncrease)
        return StartRating;

    const SeededDraw seeded(game.Random, game.Seed + PlayerId);
    const int ageThen = Age(reference);
    const int potentialAge = GetPotentialAge();
    const int peak = std::max(Potential, StartRating);
    const DateTime potentialDate = PlayerCurve::Anniversary(reference, potentialAge - ageThen);

    // Whoever trains with the user grows by his training instead of by the calendar.
    int days = (date - reference).days();
    int declineDelay = 0;
    const TrainingPlayer* training = game.g_trainingDrillManager->TrainingPlayer.find(PlayerId);
    if (training) {
        float increase = 0;
        if (getTrainingIncrease && (InDecline || Age() < potentialAge)) {
            increase = Training::GetTrainingIncrease(PlayerId, game.g_trainingManager->GetIncreaseAmounts());
        }
        if (InDecline) {
            days = toInt(static_cast<float>(days) - (increase + training->DeclineDecrease));
        } else {
            days = toInt(increase + DaysBy(date, reference, training->DaysIncrease));
            declineDelay = toInt(increase + training->DeclineDelay);
        }
    }

    const int daysToPotential = (potentialDate - reference).days();
    const bool rising = !InDecline && StartRating < peak && date < potentialDate;
    if (rising) return Rise(StartRating, peak, days, daysToPotential);

    const int declineAge = PlayerCurve::DrawDeclineAge(*this, potentialAge, ageThen);
    DateTime declineDate = PlayerCurve::Anniversary(reference, declineAge - ageThen).addDays(declineDelay);
    int top = InDecline ? StartRating : peak;
    if (InDecline) {
        declineDate = reference;
    } else if (date < declineDate) {
        return training ? Rise(StartRating, peak, days, daysToPotential) : Potential;
    }
    if (training) top = static_cast<int>(Rise(StartRating, top, days, daysToPotential));
    return Decline(declineDate, reference, days, top, GetLongevity() == PLAYER_LONGEVITY::GOOD);
}

byte PlayerData::GetRating(DateTime date) const {
    return static_cast<byte>(GetRatingPrecise(date, false));
}

PlayerRatingState PlayerData::GetRatingState() const {
    if (Player::GetInDecline(PlayerId)) return PlayerRatingState::DECLINING;
    const bool atPeak = Potential == StartRating || Age() >= GetPotentialAge();
    return atPeak ? PlayerRatingState::PEAK : PlayerRatingState::INCREASING;
}

double PlayerData::GetDisplayRatingPrecise() const {
    return Attributes::GetOverallRatingPrecise(*this);
}
int PlayerData::GetTransferRating() const {
    return static_cast<int>(Attributes::GetOverallRatingPrecise(*this, {.matchdayrating = true}));
}

void PlayerData::GenerateRating(byte maximumPotential) {
    Potential = maximumPotential;
    StartRating = static_cast<byte>(std::max(60, std::min(75, maximumPotential - 10)));
}
