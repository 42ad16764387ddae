// What football a person's own matches show: three clubs of England's first division and three of a small
// country's, the strongest, the middling and the weakest, play a season with the line-ups of their careers.
//   bench/run football [seed] [matches] [SETTING=VALUE,VALUE... | role=SLOT:INDEX,SLOT:INDEX...] [COUNTRY...]
// With an order, every match is played once for each value that the club's own side is given, and all
// clubs are summed up; `bench/run match help` lists settings and values. With countries (POR NED BRA) their
// best clubs play instead.
#include "Measure.h"

#include "competitions/matchday/UserMatch.h"
#include "driver/Career.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "platform/ProcessorTime.h"
#include "tools/cManyMatches.h"
#include "world/Association.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <deque>
#include <functional>
#include <string>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

using enum engineStates::Code;

namespace {

// So many careers are played at the same time, each in a process of its own.
constexpr int Processes = 3;
constexpr int Slots = 11;

// Sums of the matches; plain numbers, as a career sends them home
struct Sums {
    double matches = 0, milliseconds = 0;
    double goals = 0, against = 0, many = 0, wins = 0, draws = 0; // many: seven or more
    double lead = 0, stronger = 0; // in the average rating; matches in which it had one
    double shots = 0, onTarget = 0, saves = 0, distance = 0, headers = 0, corners = 0, fouls = 0,
           offsides = 0;
    double penalties = 0, penaltyGoals = 0, penaltySaves = 0;
    std::array<double, 2> spotKicks{}, spotSaves{}; // against the weaker and the better keepers
    double injuries = 0, yellows = 0, reds = 0, straightReds = 0, possession = 0, changes = 0;
    double passes = 0, completed = 0, passLength = 0, longPasses = 0, crosses = 0, dribbles = 0;
    double overlaps = 0, wide = 0;
    std::array<double, Slots> passesBy{}, shotsBy{};           // by slot of the own side
    std::array<std::array<double, Slots>, 2> time{}, x{}, y{}; // without the ball, with it; its goal at -52.5
    std::array<double, Slots> besideX{}, besideY{}, squared{}; // with it, from the middle of the side

    // How many doubles the struct consists of. Every member has to be a double or an array of
    // doubles, because adding up treats the struct as one flat row of them.
    static constexpr std::size_t Numbers();
    Sums& operator+=(const Sums& other);
};
constexpr std::size_t Sums::Numbers() {
    return sizeof(Sums) / sizeof(double);
}
// Goes over the memory and not over names, so a new figure is added up without a change here. A
// member of another type would be summed as if its bytes were doubles.
Sums& Sums::operator+=(const Sums& other) {
    auto* sum = reinterpret_cast<double*>(this);
    const auto* more = reinterpret_cast<const double*>(&other);
    for (std::size_t i = 0; i < Numbers(); ++i) sum[i] += more[i];
    return *this;
}

// Host of one match that also watches it. The match reports each state to liveUpdate, which
// gathers what the final statistics don't hold: distances, places, crosses, overlaps and
// penalties. Later readStatistics fills in the rest and scales some of these sums, so it must run
// after the match.
class Gauge : public CareerHost<HeadlessHost> {
  public:
    Sums sums;
    // Null until PlayMatch has finished making the match; own has to be set before that too.
    cMatch* match = nullptr;
    Side own = HOME;

    using CareerHost::CareerHost;

