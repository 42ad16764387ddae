#include "transfers/RatingBanding.h"

#include "players/Player.h"

#include <cstdlib>

namespace {

constexpr std::array<int, RatingBandingGroup::NUM_RATING_BANDINGS> Bands = {0, 70, 80, 85, 90, 95}; // from

constexpr std::array<byte RatingBanding::*, 4> Lines = {
    &RatingBanding::numKeepers, &RatingBanding::numDefenders, &RatingBanding::numMidfielders,
    &RatingBanding::numForwards};

} // namespace

void RatingBanding::addPlayer(int playerId) {
    ++(this->*Lines.at(Player::PrimaryRole(playerId)));
    averageAge += Player::GetAge(playerId);
}

void RatingBanding::removePlayer(int playerId) {
    --(this->*Lines.at(Player::PrimaryRole(playerId)));
    averageAge -= Player::GetAge(playerId);
}

void RatingBandingGroup::addPlayer(int playerId) {
    bands[getPlayerRatingBandingId(Player::GetRating(playerId))].addPlayer(playerId);
}

// He was counted in the band of his time, which may be another one by now: the nearest that has somebody of
// his line loses him.
void RatingBandingGroup::removePlayer(int playerId) {
    const auto line = Lines.at(Player::PrimaryRole(playerId));
    const int today = getPlayerRatingBandingId(Player::GetRating(playerId));
    RatingBanding* nearest = nullptr;
    int distance = NUM_RATING_BANDINGS;
    for (int band = 0; band < NUM_RATING_BANDINGS; ++band) {
        if (bands[band].*line == 0 || std::abs(band - today) >= distance) continue;
        nearest = &bands[band];
        distance = std::abs(band - today);
    }
    if (nearest) nearest->removePlayer(playerId);
}

RatingBandingGroup RatingBandingGroup::Differences(const RatingBandingGroup& original) const {
    RatingBandingGroup missing;
    for (auto line : Lines) {
        int balance = 0;
        for (int band = NUM_RATING_BANDINGS - 1; band >= 0; --band) {
            balance += original.bands[band].*line - bands[band].*line;
            if (balance <= 0) continue;
            missing.bands[band].*line = static_cast<byte>(balance);
            balance = 0;
        }
    }
    return missing;
}

short RatingBandingGroup::getPlayerRatingBandingId(int rating) {
    short band = NUM_RATING_BANDINGS - 1;
    while (band > 0 && rating < Bands[band]) --band;
    return band;
}

int RatingBandingGroup::MinAverageRating(int playerId) {
    const int rating = Player::GetRatingQuick(playerId);
    if (rating >= 95) return 90;
    if (rating >= 90) return 89;
    return rating >= 80 ? 78 : 0;
}
