#include "profile/ManagerTraits.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/Stadium.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/MatchdayBoost.h"
#include "development/Training.h"
#include "development/TrainingManager.h"
#include "online/CustomerDataController.h"
#include "platform/Json.h"
#include "profile/UsersChallenge.h"
#include "support/OwnAccount.h"
#include "tactics/Team.h"
#include "world/Economy.h"
#include "world/TwoClubLeague.h"

#include <algorithm>
#include <functional>

using Json = nlohmann::ordered_json;
using enum ManagerTraitArea;
using ManagerTraits::Answer;

namespace {

ManagerTraits::Offer offerOf(ManagerTraitArea area) {
    const auto all = ManagerTraits::All();
    return *std::ranges::find(all, area, &ManagerTraits::Offer::Area);
}

// A tactician with the free trait of his type
void signIn(int points) {
    SignIn(R"({"Credits": 150, "UserManagerProfile": {"ManagerName": "Ada"}, "ManagerPoints": )"
           + std::to_string(points) + "}");
    UserManagerProfileController::SetNewUserProfile("Ada", ManagerType::TacticalManager, true);
}

} // namespace

TEST(ManagerTraits, CostPointsAndHelpMoreWithEachLevel) {
    signIn(320);
    EXPECT_EQ(ManagerTraits::Buy(PlayerWages), Answer::Bought); // for 100
    EXPECT_NEAR(UserManagerProfileController::ApplyTrait(PlayerWages, 1000), 980, 0.01);
    EXPECT_EQ(offerOf(PlayerWages).Cost, 200);
    EXPECT_EQ(ManagerTraits::Buy(PlayerWages), Answer::Bought);
    EXPECT_NEAR(UserManagerProfileController::ApplyTrait(PlayerWages, 1000), 960, 0.01);
    EXPECT_EQ(UserManagerProfileController::GetManagerPoints(), 20);
    EXPECT_EQ(ManagerTraits::Buy(PlayerWages), Answer::TooFewPoints);
    EXPECT_EQ(offerOf(PlayerWages).Levels, 2);
}

TEST(ManagerTraits, MakeHimWhatHeInvestsMostIn) {
    signIn(1000);
    ManagerTraits::Buy(PlayerWages); // a first level changes nobody
    EXPECT_EQ(UserManagerProfileController::GetManagerType(), ManagerType::TacticalManager);
    ManagerTraits::Buy(PlayerWages);
    EXPECT_EQ(UserManagerProfileController::GetManagerType(), ManagerType::SuitManager);
}

TEST(ManagerTraits, ResetGivesBackEveryPointForCredits) {
    signIn(1000);
    Scheduler::RunUntilIdle();
    CustomerDataController::GetCustomerData([] {}); // the server orders a profile in its own way
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(ManagerTraits::HasLearned());
    ManagerTraits::Buy(PlayerWages);
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(ManagerTraits::HasLearned());
    EXPECT_EQ(UserManagerProfileController::GetManagerPoints(), 900);
    ManagerTraits::ResetManagerPoints([] {});
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(ManagerTraits::HasLearned()); // nobody pays for a second time
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 50);
    EXPECT_EQ(UserManagerProfileController::GetManagerPoints(), 1000);
    EXPECT_EQ(offerOf(PlayerWages).Levels, 0);
    EXPECT_EQ(offerOf(SetPieceRating).Levels, 1); // the free one stays
}

TEST(ManagerTraits, DoNotCountWhereAChallengeForbidsThem) {
    signIn(1000);
    Game::instance = std::make_unique<Game>();
    Game::instance->UsersChallenge->CurrentChallenge.emplace().Limitation.Type =
        ChallengeLimitations::NoManagerTraits;
    Game::ChallengeMode = true;
    EXPECT_EQ(offerOf(SetPieceRating).Levels, 0);
    EXPECT_EQ(ManagerTraits::Buy(SetPieceRating), Answer::NotForSale); // he would own it twice
    Game::ChallengeMode = false;
    EXPECT_EQ(offerOf(SetPieceRating).Levels, 1);
    Game::instance.reset();
}

// Else his own page doesn't open any more.
TEST(ManagerTraits, ThatCantBeReadAreDroppedAndTheOthersStay) {
    for (const auto& [key, nonsense] : {std::pair<const char*, Json>{"Area", "wages"},
                                        {"CurrentTraitLevel", 99},
                                        {"CurrentTraitLevel", nullptr},
                                        {"Levels", Json::array()},
                                        {"Type", 1e9}}) {
        signIn(3000);
        ManagerTraits::Buy(PlayerWages);
        Json& traits = CustomerDataController::GetUserManagerProfile()["UsersObtainedTraits"];
        traits.at(0)[key] = nonsense;
        traits.insert(traits.begin(), "nothing");
        UserManagerProfileController::ReadProfile();
        EXPECT_EQ(offerOf(PlayerWages).Levels, 1) << key;
        EXPECT_TRUE(UserManagerProfileController::UserHasTrait(PlayerWages)) << key;
        EXPECT_EQ(ManagerTraits::Buy(PlayerWages), Answer::Bought) << key;
    }
}

