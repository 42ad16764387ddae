// A cup from round to round: draws, results, names of the rounds.
#include "club/HonoursHelper.h"
#include "club/ManagedClubProfile.h"
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "inbox/MessageManager.h"
#include "inbox/RandomEvent.h"
#include "online/AnalyticsLogger.h"
#include "platform/Log.h"
#include "profile/ChallengeController.h"
#include "world/Association.h"
#include "world/Economy.h"

#include <algorithm>

using namespace Constants;

namespace {

bool IsPlayed(FixtureRef fixture) {
    return fixture->isPlayed;
}

// --- Draws

// Those who play in a round: the clubs still in and the new ones, filled up or cut to the round's size.
std::vector<short> Participants(const Cup& cup, const CupRound& round, int entering) {
    // Works on a copy, so a draw that fails leaves the cup as it was. The caller must not ask for
    // more entering clubs than are waiting.
    std::vector<short> clubs = cup.InCup;
    const std::size_t wanted = round.NumTeams;
    for (int i = 0; i < entering; ++i) clubs.push_back(cup.TeamsLeftToJoin[i].ClubId);
    for (short club : Association::GetClubList(cup.AssocID)) {
        if (clubs.size() >= wanted) break;
        // Substitutes come from clubs that are neither in the cup nor waiting for a later round,
        // so nobody enters before their turn.
        if (!Cup::IsClubInCup(cup.CupDataID, club) && !std::ranges::count(clubs, club)) clubs.push_back(club);
    }
    // Clubs still in stand before the new ones, so a surplus is cut from them. With 14 still in, 4
    // new and 16 wanted, the first two of the 14 drop out.
    if (clubs.size() > wanted)
        clubs.erase(clubs.begin(), clubs.begin() + static_cast<std::ptrdiff_t>(clubs.size() - wanted));
    return clubs;
}

void AskAboutOpponent(FixtureRef match) {
    const short user = Game::GetCurrentUserClubID();
    if (user == 0 || !match->IsForClub(user)) return;
    // The comparison serves as an index: 1, the away club, if the user is at home, otherwise 0.
    const short opponent = match->clubId[match->homeClubId() == user];
    RandomEvent::OnCupDraw(user, opponent);
}

// --- Results

// For the rare tie that neither goals nor a shoot-out decided.
void DecideLevelTie(Fixture& match) {
    const short user = Game::GetCurrentUserClubID();
    const bool userPlays = user != 0 && match.IsForClub(user);
    Debug::LogError(userPlays
                        ? "CUP_postfixure() - managed club were involved (ix 1). Putting them through"
                        : "CUP_postfixure() - managed club were not involved. Putting random team through");
    // The user's club goes through if it plays; otherwise chance decides. The result is written as
    // a 5:4 shoot-out, so the comparison of penalties in LoserOfSingleMatch finds a loser.
    const bool homeGoesThrough =
        userPlays ? match.homeClubId() == user : Game::instance->Random.GetRand(0, 1) == 0;
    match.setPenalties(homeGoesThrough ? 5 : 4, homeGoesThrough ? 4 : 5);
}

short LoserOfSingleMatch(Fixture& match) {
    // A home win makes the index 1 and so names the away club. At 2:1 the away side is out, at 0:1
    // the home side. Penalties count only when the goals are level.
    if (match.homeScore() != match.awayScore()) return match.clubId[match.homeScore() > match.awayScore()];
    if (match.penalty[0] == match.penalty[1]) DecideLevelTie(match);
    return match.clubId[match.penalty[0] > match.penalty[1]];
}

// Handles one finished match. It takes the cup's current round and turn as those of the match, so
// results must arrive before the next draw moves these counters.
class CupResult {
  public:
    CupResult(Cup& cup, FixtureRef match, DateTime time)
        : cup(cup), match(match), user(Game::GetCurrentUserClubID()),
          userPlays(user != 0 && match->IsForClub(user)),
          isRecent((Game::instance->CurrentDate - time).hours() <= 2) {}

