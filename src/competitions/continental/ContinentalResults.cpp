// What a result means for a continental competition: who goes on, what is paid, who holds the title.
#include "club/Awards.h"
#include "club/HonoursHelper.h"
#include "club/ManagedClubProfile.h"
#include "competitions/FixtureHelper.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/continental/ContinentalStages.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "profile/UsersChallenge.h"
#include "world/Economy.h"

#include <algorithm>
#include <optional>

using namespace Constants;

namespace {

// The turn that holds a match; null for none.
const Turn* FindTurn(const std::vector<Turn>& turns, FixtureRef match) {
    const auto turn = std::ranges::find_if(
        turns, [&](const Turn& each) { return std::ranges::count(each.Fixtures, match); });
    return turn == turns.end() ? nullptr : &*turn;
}

// The same clubs on the other's ground.
FixtureRef FindReturnMatch(const Turn& turn, FixtureRef match) {
    const auto other = std::ranges::find_if(turn.Fixtures, [&](FixtureRef each) {
        return each->homeClubId() == match->awayClubId() && each->awayClubId() == match->homeClubId();
    });
    return other == turn.Fixtures.end() ? FixtureRef() : *other;
}

class ContinentalResult {
  public:
    ContinentalResult(ContinentalComp& competition, FixtureRef match, DateTime time)
        : competition(competition), match(match), time(time), user(Game::GetCurrentUserClubID()) {}

    void Process() {
        switch (competition.Status) {
        case ContinentalCompStatus::GroupStage:
            return ProcessGroupMatch();
        case ContinentalCompStatus::WorldSemiStage:
            return ContinentalStages::PostWorldSemiStage(competition, match);
        case ContinentalCompStatus::Qualifiers:
        case ContinentalCompStatus::PlayOffs:
            return ProcessQualifier();
        default:
            return competition.cup.InCup.size() == 2 ? ProcessFinal() : ProcessKnockout();
        }
    }

  private:
    ContinentalComp& competition;
    FixtureRef match;
    DateTime time;
    short user;

    int Award(std::string_view stage) const {
        const int id = competition.competitionid;
        return Economy::AwardPrizeMoneyForContinentalCompetition(
            id, time, Economy::GetContCupPrizeMoneyIndex(id, stage));
    }

    void ProcessGroupMatch() {
        const int id = competition.competitionid;
        ContinentalComp::UpdateGroupLeagueTables(id);
        Economy::AwardAllPrizeMoneyForContinentalCompetitionMatch(match, time, id);
        if (!ContinentalComp::GroupGamesFinished(id)) return;
        competition.Status = ContinentalCompStatus::GroupStageComplete;
        for (const CupGroup& group : competition.groups) {
            for (int place = 0; place < group.numclubs; ++place) {
                if (group.clubid[group.clubix[place]] != user || user == 0) continue;
                if (place < 2) Award("GROUP");
                MessageManager::ContiGroupFinished(id, place + 1);
            }
        }
    }

    // A first leg is only noted. After the second one the loser leaves the stage.
    std::optional<short> DecideTie(Cup& stage, int& turnIndex) {
        const Turn* turn = FindTurn(stage.Turns, match);
        if (!turn) return {};
        turnIndex = static_cast<int>(turn - stage.Turns.data());
        if (turnIndex % 2 == 0) {
            if (const FixtureRef second = FindReturnMatch(stage.Turns.at(turnIndex + 1), match))
                second->setleg1Score(match->homeScore(), match->awayScore());
            return {};
        }
        const short loser = LoserOfTwoLegs(match);
        std::erase(stage.InCup, loser);
        return loser;
    }

    static bool IsTurnPlayed(const Cup& stage, int turnIndex) {
        return std::ranges::all_of(stage.Turns.at(turnIndex).Fixtures,
                                   [](FixtureRef each) { return each->isPlayed; });
    }

    void ProcessQualifier() {
        Cup& qualifiers = competition.qualifiers;
        const bool isPlayOff = competition.Status == ContinentalCompStatus::PlayOffs;
        const std::optional<short> loser = DecideTie(qualifiers, competition.CurrentQualiferTurnID);
        if (!loser) return;
        if (isPlayOff && loser == user) Award("PLAYOFF_LOSE");
        const bool losersGoOn = competition.competitionid == UefaChampionsLeague; // in the second competition
        if (user != 0 && match->IsForClub(user))
            loser == user ? MessageManager::CupKnockedOut(match, losersGoOn)
                          : MessageManager::CompsNextRound(match);
        if (losersGoOn)
            Game::instance->g_continentalCompetitions.at(UefaEuropaLeague).clubs.push_back(*loser);
        if (!IsTurnPlayed(qualifiers, competition.CurrentQualiferTurnID)) return;
        if (!isPlayOff) {
            competition.Status = ContinentalCompStatus::AwaitingPlayoffDraw;
            return;
        }
        competition.Status = ContinentalCompStatus::GroupStage;
        competition.clubs.insert(competition.clubs.end(), qualifiers.InCup.begin(), qualifiers.InCup.end());
        if (GameHealthCheck::RunContinentalGroupStageChecks(competition))
            ContinentalStages::CreateGroups(competition, Game::instance->g_season->SeasonID);
    }

