#include "engine/people/cForm.h"

#include "engine/NotBuilt.h"
#include "engine/people/MatchWorld.h"
#include "engine/people/cPlayer.h"

cForm::cForm(cPlayer& player) : player(player), formList(player.world, {}) {}

cConfidence::cConfidence(cPlayer& player) : player(player), matchList(player.world, {}) {}

auto cForm::get(float time) const -> float {
    notBuilt();
}

auto cForm::adjust(float successAdj, float triesAdj, float addonsAdj) -> void {
    notBuilt();
}

auto cForm::updateAddons(formAddonTypes type) -> void {
    notBuilt();
}

auto cForm::AddWinOrLoss(int types, bool succeeded, const FormEvent& event) -> void {
    notBuilt();
}

auto cForm::AddWin(int types, const FormEvent& event) -> void {
    notBuilt();
}

auto cForm::AddLoss(int types, const FormEvent& event) -> void {
    notBuilt();
}

auto cConfidence::get(float time) const -> float {
    notBuilt();
}

auto cConfidence::set(float deltaLevel) -> float {
    notBuilt();
}