    void Process() {
        const bool twoLegs = cup.IsRoundMultiLegged(cup.CurrentRound);
        // A first leg puts nobody out. It just passes its score on to the return match.
        if (twoLegs && !cup.IsRoundSecondLeg(cup.CurrentTurnIx)) return ProcessFirstLeg();
        const short loser = twoLegs ? LoserOfTwoLegs(match) : LoserOfSingleMatch(*match);
        // The loser may be missing from the list, and erasing the end iterator is not allowed, so
        // the search result is checked first.
        if (const auto out = std::ranges::find(cup.InCup, loser); out != cup.InCup.end())
            cup.InCup.erase(out);
        // Clubs with a bye are in InCup too, so a single one left means that the final is over.
        // Returning here also keeps another draw from being asked for.
        if (cup.InCup.size() == 1) return ProcessFinal(loser);
        // The next draw has to wait for the whole turn, since its matches may be played on
        // different days.
        cup.DrawIsDue = cup.AreAllMatchesInCurrentTurnPlayed();
        if (!userPlays || !isRecent) return;
        if (loser == user) return MessageManager::CupKnockedOut(match);
        // CurrentRound is still the round just played, because only the next draw raises it. The
        // prize is paid before the message, which states the amount.
        const double prize = Economy::AwardPrizeMoney4Cup(cup, cup.CurrentRound, true);
        MessageManager::CupProgress(match, toInt(prize), cup);
    }

  private:
    Cup& cup;
    FixtureRef match;
    // Has to stay before userPlays: members are initialised in the order of their declaration, and
    // userPlays reads this one.
    short user;
    bool userPlays;
    bool isRecent; // else the results come from a run that catches up, and nobody writes about them

    void ProcessFirstLeg() {
        // The return match is the one in the next turn with home and away swapped. Its first-leg
        // score keeps the order of the first match, that match's home goals first.
        for (FixtureRef second : cup.Turns.at(cup.CurrentTurnIx + 1).Fixtures) {
            if (second->homeClubId() == match->awayClubId() && second->awayClubId() == match->homeClubId())
                second->setleg1Score(match->homeScore(), match->awayScore());
        }
        // The turn moves on once every first leg is played. Any earlier, the remaining first legs
        // would be handled as second legs and put clubs out.
        if (cup.AreAllMatchesInCurrentTurnPlayed()) ++cup.CurrentTurnIx;
    }

    void ProcessFinal(short loser) {
        const short winner = cup.InCup.front();
        // Old results are not announced, but the log and the honours below are written in either
        // case.
        if (isRecent) {
            if (winner == user && userPlays) {
                CelebrateTrophy();
            } else if (userPlays) {
                MessageManager::CupFinalLost(match);
            } else {
                MessageManager::CupFinalResult(match);
            }
        }
        const std::string season = Association::GetCurrentSeasonID(cup.AssocID);
        // CreateClubListForShield reads this entry in the following season when a shield has more
        // than two places.
        Season::CreateOrGetSeasonLog(cup.AssocID, season).CupRunnersUp[cup.CupDataID] = loser;
        HonoursHelper::AddWinnerToHonours(Game::instance->g_CupData.at(cup.CupDataID), winner, season);
        ChallengeController::CheckDomesticCupChallenge(cup.AssocID);
    }

    // Called for a recent final that the user's club has won. The prize comes first because the
    // message shows the amount.
    void CelebrateTrophy() {
        const double prize = Economy::AwardPrizeMoney4Cup(cup, cup.CurrentRound, true);
        MessageManager::CupFinalWon(match, toInt(prize));
        const std::string name = Helpers::getCompetitionName(match->competitiontype, match->competitionid);
        AnalyticsLogger::LogEvent("cupwon", {{"cupName", "cupName_" + name}});
        ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
        profile.AddCupTrophy(Game::instance->g_CupData.at(cup.CupDataID));
        Game::instance->UsersChallenge->CompleteDomesticCupObjective();
        profile.CurrentClubConfidence.CalculateWinCompBoardConfidence(CONST_COMPETITION_TYPE_CUP);
    }
};

} // namespace

void Cup::AnnounceFirstRounds() {
    const short user = Game::GetCurrentUserClubID();
    for (const Cup* cup : Association::GetAllCups(Game::GetCurrentUserClubAssociation())) {
        // IsClubInCup also counts clubs that wait for a later round. They have no match in this
        // turn and get the message about a bye as well.
        if (user == 0 || !IsClubInCup(cup->CupDataID, user)) continue;
        const std::vector<FixtureRef>& matches = cup->Turns.at(cup->CurrentTurnIx).Fixtures;
        const auto own =
            std::ranges::find_if(matches, [&](FixtureRef match) { return match->IsForClub(user); });
        if (own == matches.end()) {
            MessageManager::CupByeRecieved(*cup);
            continue;
        }
        AskAboutOpponent(*own);
        MessageManager::CupDrawn(*own, *cup);
    }
}

