// The drop-downs above the pages of competitions: which country, which league, cup or round.
#pragma once

#include "competitions/CompetitionRounds.h"
#include "ui/Element.h"

#include <functional>
#include <string>
#include <vector>

struct FilterOption {
    int id = 0;
    std::string text;
    std::string picture;
};

struct CompetitionChoice {
    int country = 0;
    int competition = 0;
};

namespace Helpers {
std::vector<FilterOption> GetCountryOptions(); // those that the career plays
std::vector<FilterOption> GetCountryOptions(const std::vector<int>& countries);
std::vector<FilterOption> GetLeagueOptions(int countryID); // those of this season
std::vector<FilterOption> GetLeagueOptions(const std::vector<int>& leagues);
std::vector<FilterOption> GetCupOptions(int countryID);
std::vector<FilterOption> GetRoundOptions(const std::vector<CompetitionRound>& rounds); // their places

// Offers the options and gives the id of the one that is shown: the wanted one, the first when it isn't among
// them, -1 without any. What the person picks arrives at the handler.
int SetFilter(ui::Element& filter, const std::vector<FilterOption>& options, int wanted,
              std::function<void(int id)> onChosen);

// The filters "Country" and "Competition" of a page. All pages of a group share a choice.
void SetCompetitionFilters(ui::Element& page, CompetitionChoice& choice,
                           std::vector<FilterOption> (*competitionsOf)(int countryID));
} // namespace Helpers
