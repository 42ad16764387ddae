#include "players/ability/Attributes.h"

#include "core/Calendar.h"
#include "core/PlayerConstants.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

using namespace Constants;

namespace {

// The attributes that a kind of player has; the weights below follow these lists.
constexpr std::array keeperList = {CONST_ATTRIBUTE_KEEPER_COMMANDOFAREA,
                                   CONST_ATTRIBUTE_KEEPER_HANDLING,
                                   CONST_ATTRIBUTE_KEEPER_ONEONONES,
                                   CONST_ATTRIBUTE_KEEPER_SHOTSTOPPING,
                                   CONST_ATTRIBUTE_KEEPER_POSITIONING,
                                   CONST_ATTRIBUTE_KEEPER_SAVINGPENALTIES,
                                   CONST_ATTRIBUTE_COMPOSURE,
                                   CONST_ATTRIBUTE_PACE,
                                   CONST_ATTRIBUTE_STRENGTH,
                                   CONST_ATTRIBUTE_AERIALABILITY,
                                   CONST_ATTRIBUTE_AGGRESSION,
                                   CONST_ATTRIBUTE_CONCENTRATION,
                                   CONST_ATTRIBUTE_LEADERSHIP,
                                   CONST_ATTRIBUTE_KEEPER_DISTRIBUTION};
constexpr std::array outfieldList = {
    CONST_ATTRIBUTE_MARKING,       CONST_ATTRIBUTE_TACKLING,    CONST_ATTRIBUTE_POSITIONING,
    CONST_ATTRIBUTE_MOVEMENT,      CONST_ATTRIBUTE_FINISHING,   CONST_ATTRIBUTE_DRIBBLING,
    CONST_ATTRIBUTE_LONGSHOTS,     CONST_ATTRIBUTE_CROSSING,    CONST_ATTRIBUTE_COMPOSURE,
    CONST_ATTRIBUTE_CONTROL,       CONST_ATTRIBUTE_LONGPASSING, CONST_ATTRIBUTE_PASSING,
    CONST_ATTRIBUTE_PACE,          CONST_ATTRIBUTE_STRENGTH,    CONST_ATTRIBUTE_AERIALABILITY,
    CONST_ATTRIBUTE_STAMINA,       CONST_ATTRIBUTE_WORKRATE,    CONST_ATTRIBUTE_AGGRESSION,
    CONST_ATTRIBUTE_CONCENTRATION, CONST_ATTRIBUTE_FLAIR,       CONST_ATTRIBUTE_LEADERSHIP,
    CONST_ATTRIBUTE_CREATIVITY,    CONST_ATTRIBUTE_PENALTIES,   CONST_ATTRIBUTE_FREEKICKS,
    CONST_ATTRIBUTE_CORNERS};

constexpr std::array keeperWeights = {1.0, 1.0, 1.0, 1.0, 1.0, 1.0, 0.9, 0.7, 0.8, 1.0, 0.8, 1.0, 0.5, 1.0};

// What each playing style is good at.
const Dictionary<int, std::array<double, outfieldList.size()>> outfieldWeights = {
    {CONST_POSITION_DESC_STOPPER, {1,   1, 1,   0.5, 0.5, 0.5, 0.6, 0.6, 0.95, 0.95, 0.8, 0.8, 0.7,
                                   0.9, 1, 0.8, 0.8, 1,   1,   0.5, 0.5, 0.5,  0.6,  0.6, 0.5}},
    {CONST_POSITION_DESC_GENERAL_DEF, {1,   1, 1,   0.6, 0.5, 0.5, 0.6, 0.6, 0.95, 0.95, 0.8, 0.9, 0.7,
                                       0.8, 1, 0.8, 0.8, 0.9, 1,   0.5, 0.5, 0.6,  0.6,  0.6, 0.5}},
    {CONST_POSITION_DESC_BALL_PLAYING_DEF, {1,   1,   1,   0.8, 0.6, 0.8, 0.8, 0.7, 1,   1,   0.9, 1,  0.7,
                                            0.8, 0.9, 0.8, 0.8, 0.9, 1,   0.6, 0.5, 0.8, 0.7, 0.7, 0.6}},
    {CONST_POSITION_DESC_FULLBACK, {1,   1,   1,   0.8, 0.6, 0.7, 0.7, 0.9, 0.95, 0.95, 0.8, 0.9, 0.8,
                                    0.7, 0.6, 0.9, 1,   0.8, 1,   0.5, 0.5, 0.6,  0.7,  0.7, 0.6}},
    {CONST_POSITION_DESC_WINGBACK, {0.9, 0.9, 0.9, 0.9, 0.7, 0.9, 0.8, 1,   0.95, 0.95, 0.9, 0.9, 0.9,
                                    0.7, 0.6, 1,   1,   0.8, 0.9, 0.6, 0.6, 0.8,  0.8,  0.8, 0.6}},
    {CONST_POSITION_DESC_BALL_WINNING_MID, {1,   1,   1, 0.8, 0.7, 0.7, 0.7, 0.7, 0.95, 0.95, 0.8, 0.9, 0.8,
                                            0.8, 0.6, 1, 1,   1,   1,   0.5, 0.5, 0.7,  0.7,  0.8, 0.6}},
    {CONST_POSITION_DESC_DEEP_PLAYMAKER, {0.7, 0.9, 0.9, 0.9, 0.8, 0.8, 0.9, 0.9, 1, 1,   1,   1,  0.7,
                                          0.7, 0.7, 0.8, 0.8, 0.8, 0.9, 0.8, 0.5, 1, 0.8, 0.9, 0.7}},
    {CONST_POSITION_DESC_BOX_TO_BOX_MID, {0.8, 0.9, 0.9, 1, 0.9, 0.9, 1,   0.9, 0.95, 0.95, 0.9, 1,  0.8,
                                          0.8, 0.8, 1,   1, 0.9, 0.8, 0.8, 0.5, 0.9,  0.8,  0.9, 0.8}},
    {CONST_POSITION_DESC_GENERAL_MID, {0.8, 0.9, 0.9, 0.9, 0.9, 0.8, 0.9, 0.8, 0.95, 0.95, 0.9, 1,  0.8,
                                       0.7, 0.8, 1,   1,   0.8, 0.8, 0.8, 0.5, 0.8,  0.8,  0.9, 0.8}},
    {CONST_POSITION_DESC_PLAY_MAKER, {0.8, 0.8, 1,   1,   0.9, 0.9, 1,   0.9, 1, 1,   1,   1,  0.7,
                                      0.7, 0.7, 0.9, 0.9, 0.7, 0.8, 0.8, 0.5, 1, 0.8, 0.9, 0.8}},
    {CONST_POSITION_DESC_WIDE_MID, {0.8, 0.9, 0.8, 0.9, 0.8, 0.9, 0.9, 1,   0.95, 0.95, 0.9, 0.9, 0.8,
                                    0.7, 0.6, 1,   1,   0.8, 0.7, 0.8, 0.5, 0.9,  0.8,  0.9, 0.8}},
    {CONST_POSITION_DESC_WINGER, {0.6, 0.6, 0.6, 1,   0.9, 1,   0.9, 1,   0.95, 0.95, 0.9, 0.9, 0.9,
                                  0.7, 0.6, 0.9, 0.9, 0.6, 0.6, 1,   0.5, 1,    0.8,  0.9, 0.8}},
    {CONST_POSITION_DESC_ADV_PLAYMAKER, {0.6, 0.6, 0.9, 1,   0.9, 1,   1, 0.9, 1, 1,   1, 1,  0.7,
                                         0.7, 0.7, 0.8, 0.8, 0.6, 0.7, 1, 0.5, 1, 0.8, 1, 0.8}},
    {CONST_POSITION_DESC_TARGET_MAN, {0.4, 0.4, 0.4, 0.9, 1,   0.8, 0.9, 0.7, 0.95, 0.95, 0.6, 0.8, 0.7,
                                      0.9, 1,   0.9, 1,   0.9, 0.8, 0.8, 0.5, 0.7,  0.9,  0.8, 0.8}},
    {CONST_POSITION_DESC_FINISHER, {0.3, 0.3, 0.3, 1,   1,   0.8, 0.9, 0.7, 1,   1, 0.6, 0.8, 0.8,
                                    0.7, 0.9, 0.8, 0.8, 0.8, 0.8, 0.8, 0.5, 0.7, 1, 0.8, 0.9}},
    {CONST_POSITION_DESC_WIDE_FWD, {0.3, 0.3, 0.3, 1,   1,   1,   0.9, 0.9, 0.95, 0.95, 0.7, 0.9, 0.9,
                                    0.7, 0.7, 0.9, 0.9, 0.6, 0.6, 1,   0.5, 0.9,  1,    1,   0.8}},
    {CONST_POSITION_DESC_DEEP_FWD, {0.3, 0.3, 0.3, 1,   1,   1,   1, 0.9, 0.95, 0.95, 0.8, 1,  0.7,
                                    0.8, 0.8, 0.8, 0.9, 0.8, 0.8, 1, 0.5, 1,    0.9,  0.9, 0.9}},
    {CONST_POSITION_DESC_GENERAL_FWD, {0.3, 0.3, 0.3, 1, 1,   0.9, 0.9, 0.9, 0.95, 0.95, 0.8, 0.9, 0.8,
                                       0.8, 0.9, 0.8, 1, 0.8, 0.7, 0.8, 0.5, 0.8,  0.9,  0.9, 0.8}}};

// A player as the generation sees him.
struct Subject {
    bool keeper = false;
    int style = 0;
    double rating = 0;
    int potential = 0;
    int age = 0;
    std::array<int, 30> votes{}; // his best attribute has 1; 0 for none
};

bool IsTechnical(int attribute, bool keeper) {
    if (attribute >= CONST_ATTRIBUTE_MARKING && attribute <= CONST_ATTRIBUTE_PENALTIES) {
        return !keeper || attribute <= CONST_ATTRIBUTE_KEEPER_SAVINGPENALTIES;
    }
    return false;
}

int NumberOfVotes(int potential, int style) {
    static constexpr int above90[] = {8, 8, 9, 9, 10, 11, 12, 13};
    int votes = 14;
    if (potential < 70) {
        votes = 1;
    } else if (potential < 75) {
        votes = 2;
    } else if (potential < 77) {
        votes = 3;
    } else if (potential < 79) {
        votes = 4;
    } else if (potential < 85) {
        votes = 5;
    } else if (potential < 88) {
        votes = 6;
    } else if (potential < 90) {
        votes = 7;
    } else if (potential < 98) {
        votes = above90[potential - 90];
    }
    if (style == CONST_POSITION_DESC_KEEPER) return static_cast<int>(std::ceil(votes * 0.5));
    return style > 19 ? votes : static_cast<int>(std::ceil(votes * 0.66));
}

// The places that the world's voters gave his attributes, as far as his potential lets them count.
std::array<int, 30> ReadVotes(const std::string& rank, int count) {
    std::vector<std::pair<int, int>> scores; // score, attribute
    const char* at = rank.data();
    const char* end = at + rank.size();
    for (int attribute = 0; at < end && attribute < 30; ++attribute) {
        int place = 0;
        at = std::from_chars(at, end, place).ptr + 1;
        scores.emplace_back(place >= 1 ? 30 - place : 0, attribute);
    }
    std::ranges::stable_sort(scores, std::greater(), &std::pair<int, int>::first);
    std::array<int, 30> votes{};
    for (int i = 0; i < std::min<int>(count, scores.size()); ++i) {
        if (scores[i].first > 0) votes[scores[i].second] = i + 1;
    }
    return votes;
}

double Excess(double value) {
    return std::max(value, 0.0);
}

double ValueOf(int attribute, double weight, const Subject& subject, int topVotes) {
    const double rating = std::max(subject.rating - 59, 1.0); // both on a scale of 40
    const double potential = std::max(subject.potential - 59, 1);
    const int age = subject.age;
    const int vote = subject.votes[attribute];
    const bool favourite = vote > 0 && vote <= topVotes;

    const double base = weight - (IsTechnical(attribute, subject.keeper) ? 0.2 : 0.1);
    const double ceiling = rating >= 39 ? 19 : rating >= 37 ? 18 : 17;
    const double mental = vote == 0 ? base : std::max(favourite ? 1.0 : 0.9, base);
    const double learned = vote == 0 ? base : std::max(base, favourite ? 0.9 : 0.8);
    const double physical = ceiling + (vote > 0 ? 2 : 0);
    const double bonus = vote == 0 ? 1 : favourite ? 3 : 2;
    // What weaker players lack
    const auto lack = [&](double most) {
        if (rating <= 5) return most;
        return rating > 36 ? 0.0 : most - (rating - 5) / 31 * most;
    };

    switch (attribute) {
    case CONST_ATTRIBUTE_AGGRESSION:
        return ceiling * mental - (subject.keeper ? lack(4) : Excess((age - 34) * 0.5));
    case CONST_ATTRIBUTE_CONCENTRATION:
        return ceiling * mental - lack(subject.keeper ? 7 : 4);
    case CONST_ATTRIBUTE_PACE:
        return physical * mental - lack(4) - Excess((18 - age) * 0.3) - Excess((age - 29) * 0.3);
    case CONST_ATTRIBUTE_STRENGTH:
        return physical * mental - lack(4) - Excess((22 - age) * 0.3) - Excess((age - 34) * 0.3);
    case CONST_ATTRIBUTE_AERIALABILITY:
        return physical * mental - lack(8);
    case CONST_ATTRIBUTE_LEADERSHIP:
        if (vote > 0) return ceiling * mental;
        return (age >= 30 ? (age - 29) * 0.75 : 0) + rating / 40 * 20 * 0.55 + potential / 40 * 20 * 0.35;
    case CONST_ATTRIBUTE_FLAIR:
    case CONST_ATTRIBUTE_FREEKICKS:
    case CONST_ATTRIBUTE_PENALTIES:
        return ceiling * mental - lack(10);
    case CONST_ATTRIBUTE_KEEPER_DISTRIBUTION:
        if (subject.keeper) return ceiling * mental - lack(10);
        break;
    case CONST_ATTRIBUTE_CREATIVITY:
        if (!subject.keeper) return ceiling * mental - lack(10);
        break;
    case CONST_ATTRIBUTE_STAMINA:
        return physical * mental - lack(4) - Excess((18 - age) * 0.3) - Excess((age - 32) * 0.3);
    case CONST_ATTRIBUTE_WORKRATE:
        return physical * mental - lack(4) - Excess((age - 30) * 0.3);
    default:
        break;
    }
    return rating / 40 * 20 * learned + bonus;
}

template <class List, class Weights>
void Fill(std::array<double, 30>& attrs, const List& list, const Weights& weights, const Subject& subject) {
    const int topVotes =
        static_cast<int>(roundHalfEven(NumberOfVotes(subject.potential, subject.style) / 3.0));
    for (std::size_t i = 0; i < list.size(); ++i) {
        attrs[list[i]] = std::clamp(ValueOf(list[i], weights[i], subject, topVotes), 1.0, 20.0);
    }
}

// The style by which the attributes are made; another rule than the one for the ages of a career.
int StyleFromPosition(int mask) {
    const auto has = [&](int positions) { return (mask & positions) != 0; };
    if (has(PLAYER_POS_GK)) return CONST_POSITION_DESC_KEEPER;
    if (has(PLAYER_POS_DC)) {
        return has(PLAYER_POS_DL | PLAYER_POS_DR | PLAYER_POS_DML | PLAYER_POS_DMR)
                   ? CONST_POSITION_DESC_GENERAL_DEF
                   : CONST_POSITION_DESC_STOPPER;
    }
    if (has(PLAYER_POS_D)) {
        return has(PLAYER_POS_DML | PLAYER_POS_DMR) ? CONST_POSITION_DESC_WINGBACK
                                                    : CONST_POSITION_DESC_FULLBACK;
    }
    if (has(PLAYER_POS_DM)) {
        return has(PLAYER_POS_DMC) ? CONST_POSITION_DESC_BALL_WINNING_MID : CONST_POSITION_DESC_WINGBACK;
    }
    if (has(PLAYER_POS_AM)) {
        if (!has(PLAYER_POS_AMC)) return CONST_POSITION_DESC_WINGER;
        return has(PLAYER_POS_F) ? CONST_POSITION_DESC_DEEP_FWD : CONST_POSITION_DESC_ADV_PLAYMAKER;
    }
    if (has(PLAYER_POS_M))
        return has(PLAYER_POS_MC) ? CONST_POSITION_DESC_GENERAL_MID : CONST_POSITION_DESC_WIDE_MID;
    if (has(PLAYER_POS_FL) && has(PLAYER_POS_FC)) return CONST_POSITION_DESC_GENERAL_FWD;
    if (has(PLAYER_POS_FL | PLAYER_POS_FR)) return CONST_POSITION_DESC_WIDE_FWD;
    return has(PLAYER_POS_FC) ? CONST_POSITION_DESC_TARGET_MAN : 0;
}

// Some are ahead of their age: the same ones in every career. The generator is his own: the career's would
// keep a trace of a seed of 0, and what is to come would depend on who looked.
int DrawAge(const PlayerData& player, DateTime date) {
    const Game& game = *Game::instance;
    const int age = player.Age(date);
    RNG random((game.Seed + player.PlayerId + age) % 32768);
    const int first = random.GetRand() % 365;
    const int second = random.GetRand() % 365;
    const double born = static_cast<double>(Helpers::GetEpochSecondsLong(player.DateOfBirth));
    const double birthday = born + (first + second) / 2 * 86400.0 + age * 31557600.0;
    return static_cast<double>(Helpers::GetEpochSecondsLong(game.CurrentDate)) > birthday ? age + 1 : age;
}

Subject Describe(const PlayerData& player, const AttrOpts& options) {
    Subject subject;
    subject.keeper = player.IsGoalKeeper();
    const bool plays = (player.Position & PLAYER_POS_GK) != 0;
    const bool fits = plays ? player.Description == CONST_POSITION_DESC_KEEPER
                            : outfieldWeights.contains(player.Description);
    subject.style = fits ? player.Description : StyleFromPosition(player.GetPosition(true));
    subject.potential = player.Potential;
    subject.rating =
        options.matchdayrating ? player.GetRatingQuick() : player.GetRatingPrecise(options.date, false);
    subject.age = options.randonage ? DrawAge(player, options.date) : player.Age(options.date);
    if (options.usevotes && player.AttributesRankVotes > 0 && !player.AttributesRank.empty()) {
        subject.votes = ReadVotes(player.AttributesRank, NumberOfVotes(subject.potential, subject.style));
    }
    return subject;
}

struct Group {
    std::vector<int> members;
    bool alwaysKnown = false; // attack and defence, when the options say so
};

std::vector<Group> GroupsOf(const Subject& subject) {
    if (subject.style == CONST_POSITION_DESC_KEEPER) {
        return {{},
                {{10, 12, 13, 14, 15, 16, 2, 6}, true},
                {{11, 19, 20, 21, 22, 23, 24, 25, 26, 27}, true},
                {{12, 14, 15, 2, 16}},
                {{11}},
                {{13}},
                {{6}}};
    }
    const bool defender = subject.style <= 19;
    const bool striker = subject.style >= CONST_POSITION_DESC_TARGET_MAN;
    return {{},
            {defender ? std::vector{10, 11, 12, 0, 2, 6} : std::vector{10, 11, 12, 0, 2}, true},
            {striker ? std::vector{14, 15, 16, 17, 19, 1, 7, 6, 4, 5}
                     : std::vector{14, 15, 16, 17, 18, 19, 20, 21, 13, 1, 7, 4},
             true},
            {{11, 12, 10}},
            {{15, 17}},
            {{21, 1, 20}},
            {{16, 7}},
            {{5}},
            {{4}}};
}

double OverallOf(const Subject& subject) {
    const auto rate = subject.style == CONST_POSITION_DESC_KEEPER ? Attributes::GetGKOverallRating
                                                                  : Attributes::GetOutfieldOverallRating;
    return rate(subject.rating, subject.age, subject.potential);
}

void FillGroups(PlayerAttributes& result, const Subject& subject, const std::array<double, 30>& values,
                const std::array<bool, 30>& hidden, bool showAttackAndDefence, bool fog) {
    const std::vector<Group> groups = GroupsOf(subject);
    const bool known = subject.rating >= 88 || (subject.potential >= 90 && subject.age >= 28);
    const bool isHidden = !known && fog && !showAttackAndDefence;
    result.groupedAttrs[0] = isHidden ? -1 : static_cast<float>(std::trunc(OverallOf(subject)));
    for (std::size_t i = 1; i < groups.size(); ++i) {
        const auto& [members, alwaysKnown] = groups[i];
        const bool shown = (alwaysKnown && showAttackAndDefence)
                           || std::ranges::none_of(members, [&](int id) { return hidden[id]; });
        double sum = 0;
        for (int id : members) sum += values[id];
        result.groupedAttrs[i] = shown ? static_cast<float>(roundHalfEven(sum / members.size())) : -1;
    }
}

double Overall(double rating, int adjustment) {
    return std::min(Attributes::MapRating(rating) - 2 + adjustment, 99.0);
}

int BonusFrom(int potential, int best) { // the best potentials gain 4, then 3, 2 and 1
    if (potential >= best) return 4;
    if (potential >= 94) return 3;
    if (potential >= 92) return 2;
    return potential >= 90 ? 1 : 0;
}

} // namespace