    void liveUpdate(const cState& state) override {
        if (!match) return; // it is being made
        const float length = state.nextStateTime - state.time;
        // Places don't count after a goal or once the match is over. The comparison relies on
        // MATCH_END and the codes after it being the ones that follow play.
        const bool isPlayed = state.now.engineState < MATCH_END && state.now.engineState != GOAL;
        if (isPlayed) lookAtPlaces(state, length);
        const Side inPlay = state.now.teamInPlay;
        // Penalties are left out here, so they don't distort the distance of shots. countPenalty
        // deals with them, for both sides.
        if (inPlay == own && state.action == actions::SHOOT && state.now.engineState != PENALTY) {
            const v3d goal = cPlaces::goal[state.teams[inPlay].goalDirection > 0];
            const v3d at = match->ball.getPositionAbs(state.time);
            sums.distance += v3d::distXY(goal, at);
            // Height of the ball in metres when it is struck: from above 1.3 the shot is taken for
            // a header.
            sums.headers += at.z > 1.3f;
            ++shotsStruck;
        }
        if (inPlay == own && state.isPass) {
            const float far = v3d::distXY(match->ball.getPositionAbs(state.time),
                                          match->ball.getPositionAbs(state.nextStateTime));
            sums.passLength += far;
            sums.longPasses += far > 30;
            ++passesStruck;
        }
        if (inPlay == own) countKicks(state);
        countPenalty(state);
    }

    // The shots and passes seen here, by which readStatistics scales their sums. They stay outside
    // Sums because they mean nothing beyond this match.
    double shotsStruck = 0, passesStruck = 0;

  private:
    // Of the own side, in its frame
    void countKicks(const cState& state) {
        // The direction turns both points so that the own side attacks towards positive x,
        // whichever way it plays in this half.
        const auto d = static_cast<float>(state.teams[own].goalDirection);
        const v3d from = v3d::pitchPos(d, match->ball.getPositionAbs(state.time));
        const v3d to = v3d::pitchPos(d, match->ball.getPositionAbs(state.nextStateTime));
        const bool intoBox = to.x > 35.5f && std::abs(to.y) < 20;
        // A pass from the flank into the box, not a short one. From (30, 25) to (42, 5) it covers
        // 23 m and counts; from (30, 10) it doesn't, since it starts too near the middle.
        sums.crosses +=
            state.isPass && intoBox && std::abs(from.y) > 19 && from.x > 17 && v3d::distXY(from, to) > 12;
        // Seconds spent dribbling, not the number of dribbles.
        sums.dribbles += state.action == actions::DRIBBLE ? state.nextStateTime - state.time : 0;
        for (int defender : {2, 3}) { // a full-back ahead of the ball on his flank
            const cPlayer* player = match->team(own).teamPos.find(defender);
            // Only moments with the ball in the opponents' half and at least 12 m from the middle
            // are looked at.
            if (!player || from.x < 0 || std::abs(from.y) < 12) continue;
            // Runs are timed from the match's simTime, so the time of the state is converted
            // first.
            const v3d at = v3d::pitchPos(d, player->newRun.position(state.time - match->simTime));
            // The product is positive only if man and ball are on the same side of the middle
            // line. That time is the whole, and the part in which he is ahead of the ball is the
            // overlap.
            if (at.y * from.y > 0) {
                wideTime += state.nextStateTime - state.time;
                if (at.x > from.x) overlapTime += state.nextStateTime - state.time;
            }
        }
        // Assigned and not added, as both members already hold the totals since the start of the
        // match.
        sums.overlaps = overlapTime, sums.wide = wideTime;
    }
    double wideTime = 0, overlapTime = 0;
    // Whether the state before this one was a penalty being struck. It carries the kick over to
    // the next call, where its outcome shows.
    bool fromSpot = false;

    // A penalty takes two calls: the first counts the kick, the next reads goal or save from the
    // state that follows. The taker is the team in play in the previous state, because after a
    // save the ball may be the other side's.
    void countPenalty(const cState& state) {
        const Side inPlay = state.prev.teamInPlay;
        if (fromSpot) {
            const bool better = keeperSkill(otherTeam(inPlay)) > 0.35f;
            ++sums.spotKicks[better];
            sums.penaltyGoals += state.now.engineState == GOAL;
            sums.penaltySaves += state.now.engineState == KEEPER_MAKING_SAVE;
            sums.spotSaves[better] += state.now.engineState == KEEPER_MAKING_SAVE;
        }
        const bool isTaken = state.now.engineState == PENALTY && state.action == actions::SHOOT;
        sums.penalties += isTaken;
        // Set only after the outcome above has been read; otherwise a kick would be judged by its
        // own state, before anything came of it.
        fromSpot = isTaken;
    }
    // The skill of the man in position 1, or 0 if nobody stands there, which puts the kick among
    // those against weaker keepers.
    float keeperSkill(Side side) const {
        const cPlayer* keeper = match->team(side).teamPos.find(1);
        return keeper ? keeper->attributes.savingPenalties : 0;
    }

