#include "tools/ClubMatch.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "tactics/FormationData.h"
#include "tools/MatchStudy.h"
#include "world/Club.h"
#include "world/Economy.h"

#include <algorithm>
#include <utility>

namespace {

// Picking a side draws from the career's dice and writes into its match in hand: all of that happens to a
// copy.
class CopyOfCareer {
  public:
    CopyOfCareer() : own(std::exchange(Game::instance, std::make_unique<Game>(*Game::instance))) {}
    ~CopyOfCareer() { Game::instance = std::move(own); }
    CopyOfCareer(const CopyOfCareer&) = delete;
    CopyOfCareer& operator=(const CopyOfCareer&) = delete;

  private:
    std::unique_ptr<Game> own;
};

} // namespace

ClubMatch PrepareClubMatch(short homeClub, short awayClub) {
    constexpr int Strongest = 0, PlayToWin = 1;
    const CopyOfCareer copy;
    Game& game = *Game::instance;
    if (game.CurrentDate == DateTime()) game.CurrentDate = Game::GameStartDate; // a world without a career
    if (game.StartDate == DateTime()) game.StartDate = game.CurrentDate;
    const FixtureRef match = game.g_fixtures->Add();
    match->setClubIds(homeClub, awayClub);
    match->competitiontype = Constants::CONST_COMPETITION_TYPE_LEAGUE;
    match->competitionid = Club::GetLeagueDataId(homeClub);
    constexpr int Afternoon = 15;
    match->Time = game.CurrentDate.date().addHours(Afternoon);
    const int difference = Club::GetAverageRating(homeClub) - Club::GetAverageRating(awayClub);
    for (int side : {0, 1}) {
        Team::LoadTeam(game.matchInHand->g_tm[side], side, match->clubId[side], false, Strongest, PlayToWin,
                       match->competitiontype, match->competitionid, side == 0 ? difference : -difference);
    }
    game.matchInHand->g_fixtureTime = match->Time;
    match->attendance = Economy::CalcMatchAttendance(homeClub, awayClub);
    return {std::make_shared<const SeFixtureInfoData>(
                FixtureConverter::LoadFixtureIntoSE(match, game.CurrentDate, game.Seed)),
            *match, matchview::MatchScene::PlaceOf(*match)};
}

void TakeFromCareer(MatchStudy& study) {
    constexpr int MostFormations = 256; // an id is a byte
    for (int id = FormationData::NumBuiltIn; id < MostFormations; ++id) {
        const auto cells = FormationData::GetFormation(id);
        if (!cells.empty()) std::ranges::copy(cells, study.formations[id].begin());
    }
    for (const SeFixtureInfoTeamData& team : study.fixture->teams)
        study.injured[team.clubDataID] = Club::GetCurrentInjuryCount(static_cast<short>(team.clubDataID));
}
