#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::getPlayersInCircle(const v3d& centre, float radius, std::span<const int> ignore, float interval)
    -> std::vector<int> {
    notBuilt();
}

auto cTeam::GetPlayersInCircle(const v3d& point, float radius, float interval) -> std::vector<cPlayer*> {
    notBuilt();
}

auto cTeam::CountPlayersInCircle(const v3d& point, float radius, float interval) -> int {
    notBuilt();
}

auto cTeam::GetPlayersInCircleQuick(const v3d& point, float radius, int ignorePos, bool startOfState)
    -> std::vector<cPlayer*> {
    notBuilt();
}

auto cTeam::GetNearestPlayerQuick(const v3d& point, int ignorePos, bool startOfState) -> cNearest {
    notBuilt();
}

auto cTeam::getClosestPlayers(const v3d& pos, std::span<const int> ignore, const PointsByNumber& overrides,
                              const FormationPoints* positions, float xLimit) -> std::array<int, 2> {
    notBuilt();
}

auto cTeam::getClosestPlayerLive(const v3d& pos) -> int {
    notBuilt();
}

auto cTeam::getClosePlayer(const v3d& pos, float t, std::span<const int> ignore) -> int {
    notBuilt();
}

auto cTeam::getClosePlayer2(const v3d& pos, float t, std::span<const int> ignore) -> cNearest {
    notBuilt();
}

auto cTeam::getIndependent(bool useTeamPos) -> std::vector<int> {
    notBuilt();
}
