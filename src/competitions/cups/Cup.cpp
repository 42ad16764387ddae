// Setting up a season's cup: its rounds, who enters when, the first round's matches and all dates.
#include "competitions/cups/Cup.h"

#include "competitions/FixtureTable.h"
#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "competitions/cups/CupSetup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/CountryData.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <numeric>
#include <tuple>

using namespace Constants;

namespace {

Game& TheGame() {
    return *Game::instance;
}

// --- Rounds

bool ReadCupStructureFromDatabase(Cup& cup) {
    // The rounds are stored in the order in which the rows come back. Everything later takes the
    // index in this list as the playing order, so round 0 is the one drawn at setup.
    cup.Rounds.clear();
    const auto rows = StaticDatabase::Get().Where<CupScheduleRec>(
        Is(&CupScheduleRec::cupdataid, static_cast<short>(cup.CupDataID)));
    for (const CupScheduleRec& row : rows) {
        CupRound round;
        // A row's new teams go into one of the two counts and the other keeps its 0. Adding both
        // counts therefore gives the places of a round without counting a club twice.
        round.NumTeams = static_cast<byte>(row.numteams);
        (row.continental ? round.ContinentalTeams : round.LeagueTeams) = static_cast<byte>(row.newTeams);
        round.Byes = static_cast<byte>(row.byenumteams);
        // A row with 0 legs still gets one. A round without a leg would have no turn, and the turn
        // indexes of the rounds after it would be wrong.
        round.Legs = static_cast<byte>(std::max(row.legs, 1));
        round.ExtraTime = row.extratime;
        round.Midweek = row.midweek == 1;
        // Both weeks are stored even for a single leg. GetRoundDate picks the entry at leg number
        // minus 1, so these two cover rounds of up to two legs.
        round.WeekNums = {row.weeknum, row.weeknum2};
        round.Number = row.roundnumber;
        round.Name = row.roundname;
        // The size names a round only when the row gives neither number nor key. With 16 teams the
        // key stays empty, and GetRoundName works out a name from the round's position.
        if (round.Number == 0 && round.Name.empty()) {
            if (row.numteams == 2) round.Name = "final";
            if (row.numteams == 4) round.Name = "semi-final";
            if (row.numteams == 8) round.Name = "quarter-final";
        }
        cup.Rounds.push_back(std::move(round));
    }
    // False means that there are no rows for this cup, and Initialise then takes the way without a
    // calendar.
    return !cup.Rounds.empty();
}

// --- Who enters

class EntryList {
  public:
    // Add refuses clubs that are already listed, so entries left from before would keep clubs out.
    // The list has to start empty.
    explicit EntryList(Cup& cup) : cup(cup) { cup.TeamsLeftToJoin.clear(); }

    // Returns 1 for a new club and 0 for one already listed, so that a caller can subtract the
    // result from its free places.
    int Add(bool continental, int place, int division, short club) {
        if (std::ranges::count(cup.TeamsLeftToJoin, club, &CupTeamsInfo::ClubId)) return 0;
        cup.TeamsLeftToJoin.push_back(
            {static_cast<byte>(continental), static_cast<byte>(division), static_cast<byte>(place), club});
        return 1;
    }

    // The clubs that play on the continent; returns how many were offered.
    int AddContinentalClubs(int places) {
        // The place counts clubs offered, not clubs added. One that turns up in two lists uses up
        // two places but is entered once, and the caller notices this by comparing the size of the
        // list.
        int place = 1;
        for (int id : CompetitionsOfContinent()) {
            const ContinentalComp* competition = TheGame().g_continentalCompetitions.find(id);
            if (!competition) continue;
            // The order matters once places run out: clubs still in the knock-out rounds come
            // first, then the competition's clubs, then those that qualified directly.
            for (const std::vector<short>* clubs : {&competition->qualifiers.InCup, &competition->clubs,
                                                    &competition->playoffAutoQualifyClubs}) {
                for (short club : *clubs) {
                    if (place > places) return places;
                    if (Club::GetAssociationID(club) == cup.AssocID) Add(true, place++, 1, club);
                }
            }
        }
        return place - 1;
    }

    // The caller's count goes down with each club really added, so what is left afterwards is what
    // AddOtherClubs may fill. A club already entered through its continental place costs nothing
    // here.
    void AddLeagueClubs(int& places) {
        for (const ChosenLeague* league : Association::GetAllLeagues(cup.AssocID)) {
            for (int place = 0; place < league->NumClubs() && places > 0; ++place)
                places -= Add(false, place + 1, league->Division(),
                              static_cast<short>(league->GetClubAtPos(place)));
        }
    }

