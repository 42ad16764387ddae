#include "ui/parts/Filters.h"

#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "world/Association.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

std::vector<FilterOption> Helpers::GetCountryOptions() {
    return GetCountryOptions(Game::instance->ChosenCountries);
}

std::vector<FilterOption> Helpers::GetCountryOptions(const std::vector<int>& countries) {
    std::vector<FilterOption> options;
    for (const int id : countries)
        options.push_back({id, CountryData::GetName(id), ImageController::Flag(id)});
    return options;
}

std::vector<FilterOption> Helpers::GetLeagueOptions(int countryID) {
    std::vector<int> leagues;
    for (const ChosenLeague& league : Game::instance->g_season->Leagues) {
        if (league.AssocID() == countryID) leagues.push_back(league.LeagueDataID);
    }
    return GetLeagueOptions(leagues);
}

std::vector<FilterOption> Helpers::GetLeagueOptions(const std::vector<int>& leagues) {
    std::vector<FilterOption> options;
    for (const int id : leagues)
        options.push_back({id, LeagueData::GetName(id), ImageController::League(id)});
    return options;
}

std::vector<FilterOption> Helpers::GetCupOptions(int countryID) {
    std::vector<FilterOption> options;
    for (const Cup* cup : Association::GetAllCups(countryID)) {
        const int id = cup->CupDataID;
        options.push_back({id, CupData::GetName(id), ImageController::Cup(id)});
    }
    return options;
}

std::vector<FilterOption> Helpers::GetRoundOptions(const std::vector<CompetitionRound>& rounds) {
    std::vector<FilterOption> options;
    for (const CompetitionRound& round : rounds) {
        const int place = static_cast<int>(options.size());
        const std::string week = Translation::GetText("match-week", {{"Number", std::to_string(place + 1)}});
        options.push_back({place, week + " - " + FormatDayAndMonth(round.front().Date), ""});
    }
    return options;
}

int Helpers::SetFilter(ui::Element& filter, const std::vector<FilterOption>& options, int wanted,
                       std::function<void(int id)> onChosen) {
    std::vector<std::string> texts, pictures;
    std::vector<int> ids;
    for (const FilterOption& option : options) {
        texts.push_back(option.text);
        pictures.push_back(option.picture);
        ids.push_back(option.id);
    }
    const auto found = std::ranges::find(ids, wanted);
    const int shown = ids.empty() ? -1 : found == ids.end() ? 0 : static_cast<int>(found - ids.begin());
    filter.options(std::move(texts)).set("pictures", std::move(pictures)).chosen(shown);
    const int id = shown < 0 ? -1 : ids[shown];
    filter.onChange([&filter, ids = std::move(ids), onChosen = std::move(onChosen)] {
        onChosen(ids.at(filter.chosen()));
    });
    return id;
}

void Helpers::SetCompetitionFilters(ui::Element& page, CompetitionChoice& choice,
                                    std::vector<FilterOption> (*competitionsOf)(int countryID)) {
    const auto choose = [](int& place) {
        return [&place](int chosen) {
            place = chosen;
            UI::RefreshScreen();
        };
    };
    choice.country = SetFilter(page["Country"], GetCountryOptions(), choice.country, choose(choice.country));
    choice.competition = SetFilter(page["Competition"], competitionsOf(choice.country), choice.competition,
                                   choose(choice.competition));
}