double Attributes::MapRating(double rating) {
    if (rating >= 99) return rating;
    if (rating <= 75) return rating - 23;
    return rating - std::trunc(rating) + (2 * std::trunc(rating) - 98);
}

double Attributes::BareRating(double shown) {
    return shown <= 52 ? shown + 23 : (shown + 98) / 2;
}

double Attributes::GetGKOverallRating(double rating, int age, int potential) {
    const int years = age >= 38 ? -4 : age == 37 ? -3 : age >= 35 ? -2 : age >= 33 ? -1 : 0;
    return Overall(rating, years + BonusFrom(potential, 95));
}

double Attributes::GetOutfieldOverallRating(double rating, int age, int potential) {
    const int years = age >= 36 ? -4 : age == 35 ? -3 : age >= 33 ? -2 : age >= 31 ? -1 : 0;
    return Overall(rating, years + BonusFrom(potential, 96));
}

float Attributes::GetOverallRating(int playerID, DateTime date) {
    return static_cast<float>(std::trunc(GetOverallRatingPrecise(Player::Get(playerID), {.date = date})));
}

double Attributes::GetOverallRatingPrecise(const PlayerData& player, AttrOpts options) {
    options.usevotes = false;
    return OverallOf(Describe(player, options));
}

int Attributes::GetShownRating(const PlayerData& player, double rating) {
    Subject subject = Describe(player, {.usevotes = false});
    subject.rating = rating;
    return static_cast<int>(OverallOf(subject));
}