    void AddOtherClubs(int places) {
        // 99 for division and position puts these clubs behind the league clubs in the sort, and
        // so at the front once the list is reversed.
        constexpr byte OutsideTheLeagues = 99;
        for (short club : ClubList::GetAllUnPlayableClubsForAssoc(cup.AssocID)) {
            if (places-- <= 0) return;
            cup.TeamsLeftToJoin.push_back({0, OutsideTheLeagues, OutsideTheLeagues, club});
        }
    }

    // The weakest first, those who play on the continent last.
    void Sort() {
        // The minus sign puts continental clubs first, then come low divisions and low positions;
        // the reversal turns this round. Keys (-1,1,1), (0,1,3), (0,2,5) and (0,99,99) end up as
        // outsider, fifth of division 2, third of division 1, continental club. Rounds take their
        // new clubs from the front, so the strongest enter last.
        std::ranges::stable_sort(cup.TeamsLeftToJoin, {}, [](const CupTeamsInfo& team) {
            return std::tuple(-team.ContinentalQualified, team.Division, team.LeaguePos);
        });
        std::ranges::reverse(cup.TeamsLeftToJoin);
    }

  private:
    Cup& cup;

    std::vector<int> CompetitionsOfContinent() const {
        // A country on another continent gets an empty list. No continental club is offered then,
        // and the places fall to the league clubs.
        switch (CountryData::GetContinent(cup.AssocID)) {
        case CONST_CONTINENT_EUROPE:
            return {UefaChampionsLeague, UefaEuropaLeague};
        case CONST_CONTINENT_SOUTH_AMERICA:
            return {CopaLibertadores, CopaSudamerica};
        default:
            return {};
        }
    }
};

// The member pointer lets one function add up either kind of place. The sum is an int because the
// total over the rounds may not fit into a byte.
int Sum(const std::vector<CupRound>& rounds, byte CupRound::*places) {
    return std::accumulate(rounds.begin(), rounds.end(), 0,
                           [&](int sum, const CupRound& round) { return sum + round.*places; });
}

// Fills TeamsLeftToJoin with as many clubs as the rounds have places. With 60 league and 4
// continental places that is 64; if 3 continental clubs are offered, 61 places remain for the
// leagues and the clubs outside them.
void CreateClubListForKnockoutCup(Cup& cup) {
    const int continental = Sum(cup.Rounds, &CupRound::ContinentalTeams);
    int places = Sum(cup.Rounds, &CupRound::LeagueTeams) + continental;
    EntryList entries(cup);
    if (continental > 0) {
        places -= entries.AddContinentalClubs(continental);
        // The list was emptied when entries was built, so its size is the number of continental
        // clubs really added. A difference is logged and the setup goes on.
        const int found = static_cast<int>(cup.TeamsLeftToJoin.size());
        if (found != continental) {
            Debug::LogError("Cup data check error in cup: " + std::to_string(cup.CupDataID)
                            + ". Cup requires " + std::to_string(continental)
                            + " Continental qualifing teams to be added but " + std::to_string(found)
                            + " were actually added.");
        }
    }
    // League clubs come after the continental ones because the first entry of a club stands. The
    // other way round, a continental club would be listed as a league club and enter too early.
    entries.AddLeagueClubs(places);
    entries.AddOtherClubs(places);
    entries.Sort();
}

// Removes the clubs it returns, so the next call goes on where this one stopped. A negative count
// takes none and one that is too large takes all that are left.
std::vector<short> TakeFromFront(std::vector<CupTeamsInfo>& teams, int count) {
    std::vector<short> taken;
    const int available = std::clamp<int>(count, 0, static_cast<int>(teams.size()));
    for (int i = 0; i < available; ++i) taken.push_back(teams[i].ClubId);
    teams.erase(teams.begin(), teams.begin() + available);
    return taken;
}

// Needs the rounds to be read already and at least one to exist. Draws the first round and lays
// out empty matches for the later ones, which DrawNextRound fills.
void StartWithDatabaseData(Cup& cup, CupTypeID cupType) {
    if (cupType == CupTypeID::DomesticCup) {
        CreateClubListForKnockoutCup(cup);
    } else {
        cup.TeamsLeftToJoin = CupSetup::CreateClubListForShield(cup, Sum(cup.Rounds, &CupRound::LeagueTeams));
    }
    std::vector<short> all;
    for (const CupTeamsInfo& team : cup.TeamsLeftToJoin) all.push_back(team.ClubId);
    // The rating is taken before clubs are moved out of the waiting list, so it covers the
    // entrants of all rounds.
    cup.CupRating = CupSetup::AverageRating(all);

    const CupRound& first = cup.Rounds.front();
    // Byes are part of the clubs entering. With 20 entering and 4 byes, the first 4 in the list go
    // straight into InCup and the next 16 play 8 matches. Fewer clubs than planned means fewer
    // matches.
    const int entering = std::min<int>(static_cast<int>(all.size()), first.LeagueTeams);
    cup.InCup = TakeFromFront(cup.TeamsLeftToJoin, first.Byes);
    const std::vector<short> playing = TakeFromFront(cup.TeamsLeftToJoin, entering - first.Byes);
    cup.InCup.insert(cup.InCup.end(), playing.begin(), playing.end());

    const DateTime date = Cup::GetRoundDate(0, cup, 1);
    CupSetup::AddDrawnTurn(cup, playing, static_cast<int>(playing.size()) / 2, date, date);
    // Turns are added round by round and leg by leg. DrawNextRound counts on this order when it
    // finds the legs of a round side by side, starting at CurrentTurnIx.
    for (int k = 1; k < cup.NumRounds(); ++k) {
        const CupRound& round = cup.Rounds[k];
        for (int leg = 1; leg <= round.Legs; ++leg) {
            CupSetup::AddOpenTurn(cup, (round.NumTeams - round.Byes) / 2, Cup::GetRoundDate(k, cup, leg));
            // AddOpenTurn marks a lone match as the final, even the first leg of two. The mark is
            // taken back here so that just the last leg keeps it.
            if (leg < round.Legs) // nobody has won anything yet
                for (FixtureRef match : cup.Turns.back().Fixtures) match->finalCompetitionFixture = false;
        }
    }
}

// The season's record of a cup; a new one stands behind the other cups of its country.
Cup& FindOrInsert(int cupDataID, int association) {
    // The reference returned points into the season's vector. Another insert may move the cups, so
    // it must not be kept beyond the next call.
    std::vector<Cup>& cups = TheGame().g_season->Cups;
    // Without a cup of this country the new one goes to the end. With cups of countries A, A, B, a
    // new one of A is put at index 2, before B.
    auto place = cups.end();
    for (auto cup = cups.begin(); cup != cups.end(); ++cup) {
        if (cup->AssocID != association) continue;
        if (cup->CupDataID == cupDataID) return *cup;
        place = cup + 1;
    }
    return *cups.insert(place, Cup{});
}

int LargestGround(const CupData& cup, const std::vector<int>& except) {
    const int country = CountryData::GetCountryIDFromCode(cup.CountryCode);
    // Starting at -1 lets a ground with 0 seats still be chosen. Of two equally large grounds the
    // first one met stays, and 0 comes back if no ground qualifies.
    int largest = 0, seats = -1;
    for (const auto& [id, stadium] : TheGame().g_StadiumData) {
        if (stadium.CountryDataID != country || std::ranges::count(except, id)) continue;
        if (StadiumData::GetSize(id) <= seats) continue;
        largest = id;
        seats = StadiumData::GetSize(id);
    }
    return largest;
}

} // namespace

