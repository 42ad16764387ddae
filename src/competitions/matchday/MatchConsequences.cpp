// After a match: who is injured or banned, what it earned, how people feel, and what it decides.
#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "inbox/RandomEvent.h"
#include "online/NotificationController.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/condition/InjuredPlayers.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr TimeSpan Recent = TimeSpan::fromHours(3); // what happened longer ago is no news

// A match as the user's club sees it; side -1 when it doesn't play.
struct UsersView {
    short club = Game::GetCurrentUserClubID();
    int side;
    bool recent;

    UsersView(const Fixture& match, DateTime fixturetime)
        : side(club == 0 || !match.IsForClub(club) ? -1 : match.awayClubId() == club),
          recent(Game::instance->CurrentDate - fixturetime < Recent) {}

    bool plays() const { return side >= 0; }
    short opponent(const Fixture& match) const { return match.clubId[1 - side]; }
    bool HasPlayer(int id) const { return plays() && Player::GetClubID(id) == club; }
};

// --- Reminders on the device

// After the last match before the league starts.
void RemindOfLeagueStart(const UsersView& user) {
    using namespace NotificationController;
    if (Club::GetNumberOfLeagueGamesPlayed(user.club) > 0) return;
    const std::optional<NextFixtureInfo> next = Game::instance->GetNextFixture(user.club);
    if (!next || next->fixture->competitiontype != CONST_COMPETITION_TYPE_LEAGUE) return;
    const short opponent = next->fixture->clubId[next->fixture->homeClubId() == user.club];
    ScheduleNotification(
        43'200, Game::GameName,
        Translation::GetText("push-notification-season-start", {{"Club Name", Club::GetName(opponent)}}),
        TYPE_MATCH_FIRST_SEASON);
}

void Remind(const Fixture& match, const UsersView& user) {
    using namespace NotificationController;
    CancelScheduledNotificationsByType(TYPE_MATCH_FRIENDLY);
    if (match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE)
        return CancelScheduledNotificationsByType(TYPE_MATCH_FIRST_SEASON);
    const int played = Club::GetNumberOfGamesPlayedThisSeason(user.club);
    if (match.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY && played == 1) {
        CancelScheduledNotificationsByType(TYPE_TRANSFER_WINDOW_OPEN);
        const auto association = static_cast<short>(Game::GetCurrentUserClubAssociation());
        if (Game::instance->transferInstance->transferWindowHandler.insideTransferWindow(association))
            ScheduleNotification(21'600, Game::GameName,
                                 Translation::GetText("push-notification-transfer-window-open-2"),
                                 TYPE_TRANSFER_WINDOW_CLOSING);
    }
    RemindOfLeagueStart(user);
}

// --- Players

void WarnOfLowFitness(const Fixture& match, const UsersView& user) {
    std::vector<int> tired;
    for (const FixturePlayer& line : match.fixtureClubs[user.side].playerData) {
        const PlayerStatusInfo* status = line.playerId == 0 ? nullptr : Player::GetStatus(line.playerId);
        const bool injured = std::ranges::count(match.injury, line.playerId, &Injury::playerid) > 0;
        if (status && !injured && status->fitness < CONST_MINIMUM_FITNESS_FOR_LOW_FITNESS_MSG)
            tired.push_back(line.playerId);
    }
    if (!tired.empty()) MessageManager::PlayersLowFitness(tired);
}

void RecordInjuries(const Fixture& match, const UsersView& user, DateTime fixturetime) {
    const int association = Game::GetCurrentUserClubAssociation();
    for (const Injury& injury : match.injury) {
        const int id = injury.playerid;
        if (Player::GetAssociationID(id) != association) continue;
        Game::instance->g_injuredPlayers->AddPlayerInjury(id, fixturetime, fixturetime.addDays(injury.length),
                                                          injury.type);
        if (!user.HasPlayer(id) || !user.recent) continue;
        MessageManager::PlayerInjuredFromLastMatch(id, injury, user.opponent(match));
        if (injury.length > 60) MessageManager::PlayerLongTermInjured(id, injury.length, injury.type);
        Player::GetStatus(id)->reduceFitnessForInjury(injury.length);
    }
}

void ServeBans(const Fixture& match, Dictionary<int, int>& bans) {
    for (short club : match.clubId) {
        const PlayerSquad* squad = Club::GetPlayers(club);
        if (!squad) continue;
        for (int id : squad->players) {
            int* matches = bans.find(id);
            if (matches && *matches > 0) {
                --*matches;
            } else if (matches) {
                bans.remove(id);
            }
        }
    }
}

