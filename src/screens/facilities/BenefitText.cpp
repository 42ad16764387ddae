#include "screens/facilities/BenefitText.h"

#include "club/Facilities.h"
#include "core/Dictionary.h"
#include "core/FacilitiesConfig.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "development/TrainingManager.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "world/Economy.h"

using namespace FacilitiesConfig;
using namespace FacilitiesConstants;
using Translation::GetText;

namespace {

struct Count {
    int (*value)(int level);
    const char* text = ""; // what is counted; empty for a bare number
};

const Dictionary<int, Count>& Counts() {
    static const Dictionary<int, Count> counts = {
        {TRAINING_DRILLS,
         {[](int level) {
              const bool extra = Game::instance->g_trainingManager->HasTraitSlot();
              return Facilities::GetUpgradeIncrease(TRAINING_DRILLS, level) + (extra ? 1 : 0);
          },
          "number-per-week"}},
        {TRAINING_CAPACITY, {Facilities::GetTrainingCapacity}},
        {YOUTH_INTAKE_SIZE, {YouthAcademy::GetIntakeSize}},
        {YOUTH_INTAKE_FREQ, {YouthAcademy::GetYouthIntakeWeeks, "number-of-weeks"}},
        {YOUTH_PER_INTAKE, {YouthAcademy::GetPerIntakeAmount}},
        {YOUTH_CAPACITY, {YouthAcademy::GetCapacity}},
        {SCOUTING_NO_OF_SCOUTS, {Scouting::GetNoOfScouts}},
        {SCOUTING_REPORT_RETURN_TIME, {Scouting::GetScoutReportReturnTime, "number-of-days"}},
        {SCOUTING_NATIONS, {Scouting::GetNationsSelectable}},
        {SCOUTING_POSITION, {Scouting::GetPositionsSelectable}},
        {SCOUTING_RESULTS, {Scouting::GetResultsAmount}},
    };
    return counts;
}

std::string Amount(const Count& count, int amount) {
    return *count.text ? Translation::Counted(count.text, amount) : std::to_string(amount);
}

const char* SignOf(double amount) {
    return amount < 0 ? "-" : "+";
}

// The sign stands at the number: some languages say "weekly" before it.
std::string Change(const Count& count, int more) {
    const std::string number = std::to_string(std::abs(more));
    std::string text = Amount(count, std::abs(more));
    const std::size_t place = text.find(number);
    if (place == std::string::npos) return Translation::WithSign(SignOf(more), text);
    return text.replace(place, number.size(), Translation::WithSign(SignOf(more), number));
}

std::string Percent(float amount) {
    return Translation::WithSign(SignOf(amount), Translation::Percent(std::abs(amount)));
}

std::string Income(double amount) {
    return GetText("amount-per-season",
                   {{"Amount", Translation::WithSign("+", Helpers::GetValueTextPrecise(amount))}});
}

} // namespace

std::string GetCountText(Upgrade upgrade, int level) {
    const Count& count = Counts().at(upgrade);
    return Amount(count, count.value(level));
}

std::string GetIncreaseText(Upgrade upgrade, int level) {
    if (const Count* count = Counts().find(upgrade))
        return Change(*count, count->value(level) - count->value(level - 1));
    switch (upgrade) {
    case TRAINING_GOALKEEPING:
    case TRAINING_DEFENDING:
    case TRAINING_ATTACKING:
    case TRAINING_TECHNICAL:
    case TRAINING_TACTICAL:
    case TRAINING_PHYSICAL:
        return Percent(TRAINING_DRILL_EFFECT);
    case TRAINING_INJURY_PRONE:
        return Percent(-CLUB_INJURY_PREVENTION_EFFECT);
    case CLUB_TICKET_PRICE:
        return Income(Economy::CalcNextLevelTicketIncome());
    case CLUB_TV_REVENUE:
        return Income(Economy::CalcNextLevelTVIncome());
    case CLUB_MERCHANDISE:
        return Income(Economy::GetNextLevelMerchIncome());
    case CLUB_HOSPITALITY:
        return Income(Economy::GetNextLevelHospitalityIncome());
    case CLUB_INJURY_PREVENTION:
        return Percent(CLUB_INJURY_PREVENTION_EFFECT);
    case CLUB_INJURY_RECOVERY:
        return Percent(CLUB_INJURY_RECOVERY_EFFECT);
    default:
        return "+1"; // star
    }
}