// Builds the record from scratch: base data, then the rounds, then entrants and matches, which
// depend on the rounds. An unknown cup ID throws at the first line, before the season is touched.
void Cup::Initialise(int cupDataID, int assocID, const std::string& seasonID, CupTypeID cupType) {
    const CupData& data = TheGame().g_CupData.at(cupDataID);
    Cup& cup = FindOrInsert(cupDataID, assocID);
    // A record that was found may still hold clubs, turns and round counters. All go back to their
    // defaults before new values are set.
    cup = {};
    cup.AssocID = assocID;
    cup.CupDataID = cupDataID;
    cup.CupOrderIndex = data.CupOrderIndex;
    cup.LogoFilename = data.LogoFilename;
    // A cup without a logo gets a general name made from its order index and the nationality; the
    // name in its data counts only together with a logo.
    cup.Name = data.LogoFilename.empty()
                   ? CountryData::GetCupName(data.CupOrderIndex, CountryData::GetNationality(assocID))
                   : data.Name;

    // The first round follows from career, country, cup and season alone.
    const int lastDigit = seasonID.empty() ? 0 : seasonID.back() - '0';
    // Only cups of the other type add their association to the seed. With a career seed of 1000,
    // order index 1 and a season ID ending in 5, a domestic cup draws with 1006.
    const int country = cupType == CupTypeID::DomesticCup ? 0 : assocID;
    // This has to stand before the draw, because AddDrawnTurn shuffles with the same Random. The
    // choice of a final stadium uses it too, so changing the order of these steps changes the
    // outcome for a given seed.
    const SeededDraw seeded(TheGame().Random, TheGame().Seed + country + data.CupOrderIndex + lastDigit);
    if (ReadCupStructureFromDatabase(cup)) {
        StartWithDatabaseData(cup, cupType);
    } else {
        CupSetup::StartWithoutCalendar(cup, cupType);
        // Here the rating covers the clubs in InCup, so it has to wait until they have been set.
        cup.CupRating = CupSetup::AverageRating(cup.InCup);
    }
}

