// What a match has come to, as far as the picture has shown it: score, scorers, cards, changes, and the
// counts of both sides and of every player. The career reads its result here, and the rules of the match
// their memory.
#pragma once

#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "engine/people/cPlayerID.h"
#include "engine/timeline/Side.h"
#include "engine/timeline/codes.h"

#include <array>
#include <string_view>
#include <vector>

class cMatch;

// When something happened
struct EventTime {
    float clock = 0; // seconds of the match clock, in the second half 90:00 at most
    int minute = 0;  // as people say it: in the 90th,
    int added = 0;   // and so many minutes of stoppage time

    operator float() const { return clock; }
};

struct cScorerInfo {
    EventTime time;
    goalTypes goalType;
    int assister; // squad number, 0 for none
};
struct cSubStats {
    EventTime time;
    int playerOn;
    int playerOff;
};
struct cInjInfo {
    EventTime time;
    int injLen;  // days
    int injType; // a key of cInjuries
};
struct cDomination { // a spell of possession
    Side homeAway;
    float time; // in seconds, double in the opponent's half
    float began;
};

struct cPlayerStats {
    int assists = 0;
    int passes = 0;
    int successfulPasses = 0;
    int shots = 0;
    int shotsOnTarget = 0;
    int yellowCards = 0;
    int redCards = 0;
    float fitness = 100;
    float performance = -1; // 3 to 10; -1 not rated yet
    int goalsScored = 0;
    int ownGoals = 0;
    int tackles = 0;
    int intercepts = 0;
    int fouls = 0;
    int offsides = 0;
    int saves = 0;
};

struct cTeamStats {
    static constexpr int Numbers = 19; // squad numbers from 1

    int score = 0;
    float poss = 1; // share of possession; both sides' add up to 2
    float realPoss = 0;
    int pass = 0;
    int cpass = 0; // completed
    int shot = 0;
    int shotot = 0; // on target
    int shotBlocked = 0;
    int corner = 0;
    int yc = 0;
    int rc = 0; // a second yellow card counts as both
    int fouls = 0;
    int offsides = 0;
    int saves = 0;
    int shootout = 0;

    // Who did it first comes first. An own goal stands with the side that got it, under the number of the
    // opponent who scored it.
    std::vector<int> scorerIDs;
    std::array<std::vector<cScorerInfo>, Numbers> scorerInfo;
    std::vector<int> ycIDs;
    std::array<std::vector<EventTime>, Numbers> ycInfo;
    std::vector<int> rcIDs;
    std::array<EventTime, Numbers> rcInfo{};
    std::vector<int> injIDs;
    std::array<std::vector<cInjInfo>, Numbers> injInfo;
    std::vector<cSubStats> sub;
    std::array<cPlayerStats, Numbers> playerStats;
};

enum class TimingEvent { KO = 1, HT, FT, ETKO, ETHT, ETFT };

class cMatchStats {
  public:
    std::array<cTeamStats, 2> teams;
    std::vector<cDomination> domination;       // the spells of the last five minutes, oldest first
    Dictionary<int, TimingEvent> timingEvents; // by second of the match clock
    bool hasChanges = true;                    // whoever shows them clears it

    explicit cMatchStats(const cMatch& match) : match(match) {}

    // Times are engine times
    void registerTimingEvent(float time, TimingEvent type);
    void registerGoal(Side credited, cPlayerID scorer, goalTypes type, float time, cPlayerID assister,
                      actions prevAction);
    void registerCard(Side side, int playerNum, bool red, float time);
    void registerInjury(Side side, int playerNum, int injType, int injLen, float time);
    void registerSub(Side side, int playerOn, int playerOff, float time);
    // "corner", "shot", "shotot", "shotBlocked", "pass", "cpass", "inter", "wtackle", "tackle", "foul",
    // "offside", "save"
    void registerEvent(Side side, int playerNum, std::string_view type);

    void updatePossession(Side side, float timeOnBall, float time);
    void updateFitness(Side side, int playerNum, float fitness);
    void updatePerf(Side side, int playerNum, float rating);
    void updateShootout(std::array<Side, 2> order, std::array<int, 2> score);

  private:
    const cMatch& match;

    EventTime timeOf(float time) const;
};
