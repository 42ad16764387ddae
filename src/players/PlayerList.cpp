/*
 * Moves the career's players on with the calendar: condition, contracts, chemistry colours,
 * retirement and cached ratings. Process is the daily step and looks after the user's own squad,
 * while the contract functions go league by league and club by club, and others walk the whole
 * table of players. They share the state in Game::instance, above all its current date, its random
 * generator and the player records, which are changed in place. Retirement takes two steps:
 * RetireAssoc retires players and returns those who need a successor, and ForgetRetiredPlayers
 * later archives the retired and removes them.
 */
#include "players/PlayerList.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "competitions/Fixture.h"
#include "core/PlayerConstants.h"
#include "core/RGYBCode.h"
#include "data/InjuriesData.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "engine/officials/cInjuries.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

// RetireAssoc treats the players of this association as clubless and judges them by age and status
// instead of asking CareerEnd.
constexpr int UnattachedAssociation = 2;

// Returns a list of its own, empty when the user's club has no squad, so the daily loops then
// simply do nothing.
std::vector<int> UsersSquad() {
    const PlayerSquad* squad = Club::GetPlayers(Game::GetCurrentUserClubID());
    return squad ? squad->players : std::vector<int>{};
}

// --- Fitness

int DailyGain(const PlayerData& player) {
    const int draw = Game::instance->Random.GetRand();
    // Gives 2 to 6 points below the age of 32 and 2 to 4 from then on. A draw of 9 means 6 for the
    // younger man and 2 for the older.
    return player.Age() < 32 ? draw % 5 + 2 : draw % 3 + 2;
}

// Pulls fitness towards 90 from either side without crossing it: 95 with an amount of 6 stops at
// 90, and so does 88 with an amount of 4.
int Drift(int fitness, int amount) {
    return fitness > 90 ? std::max(90, fitness - amount) : std::min(90, fitness + amount);
}

// --- Injuries in training

struct TrainingGround {
    std::vector<int> fit;
    int injured = 0;
    int injuredKeepers = 0;

    // Splits the user's squad once, so that the limits on injuries and the choice of the next
    // victim rest on the same count.
    TrainingGround() {
        for (int id : UsersSquad()) {
            const PlayerData& player = Player::Get(id);
            if (!player.IsInjured()) {
                fit.push_back(id);
            } else {
                ++injured;
                injuredKeepers += player.IsGoalKeeper();
            }
        }
    }
};

// The last of the list is never drawn when there is another one.
int DrawOne(const std::vector<int>& candidates) {
    // The list must not be empty, since at() throws for any index then. Callers check or fill it
    // first.
    return candidates.at(Game::instance->Random.GetRand(static_cast<int>(candidates.size()) - 1));
}

// Injuries up to severity 2 are candidates each time; a graver one joins with a chance of one in
// twenty, rolled anew at each call. The drawn id is looked up again, so the reference does not
// point into the local list.
const cInjuries::cInjuredPart& DrawInjury() {
    constexpr int Mild = 2;
    std::vector<int> types;
    for (const cInjuries::cInjuredPart& injury : cInjuries::data()) {
        if (injury.severity <= Mild || Game::instance->Random.GetRand() % 20 == 0) types.push_back(injury.id);
    }
    return *cInjuries::find(DrawOne(types));
}