// --- What both ways need

void CupSetup::AddDrawnTurn(Cup& cup, const std::vector<short>& clubs, int matches, DateTime date,
                            DateTime kickOff) {
    // Needs at least two clubs for each match. Friendlies are cancelled first, while the cup
    // matches are not yet in the schedule.
    PreSeason::CancelFriendliesNearCupShield(clubs, kickOff);
    std::vector<int> order = CreateRangedList(static_cast<int>(clubs.size()));
    Shuffle(order, TheGame().Random);
    Turn turn{date, {}};
    for (int i = 0; i < matches; ++i) {
        // Neighbours in the shuffled order meet. An order of 2, 0, 3, 1 gives club 2 at home to
        // club 0 and club 3 at home to club 1, so no club is drawn twice.
        const short home = clubs[order[2 * i]], away = clubs[order[2 * i + 1]];
        const FixtureRef match =
            TheGame().g_fixtures->Add({.clubId = {home, away},
                                       .Time = kickOff,
                                       .countryid = cup.AssocID,
                                       .competitiontype = CONST_COMPETITION_TYPE_CUP,
                                       .competitionid = cup.CupDataID,
                                       .finalCompetitionFixture = matches == 1,
                                       .stadiumid = Cup::GetStadiumID(cup.CupDataID, home, away)});
        turn.Fixtures.push_back(match);
        // The match is held by the turn and also entered in the schedule. Matches of an open turn
        // get their schedule entry later, in DrawNextRound.
        TheGame().g_season->Schedule.AddFixture(match, kickOff);
    }
    cup.Turns.push_back(std::move(turn));
}

// The matches have no clubs yet, and ValidateAndCorrectIsDrawDue recognises them by a home club of
// 0. They are left out of the schedule until they are drawn. A lone match gets a final's stadium,
// which the draw may replace.
void CupSetup::AddOpenTurn(Cup& cup, int matches, DateTime date) {
    const bool final = matches == 1;
    Turn turn{date, {}};
    for (int i = 0; i < matches; ++i) {
        turn.Fixtures.push_back(
            TheGame().g_fixtures->Add({.countryid = cup.AssocID,
                                       .competitiontype = CONST_COMPETITION_TYPE_CUP,
                                       .competitionid = cup.CupDataID,
                                       .finalCompetitionFixture = final,
                                       .stadiumid = final ? Cup::GetCupFinalStadiumID(cup.CupDataID) : 0}));
    }
    cup.Turns.push_back(std::move(turn));
}

// The division drops the fraction: 70, 71, 72 and 72 give 285 / 4 = 71. An empty list gives 0 and
// is never divided.
int CupSetup::AverageRating(const std::vector<short>& clubs) {
    int sum = 0;
    for (short club : clubs) sum += Club::GetAverageRating(club);
    return clubs.empty() ? 0 : sum / static_cast<int>(clubs.size());
}

// Champions against cup winners; who has won both meets the next best.
std::vector<CupTeamsInfo> CupSetup::CreateClubListForShield(const Cup& cup, int places) {
    const std::string season = TheGame().g_season->SeasonID;
    std::vector<short> clubs;
    const auto add = [&](short club) {
        if (!std::ranges::count(clubs, club)) clubs.push_back(club);
    };
    // The first season has no previous one to look up, so the entrants come from the cup's own
    // data.
    if (Season::IsFirstSeason(season, cup.AssocID)) {
        clubs = TheGame().g_CupData.at(cup.CupDataID).Entrants;
    } else {
        const SeasonLog& log = Season::CreateOrGetSeasonLog(cup.AssocID, Season::GetPreviousSeasonID(season));
        const std::vector<short>& table = log.Leagues.at(0).AllLeaguePositions;
        // The order of the calls is the order of the entrants: champions, cup winners, then for
        // larger shields the second of the table and the losing finalist of the main cup. A club
        // already in is passed over.
        add(table.at(0));
        if (!log.CupWinners.empty()) add(log.CupWinners.front());
        if (places > 2) {
            add(table.at(1));
            if (const short* loser = log.CupRunnersUp.find(CupData::GetFirstCupIDForCountry(cup.AssocID))) {
                add(*loser);
            } else {
                Debug::LogError("CUP Error getting teams for shield match. No Cup runner up was found");
            }
        }
        // Fills the places that double winners left free. If club 7 won both and the table reads
        // 7, 3, 9, two places go to 7 and 3.
        for (short club : table) {
            if (static_cast<int>(clubs.size()) < places) add(club);
        }
    }
    std::vector<CupTeamsInfo> entrants;
    for (short club : clubs) {
        const int place = static_cast<int>(entrants.size()) + 1;
        // Cuts the list to the places available, which also applies to the entrants of the first
        // season. The position is the order of entry, not that in the table.
        if (place <= places) entrants.push_back({0, 1, static_cast<byte>(place), club});
    }
    return entrants;
}