void Cup::DrawNextRoundIfDue() {
    const int usersAssociation = Game::GetCurrentUserClubAssociation();
    for (Cup& cup : Game::instance->g_season->Cups) {
        // Comes first because it may set the flag that the next line checks.
        cup.ValidateAndCorrectIsDrawDue();
        // The minimum date means that no draw took place. DrawIsDue then stays set, and the next
        // call tries again.
        if (!cup.DrawIsDue || DrawNextRound(cup) == DateTime::min()) continue;
        // InCup already holds the clubs of the new round here, so more than two means that the
        // draw was not for the final. The final is drawn without a pause.
        if (cup.AssocID == usersAssociation && cup.InCup.size() > 2)
            GameLoopController::Instance.PauseGameLoopForCupDraw(cup.CupDataID);
    }
}

void Cup::ValidateAndCorrectIsDrawDue() {
    if (InCup.size() != 2 || Turns.empty() || Turns.back().Fixtures.empty()) return;
    // A home club of 0 in the last turn means that the final has not been drawn. With two clubs
    // left the draw is then due, even if the flag was not set.
    if (Turns.back().Fixtures.front()->homeClubId() == 0) DrawIsDue = true;
}

DateTime Cup::DrawNextRound(Cup& cup) {
    const int next = cup.CurrentRound + 1;
    if (next >= cup.NumRounds()) return {};
    const CupRound& round = cup.Rounds[next];
    // If the clubs still in already fill the round, nobody enters. Otherwise the planned number
    // joins, but no more than are waiting.
    const int entering = cup.InCup.size() == round.NumTeams
                             ? 0
                             : std::min<int>(round.LeagueTeams + round.ContinentalTeams,
                                             static_cast<int>(cup.TeamsLeftToJoin.size()));
    std::vector<short> clubs = Participants(cup, round, entering);
    // This check stands before the first change to the cup, so a failed draw leaves clubs and
    // counters untouched.
    if (clubs.size() != round.NumTeams) return {}; // tried again at the next draw
    cup.InCup = std::move(clubs);
    cup.TeamsLeftToJoin.erase(cup.TeamsLeftToJoin.begin(), cup.TeamsLeftToJoin.begin() + entering);
    cup.CurrentRound = static_cast<byte>(next);
    // At this point the index is on the last leg of the old round, so one step leads to the first
    // leg of the new one. With legs 1, 2, 1 the rounds begin at turns 0, 1 and 3.
    ++cup.CurrentTurnIx;

    // One shuffle serves all legs, so the same pairs meet again. Clubs at the end of the order
    // that no match reaches have a bye: with 20 clubs and 8 matches, the last 4.
    std::vector<int> order = CreateRangedList(round.NumTeams);
    Shuffle(order, Game::instance->Random);
    for (int leg = 0; leg < round.Legs; ++leg) {
        Turn& turn = cup.Turns.at(cup.CurrentTurnIx + leg);
        for (int i = 0; i < turn.NumFixtures(); ++i) {
            const FixtureRef match = turn.Fixtures[i];
            const short first = cup.InCup[order[2 * i]], second = cup.InCup[order[2 * i + 1]];
            // The second leg swaps the sides, which ProcessFirstLeg relies on to find the return
            // match.
            match->setClubIds(leg == 0 ? first : second, leg == 0 ? second : first);
            if (leg == 0) AskAboutOpponent(match);
            // Must follow setClubIds, because the choice avoids the grounds of the two clubs just
            // set. It replaces the stadium picked at setup.
            if (turn.NumFixtures() == 1) match->stadiumid = GetNeutralStadiumID(cup.CupDataID, match->clubId);
            Game::instance->g_season->Schedule.AddFixture(match, turn.Date);
        }
    }
    cup.DrawIsDue = false;
    // The date of the round's first leg; the index moves to the second leg when the first is
    // complete.
    return cup.Turns[cup.CurrentTurnIx].Date;
}

void Cup::PostFixture(FixtureRef fix, DateTime fixturetime) {
    // A match whose competition is not among the season's cups is ignored.
    if (Cup* cup = Game::instance->g_season->GetCupFromID(fix->competitionid))
        CupResult(*cup, fix, fixturetime).Process();
}

// --- Rounds and turns

bool Cup::AreAllMatchesInCurrentTurnPlayed() const {
    return std::ranges::all_of(Turns.at(CurrentTurnIx).Fixtures, IsPlayed);
}

// Adds up legs until the round of this turn is covered. With legs 1, 2, 1, turn 1 is compared with
// 2 and gives false, turn 2 gives true. A single leg counts as the last one.
bool Cup::IsRoundSecondLeg(int turnIx) const {
    int total = 0;
    for (const CupRound& round : Rounds) {
        total += round.Legs;
        if (total > turnIx) break;
    }
    return turnIx >= total - 1;
}

