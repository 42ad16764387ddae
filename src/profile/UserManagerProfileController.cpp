#include "profile/UserManagerProfileController.h"

// The manager has no profile yet: no trait, no experience.
bool UserManagerProfileController::UserHasTrait(ManagerTraitArea) {
    return false;
}
double UserManagerProfileController::ApplyTrait(ManagerTraitArea, double value) {
    return value;
}
void UserManagerProfileController::AddManagerXPAfterMatch(ManagerPointAwardType) {}
bool UserManagerProfileController::CanLevelUp() {
    return false;
}
