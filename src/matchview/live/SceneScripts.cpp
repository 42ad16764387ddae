// The choreography. Places are scene metres: the tunnel opens in the middle of the far touchline (z -), the
// television camera sits beyond the near one (z +).
#include "matchview/live/SceneScripts.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/MatchPeople.h"

#include <algorithm>
#include <random>

namespace matchview {

namespace {

constexpr Vec3 tunnelMouth{0, 0, -41.7f}, insideTunnel{0, 0, -47};
constexpr float toCamera = 0, toFarStand = 180, toRight = 90, toLeft = -90; // facings

int rowOf(::Side side, int number) {
    return (side == HOME ? MatchPeople::HomeSquad : MatchPeople::AwaySquad) + number - 1;
}

// Those on the pitch, the captain first
std::vector<int> lineUp(const cMatch& match, ::Side side) {
    const cTeam& team = *match.teams[side];
    std::vector<int> rows;
    const cPlayer* captain = team.GetCaptain();
    if (captain) rows.push_back(MatchPeople::rowOf(*captain));
    for (const auto& [number, player] : team.players) {
        if (player != captain) rows.push_back(MatchPeople::rowOf(*player));
    }
    return rows;
}

float spread(int row, float range) { // everybody a little differently, always the same
    const float x = std::sin(static_cast<float>(row) * 12.9898f) * 43758.547f;
    return (x - std::floor(x) - 0.5f) * 2 * range;
}

template <std::size_t N>
std::string_view oneOf(const std::array<std::string_view, N>& motions, int row) {
    return motions[static_cast<std::size_t>(row * 7 + 3) % N];
}

constexpr std::array<std::string_view, 6> joy{"cheering",      "arms_up", "pump",
                                              "clapping_high", "roar",    "arms_up"};
constexpr std::array<std::string_view, 5> sorrow{"hands_on_hips", "bent_over", "hands_on_head",
                                                 "crouched_low", "idle_hips"};
constexpr std::array<std::string_view, 3> thanks{"clapping_high", "clapping", "clapping_high"};

// One of three views, so that no two matches look the same
Shot oneView(std::array<Shot, 3> views) {
    static std::mt19937 dice{std::random_device{}()};
    return views[std::uniform_int_distribution<std::size_t>(0, 2)(dice)];
}

// --- Before the match

SceneScript behindNet() {
    return {.length = 5,
            .shots = {{0, {-57.5f, 0.9f, 2.6f}, {-56.6f, 1.5f, 0.6f}, {0, 3, 0}, {6, 5, -4}, 42}},
            .wipeBefore = 0};
}

SceneScript teamMatchDetails() {
    // Above the near corner of the pitch, where no stand and no roof is in the way
    return {.length = 9, .shots = {{0, {-49, 3, 34}, {-30, 21, 31}, {0, 5, -14}, {9, 1, -9}, 50}}};
}

// Both sides side by side, behind the officials; the referee carries the ball.
SceneScript tunnelEntrance(const cMatch& match) {
    SceneScript script{.length = 12, .isEntrance = true};
    const auto walksOut = [&](int row, float aside, int place) {
        const float behind = static_cast<float>(place) * 1.35f;
        Role role{row,
                  {{insideTunnel + Vec3{aside, 0, -behind}, tunnelMouth + Vec3{aside, 0, 0},
                    tunnelMouth + Vec3{aside * 1.2f, 0, 24 - behind}},
                   0,
                   1.45f,
                   toCamera}};
        role.holdsBall = row == MatchPeople::Referee;
        script.roles.push_back(role);
    };
    walksOut(MatchPeople::Referee, 0, 0);
    walksOut(MatchPeople::FirstLinesman, -1.1f, 0);
    walksOut(MatchPeople::SecondLinesman, 1.1f, 0);
    for (const ::Side side : bothSides) {
        int place = 1;
        for (const int row : lineUp(match, side)) walksOut(row, side == HOME ? -1.1f : 1.1f, place++);
    }
    script.shots = {
        oneView({{{0, {3.4f, 1.5f, -33}, {3.8f, 1.6f, -31.5f}, {0, 1.4f, -43}, {0, 1.4f, -40}, 34},
                  {0, {-6, 0.8f, -31}, {-4.5f, 0.9f, -30}, {0, 1.6f, -43}, {0, 1.5f, -39}, 32},
                  {0, {6, 3.6f, -30}, {4, 3, -28}, {0, 1, -43}, {0, 1, -40}, 28}}}),
        oneView({{{5.4f, {-8, 1.3f, -34}, {-7, 1.4f, -27}, {0, 1.2f, -41.5f}, {0, 1.2f, -32.5f}, 36},
                  {5.4f, {0, 6, -26}, {0, 8, -17}, {0, 0.8f, -41}, {0, 0.8f, -34}, 26},
                  {5.4f, {9, 2, -30}, {7, 2.2f, -23}, {0, 1, -40}, {0, 1.1f, -33}, 34}}})};
    return script;
}

// In one row that faces the television camera, the officials in the middle
SceneScript prematchLineup(const cMatch& match) {
    SceneScript script{.length = 17};
    constexpr float step = 0.82f, row = -14;
    const auto stands = [&](int who, float x) {
        Role role{who, {{{x, 0, row}}, 0, 0, toCamera}, "arms_behind_back"};
        role.holdsBall = who == MatchPeople::Referee;
        if (role.holdsBall) role.does = "";
        script.roles.push_back(role);
    };
    stands(MatchPeople::Referee, 0);
    stands(MatchPeople::FirstLinesman, -step);
    stands(MatchPeople::SecondLinesman, step);
    for (const ::Side side : bothSides) {
        float x = 2.6f * step;
        for (const int who : lineUp(match, side)) {
            stands(who, side == HOME ? -x : x);
            x += step;
        }
    }
    const Shot home =
        oneView({{{0, {-7.9f, 1.62f, -9.6f}, {-2.2f, 1.62f, -9.6f}, {-8.8f, 1.5f, -14}, {-3, 1.5f, -14}, 26},
                  {0, {-13, 1.6f, -11.6f}, {-9, 1.6f, -11.6f}, {-8.5f, 1.5f, -14}, {-4.5f, 1.5f, -14}, 30},
                  {0, {-7, 1, -2}, {-6.2f, 1.5f, -4}, {-7, 1.3f, -14}, {-6.2f, 1.3f, -14}, 30}}});
    Shot away = home; // as in a mirror
    away.begins = 5.5f;
    for (Vec3* place : {&away.from, &away.to, &away.lookFrom, &away.lookTo}) place->x = -place->x;
    script.shots = {home, away, {11, {0, 2.4f, 2}, {0, 3.2f, 5}, {0, 1.9f, -14}, {0, 2.2f, -14}, 40}};
    return script;
}

// --- Between and after

// They come from all sides, and go in three abreast: nobody walks in another.
SceneScript halfTime(const cMatch& match) {
    SceneScript script{.length = 15}; // until the person is asked for changes
    constexpr float nearest = 11, behind = 0.62f, abreast = 0.85f, apart = 28; // metres, and degrees
    std::vector<int> all{MatchPeople::Referee, MatchPeople::FirstLinesman, MatchPeople::SecondLinesman};
    for (const ::Side side : bothSides) std::ranges::copy(lineUp(match, side), std::back_inserter(all));
    std::ranges::sort(all, {}, [](int row) { return spread(row, 1); });
    int place = 0;
    for (const int row : all) {
        const float lane = static_cast<float>(place % 3 - 1);
        const Vec3 mouth = tunnelMouth + Vec3{lane * abreast, 0, 0};
        const float angle = (lane * apart + spread(row + 9, apart / 2)) * Radians;
        const float away = nearest + behind * static_cast<float>(place++) + spread(row + 50, 0.3f);
        const Vec3 from = mouth + Vec3{std::sin(angle), 0, std::cos(angle)} * away;
        script.roles.push_back(
            {row, {{from, mouth, mouth + insideTunnel - tunnelMouth}, 0, 1.5f, toFarStand}});
    }
    script.shots = {oneView({{{0, {5.4f, 2.1f, -44}, {4.6f, 1.9f, -43}, {0, 1, -30}, {0, 1.2f, -36}, 32},
                              {0, {-19, 2.6f, -35}, {-15, 2.2f, -36}, {0, 1.1f, -31}, {0, 1.2f, -38}, 24},
                              {0, {0, 7, -6}, {0, 9, -2}, {0, 1, -34}, {0, 1, -40}, 30}}})};
    return script;
}

// What is seen last stays behind the result, which covers the lower half of the picture.
std::vector<Shot> endingWith(Shot first, Shot last) {
    constexpr float turn = 6, lower = 0.9f; // seconds, and metres
    last.begins = turn;
    last.lookFrom.y -= lower;
    last.lookTo.y -= lower;
    return {first, last};
}

// They walk up to their supporters behind a goal, side by side.
SceneScript beforeSupporters(const std::vector<int>& side, float end, bool isHappy) {
    SceneScript script{.length = 12, .wipeBefore = 0};
    float z = -7.5f;
    for (const int row : side) {
        const Vec3 to{end * (33 + spread(row, 0.7f)), 0, z};
        script.roles.push_back(
            {row,
             {{to - Vec3{end * (6 + spread(row, 2)), 0, 0}, to}, 0, 1.9f, end > 0 ? toRight : toLeft},
             isHappy ? oneOf(joy, row) : oneOf(thanks, row),
             std::abs(spread(row, 0.8f))});
        z += 1.45f;
    }
    return script;
}

// The winners thank their supporters; the others can't believe it. The person's own side comes last.
SceneScript postMatch(const cMatch& match, ::Side winner) {
    const bool isDraw = winner == NO_SIDE;
    if (isDraw) winner = HOME;
    const float end = winner == HOME ? 1.0f : -1.0f; // where their own supporters sit
    SceneScript script = beforeSupporters(lineUp(match, winner), end, !isDraw);
    for (const int row : lineUp(match, otherTeam(winner))) {
        const Vec3 at{end * (17 + spread(row, 4.5f)), 0, -4 + spread(row + 31, 6)};
        script.roles.push_back({row,
                                {{at}, 0, 0, toCamera + spread(row, isDraw ? 50 : 180)},
                                isDraw ? oneOf(thanks, row) : oneOf(sorrow, row)});
    }
    int official = 0;
    for (const int row : {MatchPeople::Referee, MatchPeople::FirstLinesman, MatchPeople::SecondLinesman})
        script.roles.push_back({row, {{{-1 + static_cast<float>(official++), 0, 2}}, 0, 0, toCamera}});
    const Shot happy = oneView(
        {{{0, {end * 41, 1.5f, -7}, {end * 41, 1.7f, 4}, {end * 32, 1.2f, -3}, {end * 32, 1.2f, 2}, 36},
          {0, {end * 44, 4.5f, 12}, {end * 44, 3.5f, 9}, {end * 30, 1, 0}, {end * 30, 1.2f, 1}, 34},
          {0, {end * 20, 2.2f, 17}, {end * 25, 1.9f, 13}, {end * 32, 1.1f, 0}, {end * 33, 1.2f, 2}, 28}}});
    const Shot sad = oneView(
        {{{0, {end * 12, 1.6f, 11}, {end * 13, 1.6f, 10}, {end * 16, 1.2f, -3}, {end * 17, 1.2f, -4}, 34},
          {0, {end * 24, 1.9f, 12}, {end * 22, 1.7f, 10}, {end * 17, 1.2f, -3}, {end * 16, 1.2f, -4}, 34},
          {0, {end * 17, 5, 15}, {end * 17, 3, 11}, {end * 17, 0.8f, -4}, {end * 17, 1, -4}, 34}}});
    const bool isOwnParty = match.managedTeam == winner;
    script.shots = isOwnParty ? endingWith(sad, happy) : endingWith(happy, sad);
    return script;
}

// Two rows behind the captain, who waits a moment before he lifts it
SceneScript liftTrophy(const std::vector<int>& side) {
    SceneScript script{.length = 13, .wipeBefore = 0};
    int place = 0;
    for (const int row : side) {
        if (place == 0) {
            Role captain{row, {{{0, 0, -6}}, 0, 0, toCamera}, "lift_trophy", 2};
            captain.liftsTrophy = true;
            script.roles.push_back(captain);
        } else {
            // The front row leaves the middle to him, the back row looks through its gaps.
            const int index = place - 1;
            const float column = static_cast<float>(index % 5) - 2;
            const Vec3 at =
                index < 5 ? Vec3{column * 1.05f + (column < 0 ? -0.3f : 0.55f), 0, -7 + spread(row, 0.15f)}
                          : Vec3{column * 1.05f + (column < 0 ? 0.2f : 1.05f), 0, -8.1f + spread(row, 0.2f)};
            script.roles.push_back({row,
                                    {{at}, 0, 0, toCamera + spread(row, 12)},
                                    oneOf(joy, row),
                                    2 + std::abs(spread(row, 0.7f))});
        }
        ++place;
    }
    script.shots = {{0, {-5, 1.3f, 0}, {-3, 1.4f, -1}, {0, 1.3f, -6.5f}, {0, 1.4f, -6.5f}, 34},
                    {4, {0, 1, 1}, {0, 1.9f, 3.5f}, {0, 1.7f, -7}, {0, 1.6f, -7}, 36},
                    {10.5f, {3.4f, 1.2f, 0.5f}, {2.4f, 1.3f, 1.2f}, {0, 1.4f, -7}, {0, 1.4f, -7}, 34},
                    // Ends low, with the cup where the score bar was: the result covers the lower half.
                    {12.2f, {2.4f, 1.3f, 1.2f}, {2, 1.3f, 1.5f}, {0, 1.4f, -7}, {0, 0.2f, -7}, 34}};
    return script;
}

// The last kicker turns away, and his side comes running from the halfway line.
SceneScript penaltyShootout(const cMatch& match, ::Side winner, int kicker) {
    SceneScript script{.length = 10, .wipeBefore = 0};
    const float end = match.penaltyGoalDirection < 0 ? -1.0f : 1.0f;
    const Vec3 meeting{end * 22, 0, 8};
    const int hero = rowOf(winner, std::max(kicker, 1));
    script.roles.push_back(
        {hero, {{{end * 40, 0, 0}, {end * 33, 0, 5}, meeting}, 0, 5.5f, toCamera}, "arms_up"});
    float place = 0;
    for (const int row : lineUp(match, winner)) {
        if (row == hero) continue;
        const float turn = 2.4f * ++place; // round him like the seeds of a sunflower, nobody in another
        const Vec3 beside = Vec3{std::cos(turn), 0, std::sin(turn)} * (0.55f * std::sqrt(place));
        script.roles.push_back({row,
                                {{{spread(row, 4), 0, spread(row + 3, 7)}, meeting + beside},
                                 std::abs(spread(row, 0.5f)),
                                 6.4f + spread(row, 0.7f),
                                 end > 0 ? toRight : toLeft},
                                oneOf(joy, row)});
    }
    for (const int row : lineUp(match, otherTeam(winner)))
        script.roles.push_back({row,
                                {{{-2 + spread(row, 3), 0, -9 + spread(row + 3, 6)}}, 0, 0, spread(row, 180)},
                                oneOf(sorrow, row)});
    script.shots = {
        {0, {end * 44, 1.5f, 13}, {end * 33, 1.5f, 16}, {end * 39, 1.3f, 1}, {end * 22, 1.2f, 8}, 30},
        // Looks low: the result covers the lower half of the picture.
        {5, {end * 29, 2, 15}, {end * 26, 2.4f, 17}, {end * 22, 1.1f, 8}, {end * 22, 0.1f, 8}, 32}};
    return script;
}

} // namespace

SceneScript LiftTrophy(const std::vector<int>& side) {
    return liftTrophy(side);
}

SceneScript ThankSupporters(const std::vector<int>& side) {
    SceneScript script = beforeSupporters(side, -1, true);
    script.shots = {{0, {-41, 1.5f, -7}, {-41, 1.7f, 4}, {-32, 1.2f, -3}, {-32, 1.2f, 2}, 36},
                    {7, {-44, 4.5f, 9}, {-42, 3, 5}, {-30, 1, -1}, {-30, 1.2f, 0}, 32}};
    return script;
}

SceneScript HangHeads(const std::vector<int>& side) {
    SceneScript script{.length = 9, .wipeBefore = 0};
    for (const int row : side) {
        const Vec3 at{spread(row, 6), 0, -4 + spread(row + 31, 6)};
        script.roles.push_back({row, {{at}, 0, 0, spread(row, 180)}, oneOf(sorrow, row)});
    }
    script.shots = {{0, {-7, 1.6f, 9}, {-4, 1.6f, 8}, {0, 1.1f, -3}, {1, 1.1f, -4}, 34},
                    {5, {6, 5, 14}, {7, 7, 18}, {0, 0.8f, -3}, {0, 0.8f, -3}, 34}};
    return script;
}

std::vector<SceneScript> ScriptOf(const CutScenes::Cue& cue, const cMatch& match) {
    switch (cue.scene) {
    case CutScenes::Intro:
        return {behindNet(), teamMatchDetails(), tunnelEntrance(match), prematchLineup(match)};
    case CutScenes::HalfTime:
        return {halfTime(match)};
    case CutScenes::PostMatchWin:
    case CutScenes::PostMatchDraw:
        return {postMatch(match, cue.winner)};
    case CutScenes::TrophyCelebration:
        return {liftTrophy(lineUp(match, cue.winner))};
    default:
        return {penaltyShootout(match, cue.winner, cue.player)};
    }
}

} // namespace matchview
