/*
 * Shows won trophies twice, as pictures on shelves and as a list of seasons, and opens a dialog
 * about a trophy when its picture is tapped. DrawTrophyCabinet collects the wins of the career and
 * passes them to DrawTrophyWins, which draws whatever list it is given. The rows and the dialog
 * both get their names from competitionOf.
 */
#include "screens/manager/TrophyCabinet.h"

#include "club/ManagedClubProfile.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "ui/ModalStack.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using Translation::GetText;

namespace {

struct Competition {
    std::string name;
    std::string place;
    std::string holder; // a club
};

// The type decides which table CompID is looked up in, so the ID means nothing without it. A type
// not handled here gives three empty texts.
Competition competitionOf(const Trophy& trophy) {
    const int id = trophy.CompID;
    switch (trophy.Type) {
    case Trophy::TrophyType::League:
        return {LeagueData::GetName(id), CountryData::GetName(LeagueData::GetAssocID(id)),
                LeagueData::GetLastWinnerClubName(id)};
    case Trophy::TrophyType::Cup: {
        const CupData* cup = CupData::GetCupData(id);
        // The lookup may find no cup, so the country code is read only from one that exists.
        const int country = CountryData::GetCountryIDFromCode(cup ? cup->CountryCode : "");
        return {CupData::GetName(id), CountryData::GetName(country), CupData::GetLastWinnerClubName(id)};
    }
    case Trophy::TrophyType::Continental:
        return {ContinentalComp::GetName(id), ContinentalComp::GetContinentName(id),
                ContinentalComp::GetLastWinnerClubName(id)};
    }
    return {};
}

// How often the club has won it with him, and who holds it now
void ShowTrophyInfoModal(const TrophyWin& win) {
    const Trophy& trophy = win.trophy;
    const Competition competition = competitionOf(trophy);
    ui::Element& dialog = ModalController::DisplayModal("dialogs/TrophyInfo", competition.name);
    dialog["Trophy"].picture(trophy.TrophyImagePath);
    dialog["Holder"].text(competition.holder).shown(Game::GetCurrentUserClub()); // each career has its own
    dialog["TimesWon"].text(trophy.TimesWon);
    dialog["TimesWon/Title"].text(GetText("times-trophy-won", {{"Club Name", Club::GetName(win.club)}}));
    dialog["Years"].text(Translation::List(trophy.SeasonsWon));
}

} // namespace

void DrawTrophyCabinet(ui::Element& panel) {
    std::vector<TrophyWin> wins;
    for (const auto& [club, trophies] : Game::instance->ManagedClubProfile->ClubWonTrophies) {
        for (const Trophy& trophy : trophies) {
            // A trophy won in three seasons becomes three wins, each with a copy of the whole
            // trophy. It therefore stands on the shelf three times, and a tap on any of them lists
            // all three years.
            for (const std::string& season : trophy.SeasonsWon) wins.push_back({club, season, trophy});
        }
    }
    DrawTrophyWins(panel, wins);
}

void DrawTrophyWins(ui::Element& panel, const std::vector<TrophyWin>& wins) {
    panel["None"].text(GetText("no-trophies-yet")).shown(wins.empty());
    for (auto [place, win] : ui::rowsOf(panel["Shelves"], wins)) {
        // The win is captured by value because the list belongs to the caller and can be gone by
        // the time of the tap.
        place.picture(win.trophy.TrophyImagePath).onClick([win] { ShowTrophyInfoModal(win); });
    }
    for (auto [row, win] : ui::rowsOf(panel["Seasons"], wins)) {
        const Competition competition = competitionOf(win.trophy);
        row["Season"].text(win.season);
        row["Competition"].text(competition.name);
        row["Place"].text(competition.place);
        row["Club"].text(Club::GetName(win.club));
    }
}
