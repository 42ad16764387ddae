// How a player does in this match: his rating from 3 to 10, and how sure of himself he is. Both are
// histories, so that a future that is played again can be cut off.
#pragma once

#include "engine/timeline/cMatchList.h"

#include <array>

class cPlayer;

enum class formAddonTypes { GOAL = 1, YELLOW_CARD, OWN_GOAL, RED_CARD, LOSING };

// The lines of a team, as flags
enum formPlayerTypes { keeper = 1, defender = 2, midfield = 4, forward = 8 };

// What an event counts: when it fails, and when it succeeds
using EventWeight = std::array<float, 2>;
struct FormEvent {
    EventWeight form;       // tries on a failure, weight of a success
    EventWeight confidence; // what his level gains or loses
};
namespace formEvents {
constexpr FormEvent keeperCatchBall{{0.5f, 0.8f}, {-0.1f, 0.1f}};
constexpr FormEvent keeperDeflectBall{{0.5f, 0.8f}, {-0.1f, 0.1f}};
constexpr FormEvent defenderTackle{{0.5f, 0.6f}, {-0.1f, 0.1f}};
constexpr FormEvent dodgedTackle{{0.1f, 0.6f}, {-0.1f, 0.1f}};
constexpr FormEvent pass{{0.15f, 0.2f}, {-0.2f, 0.05f}};
constexpr FormEvent spaceBall{{0.15f, 0.35f}, {-0.2f, 0.2f}};
constexpr FormEvent longBall{{0.15f, 0.35f}, {-0.2f, 0.2f}};
// Shots: one weight each, as the caller knows how it went
constexpr FormEvent shotOnTarget{{0.15f, 0.15f}, {0.2f, 0.2f}};
constexpr FormEvent shotNotOnTarget{{0.5f, 0.5f}, {0.1f, 0.1f}};
constexpr FormEvent shotEasyMiss{{2, 2}, {-0.5f, -0.5f}};
} // namespace formEvents

struct cFormSection : cMatchSection {
    float success = 1.5f;
    float tries = 2.5f;
    float addons = 0;
};

class cForm {
  public:
    explicit cForm(cPlayer& player);

    float get(float time) const; // 3 to 10
    float mark() const;          // now, on the scale of matches that the career draws
    void adjust(float successAdj, float triesAdj, float addonsAdj);
    void updateAddons(formAddonTypes type);

    // They count only for players of these lines, a sum of formPlayerTypes; confidence follows
    void AddWinOrLoss(int types, bool succeeded, const FormEvent& event);
    void AddWin(int types, const FormEvent& event);
    void AddLoss(int types, const FormEvent& event);

    void chopEnd(float time) { formList.chopEnd(time); }

  private:
    cPlayer& player;
    cMatchList<cFormSection> formList;

    // Less what a usual match has too many successes; sway is the share of goals and cards that counts
    float rate(float time, float surplus, float sway) const;
};

struct cConfidenceSection : cMatchSection {
    float level = 0; // how far he is from his usual self
    int sign = 1;
};

class cConfidence {
  public:
    static constexpr float baseLevel = 0.7f;
    static constexpr float halfLife = 60; // seconds in which a deviation fades

    explicit cConfidence(cPlayer& player);

    float get(float time) const;
    float set(float deltaLevel);
    void chopEnd(float time) { matchList.chopEnd(time); }

  private:
    cPlayer& player;
    cMatchList<cConfidenceSection> matchList;
};
