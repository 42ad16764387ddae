// What the players of the whole world cost: their shown ratings, and a day of their lives.
#include "Measure.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"

#include <algorithm>

namespace {

template <class Work>
double BestOf(int runs, Work work) {
    double best = Milliseconds(work);
    for (int i = 1; i < runs; ++i) best = std::min(best, Milliseconds(work));
    return best;
}

} // namespace

int main() {
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), 1);
    long sum = 0;
    const double ratings = BestOf(5, [&] {
        for (const auto& [id, player] : Game::instance->g_PlayerData) sum += Player::GetDisplayRating(id);
    });
    Print("ratings", ratings, "ms");
    Print("day", BestOf(5, PlayerList::Process), "ms");
    return sum == 0; // nobody can play football
}
