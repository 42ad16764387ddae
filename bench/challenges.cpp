// Can every challenge be won? The driver tries each until he has, or until he has tried often enough.
//     bench_challenges [tries] [challenge]
#include "Measure.h"
#include "driver/Career.h"
#include "profile/ChallengeController.h"
#include "world/Club.h"

#include <cstdlib>
#include <cstring>

namespace {

MainChallenge Play(const ChallengeData& category, const MainChallenge& challenge, int seed) {
    driver::LoadWorld();
    ChallengeController::Prepare(category, challenge);
    driver::StartCareer(challenge.ClubID, seed);
    const UsersChallenge& running = *Game::instance->UsersChallenge;
    while (!running.HasEnded()) driver::Continue();
    return *running.CurrentChallenge;
}

void Tell(const MainChallenge& played, int seed) {
    std::printf("    seed %d: %s", seed, played.Won ? "won" : "lost");
    for (const auto& [year, result] : played.History) std::printf(", %d in %d", result, year);
    const OptionalChallenge& optional = played.OptionalChallenge.front();
    std::printf("; more: %g of %g%s\n", optional.CurrentProgress, optional.Requirement,
                optional.Completed ? ", done" : "");
}

} // namespace

int main(int count, char** arguments) {
    const int tries = count > 1 ? std::atoi(arguments[1]) : 10;
    const int wanted = count > 2 ? std::atoi(arguments[2]) : 0;
    int neverWon = 0;
    driver::LoadWorld();
    for (const ChallengeData& category : ChallengeController::GetChallengeList()) {
        for (const MainChallenge& challenge : category.ChallengeList) {
            if (wanted && challenge.ID != wanted) continue;
            std::printf("%d %s\n", challenge.ID, category.ChallengeID.c_str());
            bool isWon = false;
            for (int seed = 1; seed <= tries && !isWon; ++seed) {
                const MainChallenge played = Play(category, challenge, seed);
                isWon = played.Won;
                Tell(played, seed);
                std::fflush(stdout);
            }
            neverWon += !isWon;
        }
    }
    Print("never_won", neverWon, "challenges");
    return neverWon > 0;
}