void GiveBans(const Fixture& match, const UsersView& user, Dictionary<int, int>& bans) {
    Game& game = *Game::instance;
    game.g_recentbans.clear();
    for (const GameEvent& card : match.red) {
        const int id = card.playerid;
        const int length = match.countYellowForPlayer(id) >= 2 ? CONST_SUSPENSION_MATCHES_TWO_YELLOWS
                                                               : CONST_SUSPENSION_MATCHES_RED_CARD;
        bans[id] = length;
        game.g_recentbans.push_back(id);
        Association* association = game.g_association.find(match.countryid);
        if (association && &association->MatchBan == &bans)
            association->MatchBanHistory[id].push_back({match.Time, length});
        if (user.HasPlayer(id) && user.recent)
            MessageManager::PlayerBannedFromLastMatch(id, length, match.competitionid, match.competitiontype,
                                                      user.opponent(match));
    }
}

// --- Money

void BookRevenue(const Fixture& match) {
    ManagedClub& club = Game::CurrentManagedClub();
    const BalanceSheet revenue =
        Bookkeeping::Match(match.homeClubId(), match.competitiontype, match.attendance);
    Accounts::Add(club.currentBalanceSheet(), revenue);
    club.Balance += Accounts::TotalIncome(revenue) - Accounts::TotalExpenditure(revenue);
}

// --- Mood

void JudgeManager(int goalDifference) {
    Game& game = *Game::instance;
    if (goalDifference == 0) return;
    const int change = game.Random.GetRand(1, 10);
    game.g_boardConfidencePercentage =
        std::clamp(game.g_boardConfidencePercentage + (goalDifference > 0 ? change : -change), 0, 100);
}

struct MoraleAfterMatch {
    const Fixture& match;
    int result; // 1 won, 0 drawn, -1 lost
    bool big;
    std::vector<int> best; // the players who expect to play

    int ChangeFor(int id) const {
        RNG& random = Game::instance->Random;
        const int performance = match.PerformanceForPlayer(id);
        const bool isBest = std::ranges::count(best, id) > 0;
        int change = performance == 0 ? 0 : result;
        if (big && isBest && performance == 0 && IsAvailable(id)) change = -1;
        if (big && !isBest && performance > 0 && result >= 0) change = 1;

        if (performance == 0) return change != 0 && random.GetRand() % 2 == 0 ? change : 0;
        if (match.WasPlayerSentOff(id)) return -2;
        if (performance >= 8) return Player::GetMorale(id) <= 4 ? 2 : 1;
        if (performance <= 4) return -1;
        if (performance < 6) return random.GetRand() % 3 == 0 ? -1 : 0;
        if (performance == 7 && Player::GetMorale(id) <= 4) return 1;
        const int odds = !big ? 10 : isBest ? 2 : 1;
        return change != 0 && random.GetRand() % odds == 0 ? change : 0;
    }

    bool IsAvailable(int id) const {
        return !Player::IsInjured(id)
               && !Player::IsSuspended(id, Game::GetCurrentUserClubAssociation(), match.competitiontype,
                                       match.competitionid);
    }
};

void TouchMorale(const Fixture& match, const UsersView& user, int goalDifference) {
    const MoraleAfterMatch mood{match, (goalDifference > 0) - (goalDifference < 0), match.IsBigMatch(),
                                Club::GetTopPlayers(user.club, 15)};
    const std::vector<int> squad = Club::GetPlayers(user.club)->players;
    for (int id : squad) {
        if (const int change = mood.ChangeFor(id)) Player::ChangeBaseMorale(id, change);
    }
}

// --- Play-offs

PromotionLog* LogOf(const Fixture& match) {
    const LeagueData& league = LeagueData::GetLeagueData(match.competitionid);
    const std::vector<std::string> seasons =
        Association::GetAllSeasonIDsForDate(league.AssociationID, Game::instance->CurrentDate);
    if (seasons.empty()) return nullptr;
    SeasonLog& log = Season::CreateOrGetSeasonLog(league.AssociationID, seasons.back());
    return league.Division <= static_cast<int>(log.Leagues.size()) ? &log.Leagues[league.Division - 1]
                                                                   : nullptr;
}

void CarryOverFirstLeg(const Fixture& first, const std::vector<FixtureRef>& unplayed) {
    for (FixtureRef second : unplayed) {
        if (second->homeClubId() == first.awayClubId() && second->awayClubId() == first.homeClubId())
            return second->setleg1Score(first.homeScore(), first.awayScore());
    }
}

void TellOfPlayoff(FixtureRef fixture, short winner, bool isFinal) {
    const short user = Game::GetCurrentUserClubID();
    if (user == 0 || !fixture->IsForClub(user)) return;
    if (winner != user) {
        isFinal ? MessageManager::CupFinalLost(fixture) : MessageManager::CupKnockedOut(fixture);
    } else if (!isFinal) { // the winner of the final hears of his promotion
        MessageManager::CompsNextRound(fixture, true);
    }
}

