#include "ui/parts/LeagueRows.h"

#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/TablePlace.h"
#include "core/Translation.h"

#include <optional>

namespace {
constexpr Colour Gold{0.96f, 0.78f, 0.31f}, Green{0.21f, 0.77f, 0.43f}, Blue{0.3f, 0.6f, 1};
constexpr Colour Orange{0.96f, 0.58f, 0.22f}, Red{0.93f, 0.33f, 0.38f};

std::optional<Colour> colourOf(TablePlace place) {
    switch (place) {
    case TablePlace::Champions:
        return Gold;
    case TablePlace::Promotion:
    case TablePlace::Continental:
        return Green;
    case TablePlace::PromotionPlayoff:
    case TablePlace::SecondContinental:
        return Blue;
    case TablePlace::RelegationPlayoff:
        return Orange;
    case TablePlace::Relegation:
        return Red;
    case TablePlace::Ordinary:
        break;
    }
    return std::nullopt;
}
} // namespace

void Helpers::SetTablePlace(ui::Element& label, const ChosenLeague& league, int position) {
    const std::optional<Colour> colour = colourOf(WhatPlaceMeans(league, position));
    label.text(position);
    colour ? label.colour(*colour) : label.colour(std::nullopt);
}

Colour Helpers::GetResultColour(char result) {
    return result == 'W' ? Green : result == 'D' ? Blue : Red;
}

void Helpers::SetForm(ui::Element& marks, const std::string& form) {
    for (auto [mark, result] : ui::rowsOf(marks, form))
        mark.text(Translation::GetText(std::string(1, result == 'W'   ? 'w'
                                                      : result == 'D' ? 'd'
                                                                      : 'l')))
            .colour(GetResultColour(result));
}