// With legs 1, 2, 1, turns 1 and 2 both belong to round 1. A turn past the end gives 0, which
// looks the same as the first round.
int Cup::GetRoundNumFromTurnIx(int turnIx) const {
    int total = 0;
    for (int round = 0; round < NumRounds(); ++round) {
        total += Rounds[round].Legs;
        if (turnIx < total) return round;
    }
    return 0;
}

int Cup::GetTurnIxFromCupFixture(const Fixture& fixture) const {
    const auto holds = [&](const Turn& turn) {
        // Compares the fixtures themselves, not the references to them. If none matches, the
        // result is the number of turns, which is not a valid index.
        return std::ranges::any_of(turn.Fixtures, [&](FixtureRef other) { return *other == fixture; });
    };
    return static_cast<int>(std::ranges::find_if(Turns, holds) - Turns.begin());
}

bool Cup::IsRoundMultiLegged(int roundNum) const {
    return roundNum < NumRounds() && Rounds[roundNum].Legs > 1;
}
bool Cup::DoesRoundHaveExtraTime(int roundNum) const {
    // A round past the end counts as having extra time, the same default as in CupRound.
    return roundNum >= NumRounds() || Rounds[roundNum].ExtraTime;
}

// Matches of one turn may lie days apart.
int Cup::GetNextTurnIx() const {
    for (int i = 0; i < static_cast<int>(Turns.size()); ++i) {
        // The first turn with a match still to play. A turn without matches counts as played and
        // is skipped.
        if (!std::ranges::all_of(Turns[i].Fixtures, IsPlayed)) return i;
    }
    return -1;
}

int Cup::GetLastPlayedTurnIx() const {
    for (int i = static_cast<int>(Turns.size()) - 1; i >= 0; --i) {
        // One played match is enough. While a turn is half played, GetNextTurnIx can therefore
        // return the same index.
        if (std::ranges::any_of(Turns[i].Fixtures, IsPlayed)) return i;
    }
    return -1;
}

std::string Cup::GetRoundName(int round) const {
    const int index = round == -1 ? CurrentRound : round;
    // An index past the end gets an empty round, so it is named by its number instead of reading
    // outside the list.
    const CupRound known = index < NumRounds() ? Rounds[index] : CupRound{};
    // A stored number comes first, then a stored key, then the distance from the end. In a cup of
    // five rounds without either, index 2 is the quarter-final and index 1 becomes round 2.
    if (known.Number == 0) {
        if (!known.Name.empty()) return Translation::GetText(known.Name);
        if (index == NumRounds() - 1) return Translation::GetText("cup-final");
        if (index == NumRounds() - 2) return Translation::GetText("cup-semi-final");
        if (index == NumRounds() - 3) return Translation::GetText("cup-quarter-final");
    }
    const int number = known.Number != 0 ? known.Number : index + 1;
    const bool isEnglish = Translation::Language() == "en_EN"; // others write "3. Runde", "Tour 3"
    return Translation::GetText(
        "cup-round", {{"number", isEnglish ? Helpers::GetOrdinalString(number) : std::to_string(number)}});
}

int Cup::GetFirstRoundOf(short clubID) const {
    int round = CurrentRound + 1;
    const auto waiting = std::ranges::find(TeamsLeftToJoin, clubID, &CupTeamsInfo::ClubId);
    if (waiting == TeamsLeftToJoin.end()) return round; // it had a bye
    // Counts the clubs ahead in the queue and subtracts what each coming round takes. With 10
    // ahead and rounds taking 8 and 4, the count goes to 2 and then -2, so the club enters in the
    // second of them. The last round is the limit.
    for (auto before = waiting - TeamsLeftToJoin.begin(); round < NumRounds() - 1; ++round) {
        before -= Rounds[round].LeagueTeams + Rounds[round].ContinentalTeams;
        if (before < 0) break;
    }
    return round;
}

bool Cup::IsClubInCup(int cupId, short clubId) {
    const Cup* cup = Game::instance->g_season->GetCupFromID(cupId);
    if (!cup) return false;
    // Clubs knocked out are in neither list and give false, as does an unknown cup.
    const bool isWon = cup->InCup.size() == 1; // then nobody waits any more
    return std::ranges::count(cup->InCup, clubId)
           || (!isWon && std::ranges::count(cup->TeamsLeftToJoin, clubId, &CupTeamsInfo::ClubId));
}