namespace {
class LearnedTraits : public TwoClubLeague {
  protected:
    ~LearnedTraits() override { Learn({}); }
    static void Learn(const Json& traits) {
        CustomerDataController::GetUserManagerProfile()["UsersObtainedTraits"] = traits;
        UserManagerProfileController::ReadProfile();
    }
    // Of eleven who differ, since prices are round
    template <class Price>
    static double SquadFor(short club, Price price) {
        double sum = 0;
        for (const int player : Club::GetPlayers(club)->players) {
            Player::Get(player).CacheRating = static_cast<byte>(70 + player % 11);
            sum += price(player);
        }
        return sum;
    }
    static SePlayerInfo OnThePitch() {
        const SeededDraw sameForm(Game::instance->Random, 1);
        const Team side = {.clubid = Own, .lineup = {2}};
        return *FixtureConverter::LoadTeamToSE(side, {}).players[1];
    }
};
} // namespace

TEST_F(LearnedTraits, HelpMoreWithEachLevel) {
    Game& game = *Game::instance;
    constexpr int talent = 2;
    Player::Get(talent).DateOfBirth = DateTime(2002, 5, 4);
    Player::GetTeamCohesion(talent) = {.MatchAmount = 50};
    std::ranges::copy(Club::GetPlayers(Own)->players, User().currentTactics.lineUp.begin());
    struct Benefit {
        ManagerTraitArea area;
        std::function<double()> measure;
        bool isLess = false; // is better
    };
    const Benefit benefits[] = {
        {StadiumFacilitiesCost, [] { return Facilities::GetUpgradeCost(FacilityManager::Training); }, true},
        {StadiumFacilitiesCost, [] { return Stadium::GetStandCost(StadiumPiece(0, 1), 4); }, true},
        {SponsorshipTicketPrice, [] { return Economy::CalcClubTicketPricePrecise(Own, false); }},
        {SponsorshipTicketPrice, [] { return Sponsor{.PerSeasonAmount = 1'000'000}.GetPerSeasonAmount(); }},
        {PlayerWages,
         [] {
             return SquadFor(Own,
                             [](int player) { return Player::GenerateNewContractWages(player, Own, 2); });
         },
         true},
        {StartingBalance, [] { return Economy::CalcStartBalance(Own); }},
        {TransferSigning,
         [] {
             return SquadFor(Opponent,
                             [](int player) { return Player::CalculatePlayerSigningFee(player, Own); });
         },
         true},
        {SetPieceRating, [] { return OnThePitch().corners; }},
        {CohesionIncrease, [] { return OnThePitch().passing; }},
        {PreMatchBoost,
         [] {
             MatchdayBoost boost;
             boost.Offer();
             return boost.Amount;
         }},
        {TrainingSlot,
         [&game] {
             game.g_trainingManager->ManagerTraitSession = TrainingSession::TACTICAL;
             return std::ranges::max(game.g_trainingManager->GetIncreaseAmounts());
         }},
        {TrainingDiscount,
         [&game] {
             game.g_trainingManager->StartWeek();
             return game.g_trainingManager->TrainingCreditCost;
         },
         true},
        {TrainingInjury, Training::GetTrainingInjuryPronePercentage, true},
        {TrainingPlayerCap, [] { return Facilities::GetTrainingCapacity(1); }},
        {YouthTraining, [] { return Training::GetTrainingIncrease(talent, {}); }}};
    for (const ManagerTraits::Offer& trait : ManagerTraits::All()) {
        EXPECT_GT(std::ranges::count(benefits, trait.Area, &Benefit::area), 0) << trait.Name;
        for (const Benefit& benefit : benefits) {
            if (benefit.area != trait.Area) continue;
            Learn(Json::array());
            double before = benefit.measure();
            for (int level = 0; level < trait.LevelCount; ++level) {
                Learn({{{"Area", trait.Area}, {"CurrentTraitLevel", level}}});
                const double now = benefit.measure();
                EXPECT_TRUE(benefit.isLess ? now < before : now > before)
                    << trait.Name << " at " << level << ": " << now << " after " << before;
                before = now;
            }
        }
    }
}

TEST(ManagerLevels, MembersRiseTwiceAsFast) {
    for (const auto& [account, experience] : {std::pair{"{}", 25}, {R"({"VIP": true})", 50}}) {
        SignIn(account);
        EXPECT_EQ(UserManagerProfileController::AddManagerXPAfterMatch(
                      UserManagerProfileController::ManagerPointAwardType::WonMatch),
                  experience);
        EXPECT_EQ(UserManagerProfileController::GetManagerXP(), experience);
    }
}

// Else no career opens any more.
TEST(ManagerLevels, HaveANextOneWhateverStandsInTheAccount) {
    for (const char* level : {"-1", "2147483647"}) {
        SignIn(std::string(R"({"ManagerLevel": )") + level + "}");
        EXPECT_GT(UserManagerProfileController::GetNextLevelXP(), 0) << level;
    }
}
