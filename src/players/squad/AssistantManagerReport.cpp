#include "players/squad/AssistantManagerReport.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

namespace {

// By rating, the best first: above 90, above 87, above a last limit, and the rest.
struct Judgement {
    int lastLimit;
    const char* keys[4];
};

std::string Judge(const Judgement& judgement, int rating) {
    const int place = rating > 90 ? 0 : rating > 87 ? 1 : rating > judgement.lastLimit ? 2 : 3;
    return std::string("player-report-") + judgement.keys[place];
}

std::string KeeperAtHisAge(int age, int rating) {
    if (age > 35) return "player-report-old-past-peak";
    if (age >= 31) return "player-report-at-peak";
    if (age > 27) return "player-report-at-close-peak";
    return Judge({82, {"vhigh-rated-young-gk", "high-rated-young-gk", "average-young-gk", "poor-young-gk"}},
                 rating);
}

std::string PlayerAtHisAge(int age, int rating, bool keeper) {
    if (age >= 26 && keeper) return KeeperAtHisAge(age, rating);
    if (age >= 34) return "player-report-old-retire-soon";
    if (age >= 31) return "player-report-old-past-peak";
    if (age >= 26) return "player-report-at-peak";
    if (age >= 23)
        return Judge({82, {"vhigh-rated-young", "high-rated-young", "average-young", "poor-young"}}, rating);
    if (age == 22)
        return Judge({82, {"vhigh-rated-vyoung", "high-rated-vyoung", "good-rated-vyoung", "poor-vyoung"}},
                     rating);
    return Judge({80, {"vhigh-rated-vyoung", "high-rated-vvyoung", "good-rated-vvyoung", "unknown-vvyoung"}},
                 rating);
}

int AverageRating(const PlayerSquad* squad) {
    if (!squad || squad->players.empty()) return 0;
    int sum = 0;
    for (int id : squad->players) sum += Player::GetRatingQuick(id);
    return sum / squad->Count();
}

} // namespace

AssistantManagerReport::AssistantManagerReport(int playerID) {
    const short ours = Game::GetCurrentUserClubID();
    const int rating = Player::GetRatingQuick(playerID), age = Player::GetAge(playerID);
    const int team = AverageRating(Club::GetPlayers(ours));
    const auto say = [this](const std::string& key) { Sentences.push_back(Translation::GetText(key)); };

    if (age > 25 && rating < team) say(rating + 5 < team ? "asst-way-below-average" : "asst-below-average");
    if (rating > 87) {
        const std::string key = rating > 90 ? "asst-best" : "asst-vg";
        say(age < 24 ? key + "-young" : key);
    }

    say(PlayerAtHisAge(age, rating, Player::Get(playerID).IsGoalKeeper()));
    const std::string tense = Player::GetClubID(playerID) == ours ? "should" : "will";
    say(rating >= team + 2   ? "player-report-" + tense + "-command-start"
        : rating >= team - 2 ? "player-report-" + tense + "-contend-start"
                             : "player-report-not-contend-team");
}
