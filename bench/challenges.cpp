// How hard is each challenge? The driver tries it several times, and his own matches are played in detail, as
// a person's are.
//     bench/run challenges [tries] [challenge, 0 for all] [first seed] [processes]
#include "Measure.h"

#include "driver/Career.h"
#include "driver/MatchManager.h"
#include "profile/ChallengeController.h"

#include <array>
#include <cstdlib>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

namespace {

struct Attempt {
    ChallengeData category;
    MainChallenge challenge;
    int seed = 0;
};

struct Outcome { // plain numbers, as a process sends them home
    int challenge = 0;
    ChallengeTrophy trophy = ChallengeTrophy::None;
};

std::vector<Attempt> Plan(int tries, int wanted, int firstSeed) {
    std::vector<Attempt> plan;
    driver::LoadWorld();
    const std::vector<ChallengeData> categories = ChallengeController::GetChallengeList();
    for (int seed = firstSeed; seed < firstSeed + tries; ++seed) { // broken off, it has tried each as often
        for (const ChallengeData& category : categories) {
            for (const MainChallenge& challenge : category.ChallengeList) {
                if (!wanted || challenge.ID == wanted) plan.push_back({category, challenge, seed});
            }
        }
    }
    return plan;
}

void Tell(const MainChallenge& played, int seed) {
    std::string seasons;
    for (const auto& season : played.History)
        seasons += ", " + played.GetProgressString(season) + " in " + std::to_string(season.EndYear);
    const OptionalChallenge& optional = played.OptionalChallenge.front();
    std::fprintf(stderr, "%d seed %d: %s%s; more: %s%s\n", played.ID, seed, played.Won ? "won" : "lost",
                 seasons.c_str(), optional.GetProgress().c_str(), optional.Completed ? ", done" : "");
}

Outcome Play(const Attempt& attempt) {
    driver::LoadWorld();
    ChallengeController::Prepare(attempt.category, attempt.challenge);
    const bool staysAtHome = attempt.challenge.LeagueChallenge(); // what happens abroad doesn't matter
    (staysAtHome ? driver::StartHomeCareer : driver::StartCareer)(attempt.challenge.ClubID, attempt.seed);
    const UsersChallenge& running = *Game::instance->UsersChallenge;
    while (!running.HasEnded()) {
        driver::Continue();
        Game::instance->UsersChallenge->CheckOptionalChallenges(); // he looks at the challenge's page
    }
    const MainChallenge& played = *running.CurrentChallenge;
    Tell(played, attempt.seed);
    return {played.ID, played.Won ? ChallengeController::GetTrophyAwarded(played) : ChallengeTrophy::None};
}

// Each process takes its share of the attempts, one in so many.
std::vector<Outcome> PlayAll(const std::vector<Attempt>& plan, std::size_t processes) {
    std::array<int, 2> ends{};
    if (pipe(ends.data()) != 0) std::exit(1);
    for (std::size_t process = 0; process < processes; ++process) {
        if (fork() != 0) continue;
        for (std::size_t next = process; next < plan.size(); next += processes) {
            const Outcome outcome = Play(plan[next]);
            if (write(ends[1], &outcome, sizeof outcome) != sizeof outcome) _exit(1);
        }
        _exit(0);
    }
    close(ends[1]);
    std::vector<Outcome> outcomes;
    for (Outcome outcome; read(ends[0], &outcome, sizeof outcome) == sizeof outcome;)
        outcomes.push_back(outcome);
    while (wait(nullptr) > 0) {
    }
    return outcomes;
}

// One star: eight of ten tries are won; five: one of ten; three lie midway.
int FittingStars(int won, int tries) {
    const double share = 1.0 * won / tries;
    return share > 0.625 ? 1 : share > 0.275 ? 3 : 5;
}

} // namespace

int main(int count, char** arguments) {
    const auto argument = [&](int place, int usual) {
        return count > place ? std::atoi(arguments[place]) : usual;
    };
    driver::LeadMatches();
    const int tries = argument(1, 10);
    const std::vector<Attempt> plan = Plan(tries, argument(2, 0), argument(3, 1));
    const std::vector<Outcome> outcomes = PlayAll(plan, argument(4, 3));
    for (const Attempt& attempt : plan) {
        if (attempt.seed != plan.front().seed) break;
        const MainChallenge& challenge = attempt.challenge;
        std::array<int, 4> trophies{}; // none, bronze, silver, gold
        for (const Outcome& outcome : outcomes) {
            if (outcome.challenge == challenge.ID) ++trophies[static_cast<std::size_t>(outcome.trophy)];
        }
        const auto [lost, bronze, silver, gold] = trophies;
        std::printf("%d stars %d fitting %d lost %d bronze %d silver %d gold %d\n", challenge.ID,
                    2 * challenge.Difficulty - 1, FittingStars(tries - lost, tries), lost, bronze, silver,
                    gold);
    }
    return outcomes.size() != plan.size();
}