// Hurts one player at most per call. The cheap reasons to stop come first, and the victim is
// chosen before the injury.
void ProcessDailyInjuries() {
    Game& game = *Game::instance;
    if (!game.GetNextFixture(Game::GetCurrentUserClubID())) return; // they are on holiday
    TrainingGround ground;
    // With five players injured already, nobody else is hurt in training, and no random number is
    // drawn.
    if (ground.injured > 4 || game.Random.GetRand(100) < Training::QuietDays) return;
    // A proneness of 12 lets through draws from 0 to 11, so a higher percentage means more
    // injuries.
    if (Training::GetTrainingInjuryPronePercentage() <= static_cast<float>(game.Random.GetRand(100))) return;
    // Narrows the fit players to the first team, and drops the goalkeepers while another one is
    // injured, so that training does not cost the club a second.
    std::erase_if(ground.fit, [&](int id) {
        return !Player::GetFirstTeam(id) || (ground.injuredKeepers > 0 && Player::Get(id).IsGoalKeeper());
    });
    if (ground.fit.empty()) return;

    // GetsHurt may turn a candidate down. He stays in the list and can come up again in the next
    // draw.
    int player = DrawOne(ground.fit);
    while (!Player::GetsHurt(player)) player = DrawOne(ground.fit);
    const cInjuries::cInjuredPart& injury = DrawInjury();
    const int type = InjuriesData::OfMatch(injury.id);
    const int level = Facilities::GetFacilityLevel(FacilityManager::Training);
    // The length is drawn from the range of the injury first and then adjusted to the level of the
    // training facilities. The same number of days serves the end date, the messages and the loss
    // of fitness.
    const int days = Facilities::GetHealingTime(level, game.Random.GetRand(injury.minDays, injury.maxDays));
    game.g_injuredPlayers->AddPlayerInjury(player, game.CurrentDate, game.CurrentDate.addDays(days), type);
    MessageManager::PlayerInjuredFromTraining(player, days, type);
    // This message comes on top of the one above, from the 61st day on.
    if (days > 60) MessageManager::PlayerLongTermInjured(player, days, type);
    if (PlayerStatusInfo* status = Player::GetStatus(player)) status->reduceFitnessForInjury(days);
}

// --- Once a day, once a week

void ProcessBoosts() {
    // Times of day are cut off on both sides, so that the difference counts calendar days.
    const DateTime today = Game::instance->CurrentDate.date();
    for (int id : UsersSquad()) {
        PlayerStatusInfo* status = Player::GetStatus(id);
        const int days = (today - status->moraleBoostDate.date()).days();
        // One point goes on each seventh day after the boost date: 3 points become 2 on day 7, 1
        // on day 14 and 0 on day 21. This relies on exactly one call a day; a second call on day 7
        // would take another point.
        if (status->moraleBoost > 0 && days > 0 && days % 7 == 0) --status->moraleBoost;
    }
}

void ProcessWeekly() {
    const short club = Game::GetCurrentUserClubID();
    const DateTime now = Game::instance->CurrentDate;
    // Fetched once for the whole squad. The seven days match the weekly call, so successive weeks
    // join up.
    const std::vector<FixtureRef> games = Club::GetFullFixturesInRange(club, now.addDays(-7), now);
    for (int id : UsersSquad()) {
        Training::ApplyTeamChemistryDecrease(id);
        Player::GetStatus(id)->Cohesion.AlterMatchCohesion(id, games);
    }
    for (int id : Club::GetLoanedOutPlayers(club)) Training::ApplyLoanedOutPlayerIncrease(id);
    Training::ApplyFormerPlayersIncrease();
}

} // namespace

// Fitness comes before the new injuries, so what a fresh injury takes away is not partly given
// back on the same day. The 0 asks for the drawn daily gain. The result is false on each call.
bool PlayerList::Process() {
    ProcessFitness(0);
    Game::instance->g_injuredPlayers->Process();
    ProcessDailyInjuries();
    ProcessBoosts();
    if (Game::instance->CurrentDate.dayOfWeek() == DayOfWeek::Wednesday) ProcessWeekly();
    return false;
}