float Attributes::GetAttributeIncrease(int playerID, int attributeID, float gain) {
    const PlayerData& player = Player::Get(playerID);
    const auto weigh = [&](const auto& list, const auto& weights) {
        const auto place = std::ranges::find(list, attributeID) - list.begin();
        return place < std::ssize(list) ? gain * static_cast<float>(weights[place]) : gain;
    };
    return player.IsGoalKeeper() ? weigh(keeperList, keeperWeights)
                                 : weigh(outfieldList, outfieldWeights.at(player.GetDescription()));
}

PlayerAttributes Attributes::SetAttributesForPlayer(int playerID, const AttrOpts& options) {
    const Game& game = *Game::instance;
    const PlayerData& player = Player::Get(playerID);
    const TrainingPlayer* training = game.g_trainingDrillManager->TrainingPlayer.find(playerID);
    const bool scouted = game.g_scouting->PlayersScouted.contains(playerID);
    const bool fog = options.fogofwar && !training;
    const Subject subject = Describe(player, options);

    PlayerAttributes result;
    result.desc = subject.style;
    result.isKeeper = subject.keeper;
    if (subject.keeper) {
        Fill(result.attrs, keeperList, keeperWeights, subject);
    } else {
        Fill(result.attrs, outfieldList, outfieldWeights.at(subject.style), subject);
    }
    std::array<double, 30> values{};
    for (int id = 0; id < 30; ++id) {
        result.attrsDisplay[id] = static_cast<float>(result.attrs[id]) * 5;
        values[id] = result.attrs[id] * 5;
    }
    std::array<bool, 30> hidden{};
    if (fog) {
        for (int id : GetAttributesAffectedByFogOfWar(playerID, subject.rating, subject.keeper, -1,
                                                      result.attrsDisplay)) {
            result.attrsDisplay[id] = -1;
            hidden[id] = true;
        }
    }
    if (training && options.youthBoosts) {
        constexpr float Best = 100;
        constexpr float Strengthened = 0.2f; // a few points in a season, for a side that has all of it
        for (int id = 0; id < 30; ++id) {
            const float gain =
                training->youthAcademyBoosts[id] + Strengthened * training->attributeAlterations[id];
            result.attrsDisplay[id] = std::min(result.attrsDisplay[id] + gain, Best);
            result.attrs[id] = result.attrsDisplay[id] / 5;
            values[id] = result.attrsDisplay[id];
        }
    }
    FillGroups(result, subject, values, hidden, options.alwaysShowAttDef || scouted || training, fog);
    return result;
}