    void ProcessKnockout() {
        Cup& cup = competition.cup;
        const std::optional<short> loser = DecideTie(cup, competition.CurrentCupTurnID);
        if (!loser) return;
        if (user != 0 && match->IsForClub(user)) TellOfRound(loser == user);
        if (IsTurnPlayed(cup, competition.CurrentCupTurnID))
            competition.Status = ContinentalCompStatus::AwaitingCupDraw;
    }

    void TellOfRound(bool isOut) const {
        if (isOut) return MessageManager::CupKnockedOut(match);
        const int next = competition.cup.Turns.at(competition.CurrentCupTurnID).NumFixtures(); // clubs
        MessageManager::ContiCupProgress(match, AwardForRound(2 * next), next);
    }

    // The round's own size counts, not who is still in: ties of an evening end one after the other.
    int AwardForRound(int clubs) const {
        const int id = competition.competitionid;
        if (clubs > 32 || clubs < 3) return 0;
        if (clubs <= 4) return Award("SEMI_FINAL");
        if (clubs <= 8) return Award("QUARTER_FINAL");
        if (clubs <= 16) return id != CopaSudamerica ? Award("ROUND_16") : 0;
        return id == UefaEuropaLeague ? Award("ROUND_32") : 0;
    }

    // --- The final

    void ProcessFinal() {
        const bool homeWins = match->homeActualScore() > match->awayActualScore();
        const short winner = match->clubId[homeWins ? 0 : 1], loser = match->clubId[homeWins ? 1 : 0];
        std::erase(competition.cup.InCup, loser);
        if (user != 0) {
            TellUser(winner, loser);
            MessageManager::ContiCupFinalResult(competition.competitionid, match);
        }

        Game& game = *Game::instance;
        game.g_continental_seasonlog.at(competition.competitionid)[competition.SeasonID] = winner;
        HonoursHelper::AddWinnerToHonours(competition, winner, game.g_season->SeasonID);
        game.UsersChallenge->CheckContiChallenge(competition.competitionid);
        const std::vector<int> ids = game.g_continentalCompetitions.keys();
        if (competition.competitionid == std::ranges::min(ids)) Awards::CalculateContiYearlyAwards();
    }

    void TellUser(short winner, short loser) const {
        const int id = competition.competitionid;
        int prize = 0;
        if (winner == user) {
            prize = Award("WINNER");
            MessageManager::ContiCupFinalWon(id, match, prize);
            ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
            profile.AddContinentalTrophy(id);
            profile.CurrentClubConfidence.CalculateWinCompBoardConfidence(CONST_COMPETITION_TYPE_CONTINENTAL);
        } else if (loser == user) {
            prize = Award("RUNNER_UP");
            if (id != ClubWorldCup) MessageManager::CupFinalLost(match); // which has words of its own
        }
        if (id == ClubWorldCup)
            ContinentalStages::TellAboutWorldCupFinal(match, match->IsForClub(user), winner == user, prize);
    }
};

} // namespace

void ContinentalComp::PostFixture(FixtureRef fixture, DateTime fixturetime) {
    Game& game = *Game::instance;
    ContinentalComp* competition = game.g_continentalCompetitions.find(fixture->competitionid);
    if (!competition) return;
    ContinentalResult(*competition, fixture, fixturetime).Process();
    if (game.UsersChallenge->HasChallenge(ChallengeSubType::ContinentalWin)
        && game.UsersChallenge->CurrentChallenge->CompetitionID == competition->competitionid)
        game.ManagedClubProfile->UpdateContiProgress(*competition);
}

ContinentalSecondLegDetails ContinentalComp::IsContinentalSecondLeg(FixtureRef fixture) {
    ContinentalSecondLegDetails details;
    const ContinentalComp* competition =
        Game::instance->g_continentalCompetitions.find(fixture->competitionid);
    if (!competition) return details;
    if (competition->IsFixtureFinal(*fixture)) {
        details.penaltiesRequired = fixture->homeScore() == fixture->awayScore();
        return details;
    }
    for (const Cup* stage : {&competition->cup, &competition->qualifiers}) {
        const Turn* turn = FindTurn(stage->Turns, fixture);
        if (!turn || (turn - stage->Turns.data()) % 2 == 0) continue;
        details.isSecondLeg = true;
        details.firstLegFix = FindReturnMatch(*(turn - 1), fixture);
        const Fixture2LegHelper tie{fixture};
        if (fixture->isPlayed && tie.homeInLeg1Aggregate() == tie.awayInLeg1Aggregate()) {
            details.awayGoalWin = tie.awayGoalWin();
            details.penaltiesRequired = !details.awayGoalWin;
        }
    }
    return details;
}