// An amount of 1 or more is a fixed gain for each player treated; 0 means the daily draw by age.
void PlayerList::ProcessFitness(int increaseAmount) {
    const std::vector<ClubScheduleInfo> recent =
        Club::GetLastNumberOfPlayedFixtures(Game::GetCurrentUserClubID(), 4);
    for (int id : UsersSquad()) {
        const PlayerData& player = Player::Get(id);
        // Injured players get nothing from a call with an amount. In the daily call they start to
        // recover when six days or fewer are left.
        if (player.IsInjured() && (increaseAmount != 0 || Player::getInjuryDaysLeft(id) > 6)) continue;
        // DailyGain is called even when a fixed amount replaces it, so the random generator moves
        // on in both cases.
        const int drawn = DailyGain(player), gain = increaseAmount >= 1 ? increaseAmount : drawn;
        const bool played = std::ranges::any_of(recent, [&](const ClubScheduleInfo& match) {
            return match.Fixture->GetPlayerShareOfMatch(id) > 0;
        });
        byte& fitness = Player::GetStatus(id)->fitness;
        // Goalkeepers, and players with a share in one of the last four matches, climb as far as
        // 100. The others drift towards 90: at 97 with a gain of 5, the first kind reaches 100 and
        // the second falls to 92.
        fitness = static_cast<byte>(
            std::min(100, player.IsGoalKeeper() || played ? fitness + gain : Drift(fitness, gain)));
    }
}

// An estimate that draws nothing and ignores age, injury and the drift towards 90. From 80, four
// days give 92; from 95, three days would give 104 and are capped at 100.
int PlayerList::GetFitnessAfterRest(int playerID, int days) {
    constexpr int dailyGain = 3; // of those that are drawn
    return std::min(100, Player::GetFitness(playerID) + dailyGain * days);
}

// --- Chemistry

void PlayerList::InitRGYBCodes() {
    Game& game = *Game::instance;
    for (auto& [id, player] : game.g_PlayerData) {
        // A player on loan takes his colour from the club that owns him, not from the one he plays
        // for.
        const short club = player.OwnerClubId();
        if (club == 0) {
            player.RGYBCode = RGYBCodeHelpers::GetRandomRGYBCode(game.Random);
            continue;
        }
        const byte clubCode = Club::GetRGYBCode(club);
        player.RGYBCode = RGYBCodeHelpers::GetRandomWeightedRGYBCode(clubCode, game.Random);
        // Settled means a squad status that compares at FirstTeam or above and more than 730 days
        // since the last transfer.
        const bool settled =
            PlayerSquadStatus::Compare(player.SquadStatus, ePlayerSquadStatus::FirstTeam) >= 0
            && (game.CurrentDate - player.LastTransferDate).totalDays() > 730;
        // Such a player is moved one step round the colours, so that he does not keep the one
        // opposite to his club's.
        if (settled && player.RGYBCode == RGYBCodeHelpers::GetOppositeCode(clubCode))
            player.RGYBCode = RGYBCodeHelpers::GetNextCodeClockwise(player.RGYBCode);
    }
}

// --- Contracts

namespace {

// The average of the clubs' original ratings, rounded down by whole division; a league without
// clubs gives 0 instead of a division by zero.
int OriginalRating(const LeagueData& league) {
    int sum = 0;
    for (short club : league.ClubIDs) sum += Club::GetAverageRatingOrig(club);
    return league.ClubIDs.empty() ? 0 : sum / static_cast<int>(league.ClubIDs.size());
}

enum class Talks { First, Last };

// Nobody lets a valuable player go for nothing: in the end a club pays what it takes, and hardly ever in
// vain.
bool Agrees(const PlayerData& player, Talks talks) {
    // The order matters: from 40 on a player is refused before his own wish is asked. At the last
    // talks, one worth more than a million who is unwilling still signs in 24 cases of 25.
    constexpr int oldest = 40, million = 1'000'000, oddsToFail = 25;
    if (player.Age() >= oldest) return false;
    if (player.WillPlayerRenewContract()) return true;
    return talks == Talks::Last && player.GetValue() > million
           && Game::instance->Random.GetRand(oddsToFail) != 0;
}

// Deals with the club's own players in the squad and leaves its loaned-out players to the loan
// manager at the end.
void RenewContracts(short club, const PlayerContractHelper& helper, Talks talks) {
    Game& game = *Game::instance;
    const PlayerSquad* squad = Club::GetPlayers(club);
    if (!squad) return;
    for (int id : squad->players) {
        PlayerData& player = Player::Get(id);
        // A borrowed player's contract belongs to his owner, and one with a pending transfer is
        // about to leave.
        if (player.IsLoanedToClub() || player.PendingTransferExists) continue;
        const int days = (player.ContractExpiryDate - game.CurrentDate).days();
        if (days > (talks == Talks::First ? 732 : 366)) continue;
        // Reached with 367 days or more only in the first talks. Draws of 7, 8 and 9 put the
        // player off, so about three in ten wait.
        if (days >= 367 && game.Random.GetRand(10) > 6) continue;
        // Outside the playable leagues nobody is asked, so neither age nor unwillingness stops a
        // renewal there.
        if (helper.isPlayableLeague && !Agrees(player, talks)) continue;
        player.RenewContractForUnmanagedClub(helper);
    }
    LoanManager::loanedOutForClubContractRenewals(club, helper);
}

} // namespace

