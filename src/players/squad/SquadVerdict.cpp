#include "players/squad/SquadVerdict.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/PlayerConstants.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>

using namespace Constants;

namespace {

constexpr int VeteranAge = 30, YoungAge = 23;

// The best of a line decide what it is worth.
int AverageOfBest(std::vector<int> ratings, std::size_t number) {
    if (ratings.empty()) return 0;
    std::ranges::sort(ratings, std::greater{});
    ratings.resize(std::min(number, ratings.size()));
    int sum = 0;
    for (const int rating : ratings) sum += rating;
    return sum / static_cast<int>(ratings.size());
}

// How many a line needs, and which remarks belong to it
struct Line {
    int positions;
    std::size_t few;  // that many are too few
    std::size_t many; // more than that are too many
    std::size_t best; // who count when there are enough
    int bonus;
    int tooFew, tooMany, strong, weak; // numbers of the remarks
};
constexpr int Defenders = PLAYER_POS_DL | PLAYER_POS_DC | PLAYER_POS_DR | PLAYER_POS_DML | PLAYER_POS_DMR;
constexpr int Midfielders = PLAYER_POS_DMC | PLAYER_POS_ML | PLAYER_POS_MC | PLAYER_POS_MR | PLAYER_POS_AMC;
constexpr int Attackers = PLAYER_POS_AML | PLAYER_POS_AMR | PLAYER_POS_F;
constexpr Line Lines[] = {{Defenders, 6, 8, 5, 1, 19, 20, 22, 23},
                          {Midfielders, 5, 7, 4, 0, 24, 25, 26, 27},
                          {Attackers, 5, 7, 4, 0, 28, 29, 30, 31}};

} // namespace

SquadVerdict SquadVerdict::OfUsersClub() {
    constexpr int BestPlayers = 15;
    const short club = Game::GetCurrentUserClubID();
    SquadVerdict verdict;
    verdict.Count(club);

    const double place = Club::GetPredictedLeaguePosition(club) + 1,
                 clubs = Club::GetClubsLeagueNumTeams(club);
    if (place <= clubs * 0.3) {
        verdict.Say(true, 1);
    } else if (place >= clubs * 0.7) {
        verdict.Say(false, 2);
    } else {
        verdict.Say(true, 3);
    }
    verdict.JudgeAge();
    verdict.JudgeSize();
    verdict.JudgeLines(Club::GetTopFifteenTeamRating(club, BestPlayers));
    return verdict;
}

void SquadVerdict::Say(bool isGood, int number) {
    (isGood ? Good : Weak).push_back("squad-report-" + std::to_string(number));
}

void SquadVerdict::Count(short club) {
    int ages = 0, ratings = 0;
    for (const int id : Club::GetPlayers(club)->players) {
        const Member member{id, Player::GetDisplayRating(id), Player::GetAge(id),
                            Player::GetPosition(id, true)};
        if (member.rating <= 0) continue;
        if (!Player::GetFirstTeam(id)) {
            ++Reserves;
            veteransInReserve += member.age > VeteranAge;
            continue;
        }
        team.push_back(member);
        ages += member.age;
        ratings += member.rating;
        TotalValue += Player::GetValue(id);
    }
    FirstTeam = static_cast<int>(team.size());
    if (FirstTeam == 0) return;
    AverageAge = ages / FirstTeam;
    AverageRating = ratings / FirstTeam;
}

void SquadVerdict::JudgeAge() {
    constexpr int Several = 4;
    const auto count = [this](auto test) { return std::ranges::count_if(team, test); };
    if (AverageAge <= 23) {
        Say(false, 4);
    } else if (AverageAge >= 27) {
        Say(false, 5);
    } else {
        Say(true, 6);
        if (count([](const Member& one) { return one.age > VeteranAge; }) > Several) Say(false, 7);
        const bool hasYouth = count([](const Member& one) { return one.age < YoungAge; }) > Several;
        Say(hasYouth, hasYouth ? 8 : 9);
    }
    if (veteransInReserve > 0) Say(false, 10);
}

void SquadVerdict::JudgeSize() {
    const int size = FirstTeam + Reserves;
    // Places that the academy was enlarged by are there to be filled.
    const int academy = Facilities::GetFacilityLevel(FacilityManager::YouthAcademy);
    const int most = 35 + YouthAcademy::GetCapacity(academy) - YouthAcademy::GetCapacity(0);
    if (size < 20) {
        Say(false, 11);
    } else if (size > most) {
        Say(false, 12);
    } else {
        Say(true, 13);
    }
}

void SquadVerdict::JudgeLines(int comparison) {
    constexpr int WideDefenders = PLAYER_POS_DL | PLAYER_POS_DR | PLAYER_POS_DML | PLAYER_POS_DMR;
    const auto ratingsOf = [this](int positions) {
        std::vector<int> ratings;
        for (const Member& member : team) {
            if (member.position & positions) ratings.push_back(member.rating);
        }
        return ratings;
    };
    if (const std::vector<int> keepers = ratingsOf(PLAYER_POS_GK); !keepers.empty()) {
        if (keepers.size() > 3) Say(false, 14);
        const bool isStrong = std::ranges::max(keepers) + 1 >= comparison;
        Say(isStrong, isStrong ? 15 : 16);
    }
    const std::size_t wide = ratingsOf(WideDefenders).size();
    if (wide < 3) Say(false, 17);
    if (wide > 4) Say(false, 18);

    for (const Line& line : Lines) {
        const std::vector<int> ratings = ratingsOf(line.positions);
        const bool isShort = ratings.size() <= line.few;
        if (isShort) Say(false, line.tooFew);
        if (ratings.size() > line.many) Say(false, line.tooMany);
        if (ratings.empty() && line.positions != Attackers) continue; // nobody to judge
        const int average = AverageOfBest(ratings, isShort ? ratings.size() : line.best) + line.bonus;
        Say(average >= comparison, average >= comparison ? line.strong : line.weak);
    }
}

std::vector<int> SquadVerdict::GetBest(std::size_t number) const {
    std::vector<Member> ordered = team;
    std::ranges::reverse(ordered); // among equals the later one stands first
    std::ranges::stable_sort(ordered, std::greater{}, &Member::rating);
    std::vector<int> best;
    for (const Member& member : ordered) {
        if (best.size() < number) best.push_back(member.player);
    }
    return best;
}
