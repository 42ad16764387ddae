// What the club has won, and what it may still win, in each competition that it plays.
#include "club/SeasonJudge.h"
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/finances/Finances.h"
#include "ui/ImageController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <string>

using namespace Constants;

namespace {

struct Prize {
    std::string competition;
    std::string trophy;
    const char* positionTitle;
    std::string position;
    const char* title; // of the amount
    double amount;
    double ofWinners;
};

void addLeague(std::vector<Prize>& prizes, short club) {
    const int id = Club::GetLeagueDataId(club);
    if (!Game::instance->g_season->GetLeague(id)) return;
    prizes.push_back({LeagueData::GetName(id), ImageController::Trophy(CONST_COMPETITION_TYPE_LEAGUE, id),
                      "current-position", Helpers::GetUsersPlaceText(), "expected-prize",
                      1.0 * Economy::AwardPrizeMoney4League(SeasonJudge::GetExpectedPlace(club), false),
                      1.0 * Economy::AwardPrizeMoney4League(1, false)});
}

// The round is the competition's: strong clubs join later.
Prize wonSoFar(int competitionType, int id, const std::string& name, const std::string& round, double won,
               double ofWinners) {
    return {name,
            ImageController::Trophy(competitionType, id),
            "current-round",
            round,
            "prize-money",
            won,
            std::max(won, ofWinners)};
}

bool isAmongWorldClubs(int competitionID) {
    return competitionID == UefaSuperCup || competitionID == ClubWorldCup;
}

// The first one that has begun with the club: of its continent, or one of the given id.
template <class Plays>
bool addContinental(std::vector<Prize>& prizes, Plays plays) {
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        if (competition.Status == ContinentalCompStatus::NotInitialised || !plays(competition)) continue;
        const int won = Game::CurrentManagedClub().ContinentalCupPrizeMoney.get(id);
        prizes.push_back(wonSoFar(CONST_COMPETITION_TYPE_CONTINENTAL, id, ContinentalComp::GetName(id),
                                  competition.GetRoundName(), won, Economy::GetTotalContCompWinnings(id)));
        return true;
    }
    return false;
}

void addCups(std::vector<Prize>& prizes, short club) {
    int places = 2;
    for (const Cup* cup : Association::GetAllCups(Club::GetAssociationID(club))) {
        const int id = cup->CupDataID;
        if (!Cup::IsClubInCup(id, club)) continue;
        if (places-- == 0) return;
        const int won = Game::CurrentManagedClub().DomesticCupPrizeMoney.get(id);
        prizes.push_back(wonSoFar(CONST_COMPETITION_TYPE_CUP, id, CupData::GetName(id), cup->GetRoundName(),
                                  won, Economy::GetTotalWinningsForCup(*cup)));
    }
}

} // namespace

void DrawFinancePrizes(ui::Element& panel) {
    const short club = Game::GetCurrentUserClubID();
    std::vector<Prize> prizes;
    addLeague(prizes, club);
    const auto hasReached = [&](const ContinentalComp& each) {
        const ContinentalStage stage = each.GetStageOf(club);
        return !isAmongWorldClubs(each.competitionid) && stage != ContinentalStage::NotEntered
               && stage != ContinentalStage::Qualifiers;
    };
    // Who is out of the first competition may go on in the second one.
    if (!addContinental(prizes,
                        [&](const ContinentalComp& each) { return hasReached(each) && each.IsIn(club); }))
        addContinental(prizes, hasReached);
    addCups(prizes, club);
    for (int final : {ClubWorldCup, UefaSuperCup}) { // these only while the club is still in
        addContinental(prizes, [&](const ContinentalComp& each) {
            return each.competitionid == final && std::ranges::count(each.cup.InCup, club);
        });
    }

    for (auto [row, prize] : ui::rowsOf(panel["Competitions"], prizes)) {
        row["Name"].text(prize.competition);
        row["Trophy"].picture(prize.trophy);
        row["Position"].text(prize.position);
        row["Position/Title"].text(Translation::GetText(prize.positionTitle));
        row["Prize"].text(Helpers::GetValueText(prize.amount));
        row["Prize/Title"].text(Translation::GetText(prize.title));
        row["Winners"].text(Helpers::GetValueText(prize.ofWinners));
    }
}