// The helper is reused: the league must be set up before its clubs, and each club before its
// players, because lengths and wages are worked out from it.
void PlayerList::GeneratePlayerContracts() {
    const DateTime now = Game::instance->CurrentDate;
    PlayerContractHelper helper;
    for (const LeagueData* league : LeagueData::GetAllPlayableAndUnplayableLeagueData()) {
        helper.SetupLeague(league->LeagueID, Player::GetLeagueRatingMultiplier(OriginalRating(*league)),
                           league->SeasonOneStart);
        const DateTime seasonStart(now.year(), league->SeasonOneStart, 1);
        // From 55 days after the season's start, contracts count from next year. With a start in
        // July, 1 September is 62 days in, so three years signed in 2020 end on 1 July 2024;
        // signed on 10 July, they end in 2023.
        const int firstYear = now.year() + ((now - seasonStart).days() >= 55);
        for (short club : league->ClubIDs) {
            const PlayerSquad* squad = Club::GetPlayers(club);
            if (!squad) continue;
            const byte rating = Club::GetAverageRatingOrig(club);
            helper.SetupClub(Player::GetTeamRatingMultiplier(rating), rating);
            for (int id : squad->players) {
                PlayerData& player = Player::Get(id);
                const int years = static_cast<int>(player.GenerateInitialPlayerContractLength(helper));
                player.CreateNewContract(Player::GenerateInitialPlayerContractWage(player, helper, years),
                                         DateTime(firstYear + years, league->SeasonOneStart, 1));
            }
        }
    }
}

void PlayerList::ProcessUnmanagedClubsPlayerContracts() {
    constexpr int firstTalks = 300, lastTalks = 45; // days before the contracts of a league end
    const DateTime now = Game::instance->CurrentDate;
    PlayerContractHelper helper;
    for (const LeagueData* league : LeagueData::GetAllPlayableAndUnplayableLeagueData()) {
        const int days = (Player::GetNextContractExpiryDate(league->LeagueID) - now).days();
        // The days must match exactly, so this has to run daily: a day left out would cost a
        // league that round of talks.
        if (days != firstTalks && days != lastTalks) continue;
        helper.SetupLeague(league->LeagueID,
                           Player::GetLeagueRatingMultiplier(LeagueData::GetRatingQuick(league->LeagueID)),
                           league->SeasonOneStart);
        for (short club : league->ClubIDs) {
            if (club == Game::GetCurrentUserClubID()) continue; // its manager talks to his players himself
            const byte rating = Club::GetAverageRating(club);
            helper.SetupClub(Player::GetTeamRatingMultiplier(rating), rating);
            RenewContracts(club, helper, days == firstTalks ? Talks::First : Talks::Last);
        }
    }
}

void PlayerList::ProcessFreeAgents() {
    // Looks at each player of the world, not just those without a club, and leaves the decision to
    // his record.
    for (int id : Game::instance->g_PlayerData.keys()) Player::Get(id).CheckIfContractExpired();
}

// --- Retirement

