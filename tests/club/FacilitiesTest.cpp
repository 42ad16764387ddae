#include "club/Facilities.h"

#include "club/FacilityManager.h"
#include "club/FacilityTrees.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "support/BegunCareer.h"
#include "world/Accounts.h"
#include "world/Economy.h"

#include <fmt/format.h>

namespace {

using namespace FacilitiesConstants;

class FacilityBenefits : public BegunCareer {
  protected:
    FacilityBenefits() : BegunCareer("ENG") {}

    static void Build(int facility, int level) {
        TheGame().FacilityManager->FacilityLevels[facility] = level;
    }

    template <class Draw>
    static double AverageOf(Draw draw) {
        constexpr int draws = 400;
        double sum = 0;
        for (int i = 0; i < draws; ++i) sum += draw();
        return sum / draws;
    }
};

TEST_F(FacilityBenefits, GiveStarsByTheLevelOfTheirBuilding) {
    Build(FacilityManager::Training, 5);
    Build(FacilityManager::ClubZone, 3);
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_ATTACKING), 3);
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_DEFENDING), 2);
    EXPECT_EQ(Facilities::GetUpgradeLevel(YOUTH_POTENTIAL), 0);
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_CAPACITY), 0);
    EXPECT_FLOAT_EQ(Facilities::GetClubzoneRevenueIncrease(CLUB_TICKET_PRICE), 0.075f);
    EXPECT_FLOAT_EQ(Facilities::GetNextLevelClubzoneRevenueIncrease(CLUB_MERCHANDISE), 0.1f);
}

TEST_F(FacilityBenefits, AreThereWhereTheyWerePromised) {
    const short club = Game::GetCurrentUserClubID();
    struct Benefit {
        const char* name;
        int facility;
        std::function<double()> measure;
        bool isLess = false; // is better
    };
    const Benefit benefits[] = {
        {"a drill", FacilityManager::Training,
         [] { return Facilities::GetDrillIncrease(TRAINING_PHYSICAL); }},
        {"training injuries", FacilityManager::Training, Training::GetTrainingInjuryPronePercentage, true},
        {"injuries", FacilityManager::ClubZone, Training::GetTrainingInjuryPronePercentage, true},
        {"days out", FacilityManager::ClubZone,
         [] {
             return Facilities::GetHealingTime(Facilities::GetFacilityLevel(FacilityManager::ClubZone), 100);
         },
         true},
        {"television", FacilityManager::ClubZone, [club] { return Economy::CalcWeeklyTvMoney(club, true); }},
        {"youth rating", FacilityManager::YouthAcademy,
         [] { return AverageOf([] { return YouthAcademy::GenerateYouthRating(); }); }},
        {"youth potential", FacilityManager::YouthAcademy,
         [] { return AverageOf(YouthAcademy::GenerateYouthPotential); }},
        {"a report's range", FacilityManager::ScoutingNetwork, Scouting::GetScoutPotentialRange, true}};
    for (const Benefit& benefit : benefits) {
        double before = 0;
        for (const int level : {0, 4, 10}) {
            Build(benefit.facility, level);
            const double now = benefit.measure();
            if (level > 0) {
                EXPECT_TRUE(benefit.isLess ? now < before : now > before) << benefit.name << " at " << level;
            }
            RecordProperty(fmt::format("{} at {}", benefit.name, level), fmt::format("{:.1f}", now));
            before = now;
        }
        Build(benefit.facility, 0);
    }
}

// A season has fewer matches than weeks, and a crowd that varies.
TEST_F(FacilityBenefits, OfTheClubZoneComeIntoTheAccounts) {
    constexpr double most = 0.8;
    ManagedClub& club = Game::CurrentManagedClub();
    const auto yearAt = [&club](int level) {
        Build(FacilityManager::ClubZone, level);
        club.UpdateRevenueAmounts();
        return Accounts::SumOf(Economy::GetComingMonths(12));
    };
    for (int level = 0; level < 10; ++level) {
        const BalanceSheet before = yearAt(level);
        const std::tuple<const char*, double, double BalanceSheet::*> promises[] = {
            {"tickets", Economy::CalcNextLevelTicketIncome(), &BalanceSheet::GateReceipts},
            {"television", Economy::CalcNextLevelTVIncome(), &BalanceSheet::TVRevenue},
            {"shirts", Economy::GetNextLevelMerchIncome(), &BalanceSheet::Merchandise},
            {"meals", Economy::GetNextLevelHospitalityIncome(), &BalanceSheet::Hospitality}};
        const BalanceSheet after = yearAt(level + 1);
        for (const auto& [what, promised, line] : promises) {
            EXPECT_GT(promised, 0) << what;
            EXPECT_GT(after.*line - before.*line, most * promised) << what << " above level " << level;
        }
    }
}

TEST_F(FacilityBenefits, LongInjuriesHealAsMuchFasterAsTheClubZoneSays) {
    for (int level = 0; level <= 10; ++level) {
        Build(FacilityManager::ClubZone, level);
        const double promised = Facilities::GetClubzoneInjuryRecovery() / 100;
        for (int days = 10; days < 100; ++days)
            EXPECT_LE(Facilities::GetHealingTime(level, days), days * (1 - promised) + 0.001)
                << days << " at " << level;
        EXPECT_EQ(Facilities::GetHealingTime(level, 1), 1);
    }
}

TEST_F(FacilityBenefits, ScoutsSeeMoreExactlyWithEachLevelThatPromisesIt) {
    int before = Scouting::GetScoutPotentialRange();
    for (const FacilityLevel& level : CONST_FACILITY_TECH_TREES.at(FacilityManager::ScoutingNetwork).Levels) {
        Build(FacilityManager::ScoutingNetwork, level.Level);
        const int now = Scouting::GetScoutPotentialRange();
        EXPECT_EQ(before - now, level.Benefits.contains(SCOUTING_POTENTIAL)) << "level " << level.Level;
        before = now;
    }
}

} // namespace
