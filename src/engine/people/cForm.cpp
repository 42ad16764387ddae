#include "engine/people/cForm.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float NEUTRAL = 6;
constexpr float SUCCESS_SHARE = 0.8f; // of its weight that a success counts

template <class Section>
Section startingAt(const EngineClock& clock, Section section) {
    section.t = clock.simTime;
    return section;
}

} // namespace

cForm::cForm(cPlayer& player)
    : player(player), formList(player.world, startingAt(player.world, cFormSection{})) {}

// It takes 50 minutes until a rating says all about a man's match.
float cForm::rate(float time, float surplus, float sway) const {
    constexpr float minutesToJudge = 50, lowest = 3, highest = 10;
    const cFormSection& now = formList.getSection(0);
    float rating = NEUTRAL;
    if (now.tries > 0) {
        const float played = (player.world.simTime + time - player.startTime) / 60;
        const float share = std::clamp(played / minutesToJudge, 0.0f, 1.0f);
        const float own = 1 - cFormSection().tries / now.tries; // who has had nothing to do has no surplus
        rating += (10 * now.success / now.tries - own * surplus - NEUTRAL) * share;
    }
    return std::clamp(rating + sway * now.addons, lowest, highest);
}

float cForm::get(float time) const {
    return rate(time, 0, 1);
}

// Nine of ten passes arrive, so that everybody seems to shine, midfielders most, and so does a keeper who has
// little to do. Drawn marks follow the score less, and a keeper's hardly at all.
float cForm::mark() const {
    const float surplus = player.type == midfield ? 1.4f : player.type == keeper ? 1.5f : 0.8f;
    const float sway = player.type == keeper ? 0.3f : 0.65f;
    return rate(0, surplus, sway);
}

void cForm::adjust(float successAdj, float triesAdj, float addonsAdj) {
    cFormSection next = formList.getSection(0);
    next.success += successAdj;
    next.tries += triesAdj;
    next.addons += addonsAdj;
    formList.chopEnd(0);
    formList.add(startingAt(player.world, next));
}

void cForm::updateAddons(formAddonTypes type) {
    float addon = 0;
    switch (type) {
    case formAddonTypes::GOAL:
        addon = 1;
        break;
    case formAddonTypes::OWN_GOAL:
        addon = -1;
        break;
    case formAddonTypes::YELLOW_CARD:
        addon = player.match.rand.Float() > 0.8f ? -1.0f : 0;
        break;
    case formAddonTypes::RED_CARD:
    case formAddonTypes::LOSING:
        addon = player.match.rand.Float() > 0.9f ? -2.0f : 0;
        break;
    }
    adjust(0, 0, addon);
}

void cForm::AddWinOrLoss(int types, bool succeeded, const FormEvent& event) {
    if (!(types & player.type)) return;
    const float weight = event.form[succeeded];
    succeeded ? adjust(SUCCESS_SHARE * weight, SUCCESS_SHARE * weight, 0) : adjust(0, weight, 0);
    player.confidence.set(event.confidence[succeeded]);
}

void cForm::AddWin(int types, const FormEvent& event) {
    if (!(types & player.type)) return;
    adjust(event.form[1], event.form[1], 0);
    player.confidence.set(event.confidence[1]);
}

void cForm::AddLoss(int types, const FormEvent& event) {
    if (!(types & player.type)) return;
    adjust(0, event.form[0], 0);
    player.confidence.set(event.confidence[0]);
}

cConfidence::cConfidence(cPlayer& player)
    : player(player), matchList(player.world, startingAt(player.world, cConfidenceSection{})) {}

// Leaders keep a good mood longer, and lose a bad one sooner.
float cConfidence::get(float time) const {
    constexpr float leaders = 5;
    const cConfidenceSection& now = matchList.getSection(time);
    const float bonus = leaders * player.attributes.leadership;
    const float fades = halfLife + (baseLevel < now.level ? bonus : -bonus);
    const float age = player.world.simTime + time - now.t;
    return baseLevel + static_cast<float>(now.sign) * now.level * std::exp(-age / fades);
}

float cConfidence::set(float deltaLevel) {
    const float deviation = std::clamp(get(0) - baseLevel + deltaLevel, -0.5f, 1.5f);
    matchList.chopEnd(0);
    cConfidenceSection next;
    next.level = std::abs(deviation);
    next.sign = deviation < 0 ? -1 : 1;
    matchList.add(startingAt(player.world, next));
    return next.level + baseLevel;
}