std::vector<int> PlayerList::RetireAssoc(int associationID) {
    Game& game = *Game::instance;
    // The seed is widened to 64 bits before it is multiplied, so that a large one does not
    // overflow an int.
    const SeededDraw draw(game.Random, ShortSeed(std::int64_t(game.Seed) * 1234));
    const bool clubless = associationID == UnattachedAssociation;
    const auto playsOn = [&](const PlayerData& player) {
        constexpr int lastHope = 33; // of a free agent
        if (!clubless) return !CareerEnd::StopsOn(player.PlayerId, game.CurrentDate);
        // A free agent goes on only below 33, and not if his status is RESPAWNED.
        return player.Age() < lastHope && player.Status != ePlayerStatus::RESPAWNED;
    };
    std::vector<int> toFollow;
    for (int id : Association::GetAllPlayerList(associationID)) {
        PlayerData& player = Player::Get(id);
        if (player.GetRetired() || player.IsLoanedToClub()) continue;
        if (playsOn(player)) continue;
        if (player.ClubId == 0) game.transferInstance->unattachedPlayerManager.RemovePlayer(id);
        // Youngsters of the current youth intake are not retired, even when playsOn says no.
        if (std::ranges::count(game.g_youthManager->CurrentIntakePlayers, id)) continue;
        // Judged before Player::Retire, on the record as it stood. An age of 30 or an entry in the
        // career statistics is enough.
        const bool hasPast = player.Age() >= 30 || game.g_playerCareerStats.contains(id);
        Player::Retire(id);
        // Someone has followed him already, so a second successor would make one player too many.
        if (player.IsRespawned) continue;
        if (hasPast) {
            toFollow.push_back(id);
        } else {
            PlayerRespawn::RespawnPlayer(id, 16, player.CountryDataID, id); // he begins anew
        }
    }
    return toFollow;
}

void PlayerList::ForgetRetiredPlayers() {
    Game& game = *Game::instance;
    // The test also does the archiving: a retired player is written to the database just before
    // his record is removed.
    game.g_PlayerData.removeIf([](int, const PlayerData& player) {
        if (player.GetRetired()) SQLiteService::AddRetiredPlayer(player);
        return player.GetRetired();
    });
    // Must come after the removal, since Find has to miss the players who have just gone for their
    // entries to be dropped.
    game.transferInstance->playerDataClubsInterested.removeIf(
        [](int id, const std::vector<short>&) { return !Player::Find(id); });
}

// --- Ratings

void PlayerList::RefreshPlayerCachedRatings() {
    for (auto& [id, player] : Game::instance->g_PlayerData) {
        // Retired players keep the last rating they had.
        if (!player.GetRetired()) player.CacheRating = player.GetRating({});
    }
}

void PlayerList::RefreshManagedPlayerCachedRatings() {
    const short club = Game::GetCurrentUserClubID();
    for (int id : Club::GetPlayersInclLoanedOut(club)) {
        PlayerData& player = Player::Get(id);
        player.CacheRating = player.GetRating({});
    }
    // Sorted after the loop, so that the squad is put in order with the new ratings in place.
    if (PlayerSquad* squad = Game::instance->g_ClubPlayer.find(club)) squad->Sort();
}

namespace {

// Earlier versions let contracts run on for ever that began on the day of their end.
void SetMissedEnd(PlayerData& player) {
    const DateTime today = Game::instance->CurrentDate.date();
    // A contract that ends today is left alone, as are retired and clubless players. The others
    // get a new end, one contract year on, by the calendar of their club's league.
    if (player.ClubId > 0 && !player.GetRetired() && player.ContractExpiryDate.date() < today)
        player.ContractExpiryDate =
            Player::ConvertContractYearsToDate(1, Club::GetLeagueDataId(player.ClubId));
}

} // namespace

void PlayerList::PostLoad() {
    for (auto& [id, player] : Game::instance->g_PlayerData) {
        // Potential is capped first because the cached rating is then capped by it. In the other
        // order a rating could stay above the maximum.
        player.Potential = std::min<byte>(player.Potential, CONST_PLAYER_MAX_RATING);
        player.CacheRating = std::min(player.CacheRating, player.Potential);
        SetMissedEnd(player);
    }
    PlayerRespawnProfile& profile = *Game::instance->g_player_respawnprofile;
    if (!profile.knowsCountrymen) profile.RememberCountrymen();
}