PlayerAttributes Attributes::GetAttributesForDisplay(int playerID, const AttrOpts& options) {
    AttrOpts own = options;
    const PlayerData& player = Player::Get(playerID);
    const short user = Game::GetCurrentUserClubID();
    if (player.ClubId == user || (player.IsLoanedToClub() && player.LoanParentClubId == user))
        own.fogofwar = false;
    return SetAttributesForPlayer(playerID, own);
}

PlayerAttributes Attributes::GetAttributesForMatchEngine(int playerID, const AttrOpts& options) {
    return SetAttributesForPlayer(playerID, options);
}

float PlayerAttributes::GetGroupedAttribute(GroupedGKAttributes group) const {
    if (!isKeeper)
        throw std::logic_error("Trying to get goalkeeper attribute when player is not a goalkeeper");
    return groupedAttrs[static_cast<int>(group)];
}

float PlayerAttributes::GetGroupedAttribute(GroupedOutfieldAttributes group) const {
    if (isKeeper) throw std::logic_error("Trying to get outfield attribute when player is a goalkeeper");
    return groupedAttrs[static_cast<int>(group)];
}

std::vector<int> Attributes::GetTopAttributes(int playerID) {
    const Subject subject = Describe(Player::Get(playerID), {});
    std::vector<int> top;
    for (int attribute = 0; attribute < std::ssize(subject.votes); ++attribute) {
        if (subject.votes[attribute] > 0) top.push_back(attribute);
    }
    std::ranges::sort(top, {}, [&](int attribute) { return subject.votes[attribute]; });
    return top;
}

std::vector<int> Attributes::GetAttributesAffectedByFogOfWar(int playerID, double rating, bool isKeeper,
                                                             float revealEffect,
                                                             const std::array<float, 30>& display) {
    constexpr double knownToEverybody = 91;
    if (rating > knownToEverybody) return {};
    if (revealEffect < 0) {
        const ScoutedAttributesPlayer* scouted = Game::instance->g_scouting->PlayersScouted.find(playerID);
        revealEffect = scouted ? scouted->attributeEffect : 0;
    }
    const auto precise = static_cast<float>(rating);
    const float share = precise >= 74 ? 1 - (precise - 74) / 18 : 1;
    const auto size = static_cast<int>(isKeeper ? keeperList.size() : outfieldList.size());
    const int count =
        static_cast<int>(roundHalfEven((share - share * revealEffect) * static_cast<float>(size)));

    std::vector<int> ids = CreateRangedList(30);
    std::ranges::stable_sort(ids, std::greater(), [&](int id) { return display[id]; });
    ids.erase(ids.begin(), ids.begin() + (size - count));
    return ids;
}