void ProgressPromotionPlayoff(FixtureRef fixture) {
    const Fixture& match = *fixture;
    std::vector<FixtureRef> unplayed =
        Game::instance->g_season->Schedule.GetAllPromotionPlayoffUnplayedFixtures(match.competitionid);
    if (unplayed.empty()) { // this was the final
        const short winner =
            match.awayActualScore() > match.homeActualScore() ? match.awayClubId() : match.homeClubId();
        const int place = LeagueData::GetLeagueData(match.competitionid).NumPromoted - 1;
        PromotionLog* log = LogOf(match);
        if (log && place >= 0) log->PromotedClubs[place] = winner;
        TellOfPlayoff(fixture, winner, true);
    } else if (unplayed.size() > 2) {
        CarryOverFirstLeg(match, unplayed);
    } else {
        Fixture& final = *unplayed.front();
        const short winner = ChosenLeague::GetPromotionPlayoffAggWinner(fixture);
        if (final.homeClubId() == 0) {
            final.clubId[0] = winner;
            final.stadiumid = Club::GetStadiumDataID(winner);
        } else {
            final.clubId[1] = winner;
        }
        Game::instance->g_season->Schedule.UpdateUnplayedFixtureDateForManagedClub(final);
        TellOfPlayoff(fixture, winner, false);
    }
}

void ProgressRelegationPlayoff(FixtureRef fixture) {
    const Fixture& match = *fixture;
    const std::vector<FixtureRef> unplayed =
        Game::instance->g_season->Schedule.GetRelegationPlayoffUnplayedFixtures(match.competitionid);
    if (!unplayed.empty()) return CarryOverFirstLeg(match, unplayed);
    const short loser = ChosenLeague::GetRelegationPlayoffAggLoser(fixture);
    const int place = LeagueData::GetLeagueData(match.competitionid).NumRelegated - 1;
    PromotionLog* log = LogOf(match);
    if (log && place >= 0) log->RelegatedClubs[place] = loser;
    const short user = Game::GetCurrentUserClubID();
    if (user == 0 || !match.IsForClub(user)) return;
    if (user != loser) return MessageManager::CompsStayedUp(fixture);
    MessageManager::CompsRelegated();
    Game::instance->ManagedClubProfile->CurrentClubConfidence.CalculateRelegationBoardConfidence();
}

void Progress(FixtureRef fixture, DateTime fixturetime) {
    switch (fixture->competitiontype) {
    case CONST_COMPETITION_TYPE_CUP:
        return Cup::PostFixture(fixture, fixturetime);
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return ContinentalComp::PostFixture(fixture, fixturetime);
    case CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF:
        return ProgressPromotionPlayoff(fixture);
    case CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF:
        return ProgressRelegationPlayoff(fixture);
    default:
        return;
    }
}

} // namespace

void Fixture::PostMatch(FixtureRef fixture, DateTime fixturetime) {
    Game& game = *Game::instance;
    Fixture& match = *fixture;
    const UsersView user(match, fixturetime);
    const bool friendly = match.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY;
    if (user.plays() && !match.isPlayed) { // a side couldn't be fielded
        match.score = {0, 0};
        match.score[user.side] = 5;
        for (FixtureClub& club : match.fixtureClubs) club.possession = 50;
    }

    if (user.plays()) {
        Remind(match, user);
        DateTime& latest = game.managedClub[0].LatestFixturePlayedDate;
        latest = std::max(latest, fixturetime);
        Messages::DeleteScoutReports();
        if (!match.fixtureClubs.empty()) WarnOfLowFitness(match, user);
    }
    RecordInjuries(match, user, fixturetime);
    if (user.plays() && user.recent) {
        const int difference = match.score[user.side] - match.score[1 - user.side];
        BookRevenue(match);
        JudgeManager(difference);
        if (!friendly) TouchMorale(match, user, difference); // while it is known who was banned
    }
    Dictionary<int, int>* bans =
        friendly ? nullptr : Player::GetBans(match.countryid, match.competitiontype, match.competitionid);
    if (bans) {
        ServeBans(match, *bans);
        GiveBans(match, user, *bans);
    }

    match.isPlayed = true;
    PlayerCareerStats::RecordAllPlayerStats(fixture);
    if (user.plays()) {
        game.playerConcernsScheduler->AddToPriorityQueue(ConcernType::PlayerForm, user.club);
        game.playerConcernsScheduler->AddToPriorityQueue(ConcernType::GameTime, user.club);
    }
    Progress(fixture, fixturetime);
}
