// What a manager can learn: traits that he buys with manager points, level by level. They help him in every
// career.
#pragma once

#include "profile/UserManagerProfileController.h"

#include <functional>
#include <string>
#include <vector>

namespace ManagerTraits {

struct Offer {
    std::string Name; // text key
    ManagerType Type = ManagerType::Unselected;
    ManagerTraitArea Area = {};
    int Levels = 0;     // that he has
    int LevelCount = 0; // that there are
    int Cost = 0;       // of the next level, in manager points; 0 when he has all
    std::string Effect; // "+3%"; empty while he doesn't have it
    std::string NextEffect;

    bool IsComplete() const { return Levels == LevelCount; }
};
std::vector<Offer> All(); // in the order of the table

enum class Answer { Bought, TooFewPoints, NotForSale };
Answer Buy(ManagerTraitArea area); // the next level; saves the profile

// Back to the free traits of his type, with every point that he has ever obtained.
constexpr int ResetPrice = 100; // credits
bool HasLearned();              // more than these
void ResetManagerPoints(std::function<void()> whenDone);

std::string GetManagerTypeName(); // empty while he has none
} // namespace ManagerTraits
