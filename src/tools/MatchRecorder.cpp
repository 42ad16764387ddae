#include "tools/MatchRecorder.h"

#include "engine/timeline/cMatch.h"

#include <fmt/format.h>

#include <istream>
#include <ostream>
#include <sstream>

void MatchRecorder::begin(const cMatch& match) {
    out << match.fixtureInfo.teams[HOME].name << '\n' << match.fixtureInfo.teams[AWAY].name << '\n';
}

void MatchRecorder::record(cMatch& match, float until) {
    const cMatchStats& stats = match.matchStats;
    for (; next <= until; next += STEP) {
        const v3d ball = match.ball.getPositionAbs(next);
        out << fmt::format("{:.1f} {:.0f} {} {}-{} {:.1f} {:.1f} {:.1f}", next,
                           match.simTimeToMatchTime(next), engineStates::GetConstantName(match.engineState),
                           stats.teams[HOME].score, stats.teams[AWAY].score, ball.x, ball.y, ball.z);
        for (Side side : bothSides) {
            out << " |";
            for (const auto& [number, player] : match.team(side).players) {
                const v3d at = player->newRun.position(next - match.simTime);
                out << fmt::format(" {} {:.1f} {:.1f}", number, at.x, at.y);
            }
        }
        out << '\n';
    }
}

Recording Recording::Read(std::istream& in) {
    Recording match;
    for (std::string& name : match.names) std::getline(in, name);
    for (std::string line; std::getline(in, line);) {
        std::istringstream words(line);
        RecordedMoment now;
        words >> now.time >> now.clock >> now.state >> now.score >> now.ball.x >> now.ball.y >> now.ball.z;
        int side = -1;
        for (std::string word; words >> word;) {
            if (word == "|") {
                ++side;
                continue;
            }
            if (side < 0 || side > 1) break;
            RecordedMoment::Man man{std::stoi(word), {}};
            words >> man.at.x >> man.at.y;
            now.men[side].push_back(man);
        }
        match.moments.push_back(std::move(now));
    }
    return match;
}