    // Sums places weighted by how long they last, to be divided by the time later. Ten seconds at
    // x = 20 and thirty at x = 0 give 200 / 40, an average of 5.
    void lookAtPlaces(const cState& state, float length) {
        const cTeam& team = match->team(own);
        const auto d = static_cast<float>(state.teams[own].goalDirection);
        // Serves as an index as well: 0 is without the ball, 1 with it.
        const bool hasBall = state.now.teamInPlay == own;
        v3d middle;
        // The mean place of those now in the team, so the shares still add up to one when a man is
        // missing.
        for (const auto& [position, player] : team.teamPos)
            middle += player->newRun.position(state.time - match->simTime)
                      * (1 / static_cast<float>(team.teamPos.size()));
        for (const auto& [position, player] : team.teamPos) {
            if (position > Slots) continue;
            const v3d at = player->newRun.position(state.time - match->simTime);
            sums.time[hasBall][position - 1] += length;
            sums.x[hasBall][position - 1] += length * at.x * d;
            sums.y[hasBall][position - 1] += length * at.y * d;
            if (!hasBall) continue;
            // Relative to the side's middle, so that moving up and down with the whole team
            // doesn't count as roaming. The direction turns it into the own frame.
            const v3d beside = (at - middle) * d;
            sums.besideX[position - 1] += length * beside.x;
            sums.besideY[position - 1] += length * beside.y;
            // Together with the sums of x and y, this lets PrintTable work out the spread around
            // his average place.
            sums.squared[position - 1] += length * v3d::flattenZ(beside).lengthSquared();
        }
    }
};

// One way of setting up the own side: text heads its column, and give changes the instructions
// before the match. The default changes nothing.
struct Order {
    std::string text = "as they are";
    std::function<void(cInstructions&)> give = [](cInstructions&) {};
};
// Never empty: Lead takes the first entry as the one that counts in the career, and ReadOrder
// replaces the list only with one or more others.
std::vector<Order> orders = {Order{}};
int mostMatches = 1000;
std::vector<std::string> countries; // whose best clubs play

// Players are numbered from 1. An empty place adds 0 but is still divided by, so a side that is
// short of men rates lower.
double RatingOf(const SeFixtureInfoTeamData& side) {
    double sum = 0;
    for (int number = 1; number <= Slots; ++number)
        sum += side.players[number] ? side.players[number]->rating : 0;
    return sum / Slots;
}

// Fills in one match from its final statistics. Shots, cards, fouls and the like are those of both
// sides; passes and the figures by slot are the own side's only.
void readStatistics(Gauge& gauge, const cMatch& match) {
    Sums& sums = gauge.sums;
    const cTeamStats &own = match.matchStats.teams[gauge.own],
                     &other = match.matchStats.teams[otherTeam(gauge.own)];
    sums.matches = 1;
    sums.goals = own.score;
    sums.against = other.score;
    sums.many = own.score + other.score >= 7;
    sums.wins = own.score > other.score;
    sums.draws = own.score == other.score;
    sums.possession = own.realPoss / (own.realPoss + other.realPoss);
    for (const cTeamStats* side : {&own, &other}) {
        sums.shots += side->shot;
        sums.onTarget += side->shotot;
        sums.saves += side->saves;
        sums.corners += side->corner;
        sums.fouls += side->fouls;
        sums.offsides += side->offsides;
        sums.injuries += static_cast<double>(side->injIDs.size());
        sums.yellows += side->yc;
        sums.reds += side->rc;
        sums.changes += static_cast<double>(side->sub.size());
        // A man sent off with fewer than two yellow cards saw a straight red.
        for (int number : side->rcIDs) sums.straightReds += side->playerStats[number].yellowCards < 2;
    }
    for (int slot = 0; slot < Slots; ++slot) {
        const cPlayerStats& player = own.playerStats[slot + 1];
        sums.passes += player.passes;
        sums.completed += player.successfulPasses;
        sums.passesBy[slot] = player.passes;
        sums.shotsBy[slot] = player.shots;
    }
    // Distances and headers were seen for the own side, while shots counts both. Scaled like this,
    // dividing by shots gives the own average again: 5 shots over 90 m, with 12 in all, become
    // 216, and 216 / 12 is 18, as is 90 / 5.
    if (gauge.shotsStruck > 0)
        sums.distance *= sums.shots / gauge.shotsStruck, sums.headers *= sums.shots / gauge.shotsStruck;
    // The same for passes, whose official number can differ from the number of passes that
    // liveUpdate saw.
    if (gauge.passesStruck > 0)
        sums.passLength *= sums.passes / gauge.passesStruck,
            sums.longPasses *= sums.passes / gauge.passesStruck;
}

// Plays one match to its end and returns its figures. The caller's over, if there is one, gets the
// finished match while it still exists.
Sums PlayMatch(const SeFixtureInfoData& input, const std::function<void(const cMatch&)>& over) {
    const double start = ProcessorTime();
    Gauge gauge(input.seed);
    gauge.own = input.teams[HOME].isAI ? AWAY : HOME;
    cMatch match(input, gauge);
    // Only now does liveUpdate start to count; states reported while the match was being made are
    // passed over.
    gauge.match = &match;
    gauge.Play(match);
    // Taken before the statistics are read, so that the time is that of making and playing the
    // match.
    gauge.sums.milliseconds = ProcessorTime() - start;
    readStatistics(gauge, match);
    const double lead = RatingOf(input.teams[gauge.own]) - RatingOf(input.teams[otherTeam(gauge.own)]);
    gauge.sums.lead = lead;
    gauge.sums.stronger = lead > 0;
    if (over) over(match);
    return gauge.sums;
}

// Plays a career of one season and returns a sum for each order. The stage hook stands in for the
// user's match and refers to the local sums, so no match may be staged after this returns.
std::vector<Sums> Lead(short club, int seed) {
    std::vector<Sums> sums(orders.size());
    driver::StartHomeCareer(club, seed);
    UserMatch::isPlayedUnseen = true;
    UserMatch::stage = [&sums](SeFixtureInfoData input, std::function<void(const cMatch&)> over) -> Routine {
        if (!input.friendly && sums[0].matches < mostMatches) {
            // The flag is the index: if the home side is the computer's, it gives 1, the away
            // side.
            SeFixtureInfoTeamData& own = input.teams[input.teams[HOME].isAI];
            // Each order starts from these instructions, so none builds on the one before.
            const cInstructions before = own.inst;
            // Backwards, so that the first order is played last. Only its match is handed to over,
            // and the career goes on with that result alone.
            for (std::size_t i = orders.size(); i-- > 0;) { // the first one counts
                own.inst = before;
                orders[i].give(own.inst);
                sums[i] += PlayMatch(input, i == 0 ? over : nullptr);
            }
        } else {
            // Friendlies, and matches beyond the limit, still have to be played for the career to
            // go on, but they aren't counted.
            PlayMatch(input, over);
        }
        co_return;
    };
    const DateTime end = Game::instance->StartDate.addYears(1);
    while (Game::instance->CurrentDate < end && sums[0].matches < mostMatches) driver::Continue();
    return sums;
}

// What one process is to play. pipe is the end from which the parent reads its sums.
struct Career {
    std::string name;
    short club;
    int pipe = 0;
};

// Clubs are looked up in the loaded world: one for each country asked for, otherwise six from two
// countries.
std::vector<Career> ChooseClubs() {
    std::vector<Career> careers;
    for (const std::string& country : countries) careers.push_back({country, driver::StrongestClub(country)});
    if (!careers.empty()) return careers;
    for (const char* country : {"ENG", "SCO"}) {
        const LeagueData* league = Association::GetTopDivision(CountryData::GetCountryIDFromCode(country));
        // Asks for as many clubs as the division has, so the last in the list is its weakest. Of
        // 20 clubs, the middling one is at index 10, the eleventh.
        const auto clubs = LeagueData::GetTopRatedClubsForLeague(league->LeagueID, league->NumTeams);
        careers.push_back({fmt::format("{}-best", country), clubs.front()});
        careers.push_back({fmt::format("{}-mid", country), clubs[clubs.size() / 2]});
        careers.push_back({fmt::format("{}-last", country), clubs.back()});
    }
    return careers;
}

// The child gets its own copy of the loaded world, plays there and writes its sums into the pipe;
// the parent returns at once. Globals that a career changes therefore don't reach the other
// careers.
void Begin(Career& career, int seed) {
    std::array<int, 2> ends{};
    if (pipe(ends.data()) != 0) std::exit(1);
    if (fork() != 0) {
        // As long as the parent held this end open, Await would never see the end of the pipe if
        // the child died, and would wait forever.
        close(ends[1]);
        career.pipe = ends[0];
        return;
    }
    const std::vector<Sums> sums = Lead(career.club, seed);
    // The raw bytes can be sent because both ends are the same program, with the same layout and
    // the same number of orders.
    const auto size = static_cast<ssize_t>(sums.size() * sizeof(Sums));
    // _exit leaves out the cleanup and the output buffers inherited from the parent, which would
    // otherwise be run or printed twice. A short write ends with status 1.
    _exit(write(ends[1], sums.data(), size) != size);
}

// Blocks until all the sums of one career are there.
std::vector<Sums> Await(const Career& career) {
    std::vector<Sums> sums(orders.size());
    auto* to = reinterpret_cast<char*>(sums.data());
    // A pipe may hand over fewer bytes than asked for, so reading goes on until nothing is left.
    for (std::size_t left = sums.size() * sizeof(Sums); left > 0;) {
        const ssize_t got = read(career.pipe, to, left);
        // 0 means that the child closed the pipe too early, a negative number that reading failed.
        // Either ends the whole run, as a table with a club missing would mislead.
        if (got <= 0) std::fprintf(stderr, "%s broke off.\n", career.name.c_str()), std::exit(1);
        to += got;
        left -= got;
    }
    return sums;
}

// --- What is printed: a line for each figure, a column for each club or order

using Column = std::pair<std::string, Sums>;

void Row(const char* name, const std::vector<Column>& columns,
         const std::function<double(const Sums&)>& value, const char* format = "%9.2f") {
    std::printf("%-18s", name);
    for (const Column& column : columns) std::printf(format, value(column.second));
    std::printf("\n");
}

void PrintTable(const std::vector<Column>& columns) {
    std::printf("%-18s", "");
    for (const Column& column : columns) std::printf(" %8s", column.first.substr(0, 8).c_str());
    std::printf("\n");
    // These three turn sums into figures only here, after the matches are added up, so a share is
    // that of all shots or passes and not a mean of each match's percentage.
    const auto average = [&](const char* name, double Sums::*sum) {
        Row(name, columns, [sum](const Sums& s) { return s.*sum / s.matches; });
    };
    const auto share = [&](const char* name, double Sums::*part, double Sums::*whole) {
        Row(name, columns, [=](const Sums& s) { return 100 * s.*part / s.*whole; });
    };
    const auto per = [&](const char* name, double Sums::*part, double Sums::*whole) {
        Row(name, columns, [=](const Sums& s) { return s.*part / s.*whole; });
    };
    Row("matches", columns, [](const Sums& s) { return s.matches; });
    average("ms", &Sums::milliseconds);
    Row("goals", columns, [](const Sums& s) { return (s.goals + s.against) / s.matches; });
    average("goals own", &Sums::goals);
    average("goals against", &Sums::against);
    share("7 or more %", &Sums::many, &Sums::matches);
    average("rating lead", &Sums::lead);
    share("stronger %", &Sums::stronger, &Sums::matches);
    share("won %", &Sums::wins, &Sums::matches);
    share("drawn %", &Sums::draws, &Sums::matches);
    average("shots", &Sums::shots);
    share("on target %", &Sums::onTarget, &Sums::shots);
    per("shot from m", &Sums::distance, &Sums::shots);
    share("headers %", &Sums::headers, &Sums::shots);
    average("corners", &Sums::corners);
    average("penalties", &Sums::penalties);
    share("pens scored %", &Sums::penaltyGoals, &Sums::penalties);
    share("pens saved %", &Sums::penaltySaves, &Sums::penalties);
    Row("saved by weak %", columns, [](const Sums& s) { return 100 * s.spotSaves[0] / s.spotKicks[0]; });
    Row("saved by good %", columns, [](const Sums& s) { return 100 * s.spotSaves[1] / s.spotKicks[1]; });
    average("injuries", &Sums::injuries);
    average("yellows", &Sums::yellows);
    average("reds", &Sums::reds);
    average("straight reds", &Sums::straightReds);
    average("fouls", &Sums::fouls);
    average("offsides", &Sums::offsides);
    average("changes", &Sums::changes);
    // Each match adds its share between 0 and 1, so the number of matches is the whole.
    share("possession %", &Sums::possession, &Sums::matches);
    average("passes", &Sums::passes);
    share("completed %", &Sums::completed, &Sums::passes);
    per("pass length m", &Sums::passLength, &Sums::passes);
    share("beyond 30 m %", &Sums::longPasses, &Sums::passes);
    average("crosses", &Sums::crosses);
    average("dribbling s", &Sums::dribbles);
    share("overlaps %", &Sums::overlaps, &Sums::wide);
    Row("roams m", columns, [](const Sums& s) { // how far a man is from his usual place in the side
        double sum = 0;
        // Starts at 1 to leave out the keeper, hence the division by ten at the end.
        for (int slot = 1; slot < Slots; ++slot) {
            const double time = s.time[1][slot], x = s.besideX[slot] / time, y = s.besideY[slot] / time;
            // Mean square less the square of the mean, for both axes together. With a mean square
            // of 125 and an average place of (10, 3) that is 125 - 100 - 9 = 16, so he roams 4 m.
            sum += std::sqrt(s.squared[slot] / time - x * x - y * y);
        }
        return sum / (Slots - 1);
    });
    for (int slot = 0; slot < Slots; ++slot) {
        // Makes the function for one column of places: the weighted sum for this slot divided by
        // the time, with or without the ball.
        const auto place = [slot](bool hasBall, auto axis) {
            return [=](const Sums& s) { return (s.*axis)[hasBall][slot] / s.time[hasBall][slot]; };
        };
        const std::string name = fmt::format("{:2} ", slot);
        Row((name + "passes %").c_str(), columns,
            [slot](const Sums& s) { return 100 * s.passesBy[slot] / s.passes; });
        Row((name + "shots").c_str(), columns, [slot](const Sums& s) { return s.shotsBy[slot] / s.matches; });
        Row((name + "x with ball").c_str(), columns, place(true, &Sums::x));
        Row((name + "y with ball").c_str(), columns, place(true, &Sums::y));
        Row((name + "x without").c_str(), columns, place(false, &Sums::x));
        Row((name + "y without").c_str(), columns, place(false, &Sums::y));
    }
}

// "role=3:1,3:2": the man in slot 3 gets the second and then the third role that his place offers.
bool ReadOrder(std::string text) {
    // Lets settings and values that contain spaces be written as one argument without quotes.
    std::ranges::replace(text, '_', ' ');
    const std::size_t equals = text.find('=');
    if (equals == std::string::npos) return false;
    const std::string key = text.substr(0, equals);
    // Collected apart, so that orders stays as it was if a later value turns out to be wrong.
    std::vector<Order> read;
    // In "role=3:1,3:2" the first value runs from 5 to 8, the second from 9 to 12, the end of the
    // text; from is then 13 and the loop stops.
    for (std::size_t from = equals + 1; from <= text.size();) {
        const std::size_t end = std::min(text.find(',', from), text.size());
        const std::string value = text.substr(from, end - from);
        from = end + 1;
        if (key == "role") {
            int slot = 0, index = 0;
            if (std::sscanf(value.c_str(), "%d:%d", &slot, &index) != 2) return false;
            read.push_back({value, [=](cInstructions& inst) { inst.playerRoles[slot] = index; }});
            continue;
        }
        const auto& all = cManyMatches::Attributes();
        const auto attribute = std::ranges::find(all, key, &cManyMatches::Attribute::key);
        // A setting that has no apply can't be given to a side, so it is refused like an unknown
        // one.
        if (attribute == all.end() || !attribute->apply) return false;
        const auto place = std::ranges::find(attribute->values, value);
        if (place == attribute->values.end()) return false;
        const int index = static_cast<int>(place - attribute->values.begin());
        // The iterator is kept until the matches are played, so the list behind Attributes has to
        // stay in place until then.
        read.push_back({value, [=](cInstructions& inst) { attribute->apply(inst, index); }});
    }
    orders = read;
    return true;
}

} // namespace