// --- Dates and stadiums

DateTime Cup::GetRoundDate(int roundNum, const Cup& cup, int legNum) {
    const DateTime start = Association::GetSeasonStartDate(cup.AssocID, TheGame().g_season->SeasonID);
    const bool shield = TheGame().g_CupData.at(cup.CupDataID).SubType == CupTypeID::CommunityShield;
    // A shield of one round ignores the calendar and is played at 15:00 on the 15th day after a
    // season start at midnight. With more rounds it follows its weeks like other cups.
    if (shield && cup.NumRounds() == 1) return start.addDays(15).addHours(15);
    const CupRound& round = cup.Rounds.at(roundNum);
    // Without weeks the result is the first round's date, whatever round was asked for. Later
    // dates follow from GetMainCupNextRoundDate.
    if (round.WeekNums.empty()) return GetMainCupFirstRoundDate(cup.AssocID, cup.NumRounds());
    return Helpers::GetDateFromWeekNum(start, round.WeekNums.at(legNum - 1), round.Midweek,
                                       DayOfWeek::Wednesday);
}

DateTime Cup::GetMainCupFirstRoundDate(int associd, int numRounds) {
    const DateTime start = Association::GetSeasonStartDate(associd, TheGame().g_season->SeasonID);
    const bool isShort =
        Association::IsSingleYearSeason(associd) && start.month() > 2; // it ends with the year
    // Counts back 28 days for each round, so a longer cup begins earlier. Six rounds start 322 -
    // 168 = 154 days into the season, or 126 days in a short one.
    return start.addHours(15).addDays((isShort ? 294 : 322) - 28 * numRounds);
}

DateTime Cup::GetMainCupNextRoundDate(DateTime previousRound) {
    // Just month and year of this date are used. A round in December is thus followed by one on
    // the second Saturday of January in the next year.
    const DateTime next = previousRound.addMonths(1);
    return Helpers::GetNthDayOfMonth(2, DayOfWeek::Saturday, next.month(), next.year())
        .addHours(CONST_FIXTURE_HOUR_SATURDAY);
}

int Cup::GetStadiumID(int cupDataId, short homeClubId, short awayClubId) {
    const CupData* cup = CupData::GetCupData(cupDataId);
    const bool isNeutral = cup && cup->SubType == CupTypeID::CommunityShield;
    // 0 stands for no neutral ground, either because the cup is no shield or because none was
    // found. The match then goes to the home club's stadium, as it does for an unknown cup.
    const int stadium = isNeutral ? GetNeutralStadiumID(cupDataId, {homeClubId, awayClubId}) : 0;
    return stadium != 0 ? stadium : Club::GetStadiumDataID(homeClubId);
}

int Cup::GetCupFinalStadiumID(int cupDataID) {
    Game& game = TheGame();
    const CupData& cup = game.g_CupData.at(cupDataID);
    if (cup.stadiumID.empty()) return LargestGround(cup, {});
    // The ground is drawn anew at each call, so two calls may differ. A caller that needs one
    // fixed ground has to store the result.
    const int choice = game.Random.GetRand(0, static_cast<int>(cup.stadiumID.size()) - 1);
    return game.g_StadiumDataIDLookup.get(cup.stadiumID[choice]);
}

int Cup::GetNeutralStadiumID(int cupDataID, const std::array<short, 2>& clubs) {
    // The usual ground stays unless it belongs to one of the two clubs. Then the largest other
    // ground in the country is taken, leaving out both clubs' own. If there is none, the usual one
    // is kept after all.
    const std::vector<int> own = {Club::GetStadiumDataID(clubs[0]), Club::GetStadiumDataID(clubs[1])};
    const int usual = GetCupFinalStadiumID(cupDataID);
    if (!std::ranges::count(own, usual)) return usual;
    const int other = LargestGround(TheGame().g_CupData.at(cupDataID), own);
    return other != 0 ? other : usual;
}