int main(int count, char** arguments) {
    int seed = 1, numbers = 0;
    for (const std::string argument : std::span(arguments + 1, count - 1)) {
        // The first number is the seed, any later one the limit of matches. atoi gives 0 for text,
        // so a plain 0 isn't taken as a number and ends up as unknown.
        if (const int number = std::atoi(argument.c_str()))
            (numbers++ == 0 ? seed : mostMatches) = number;
        else if (argument.size() == 3
                 && std::ranges::all_of(argument, [](char c) { return c >= 'A' && c <= 'Z'; }))
            countries.push_back(argument);
        else if (!ReadOrder(argument))
            return std::fprintf(stderr, "Unknown: %s\n", argument.c_str()), 1;
    }
    // Loaded once, before the first fork, so that every child starts with it.
    driver::LoadWorld();
    std::vector<Career> careers = ChooseClubs();
    std::vector<std::vector<Sums>> results;
    // Results come in the order of the careers, which lets both share an index. Of six careers,
    // three begin at once and the fourth only when the first has been read, even if the second is
    // done sooner.
    for (std::size_t begun = 0; results.size() < careers.size();) {
        while (begun < careers.size() && begun < results.size() + Processes) Begin(careers[begun++], seed);
        results.push_back(Await(careers[results.size()]));
    }
    // Collects the children that have ended; by now all their sums have been read.
    while (wait(nullptr) > 0) {
    }
    std::vector<Column> columns;
    // Without a choice of orders each club has its own column, and a last one sums them up. With
    // several, each order is a column over all clubs.
    if (orders.size() == 1) {
        Sums all;
        for (std::size_t i = 0; i < careers.size(); ++i) {
            columns.emplace_back(careers[i].name, results[i][0]);
            all += results[i][0];
        }
        columns.emplace_back("all", all);
    } else {
        for (std::size_t i = 0; i < orders.size(); ++i) {
            Sums all;
            for (const auto& result : results) all += result[i];
            columns.emplace_back(orders[i].text, all);
        }
    }
    PrintTable(columns);
}
