#include "profile/UsersChallenge.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "players/Player.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>
#include <cmath>

using Translation::GetText;

namespace {

short OwnClub() {
    return Game::GetCurrentUserClubID();
}
int OwnStadium() {
    return Club::GetStadiumDataID(OwnClub());
}
int CurrentEndYear() {
    return Season::GetEndYear(Season::GetCurrentSeasonID());
}

int LeaguePoints(short club) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
    const int place = league ? league->GetClubIDIndex(club) : -1;
    return place < 0 ? 0 : league->Points(place);
}

// Percent of the first fans
double FanGrowth(short club) {
    const int first = Game::instance->g_ClubData.at(club).OrigFanbase;
    return first == 0 ? 0 : (Club::GetFanbaseSize(club) - first) * 100.0 / first;
}

std::string Number(double number) { // to a tenth: 15 % of a float are 15.000001
    return Translation::LanguageCulture().Exact(std::round(number * 10) / 10);
}

Routine Announce(std::string title, std::string text) {
    co_await ToMain(); // the career may be at work
    UI::ShowChallengeToast(title, text);
}

} // namespace

// --- Optional objectives

void OptionalChallenge::InitRequirements() {
    if (Type != ChallengeOptional::UpgradeStadium) return;
    const int seats = StadiumData::GetSize(OwnStadium());
    Requirement = std::round(static_cast<float>(seats) * (1 + PercentAmount)) - static_cast<float>(seats);
}

void OptionalChallenge::UpdateCurrentProgress() {
    using enum ChallengeOptional;
    const ManagedClubProfile& season = *Game::instance->ManagedClubProfile;
    const auto measure = [&]() -> double {
        switch (Type) {
        case GrowFanBase:
            return FanGrowth(OwnClub());
        case UpgradeStadium:
            return StadiumData::GetSize(OwnStadium()) - StadiumData::GetSizeOrig(OwnStadium());
        case UpgradeTraining:
            return Facilities::GetFacilityLevel(FacilityManager::Training);
        case UpgradeYouthAcademy:
            return Facilities::GetFacilityLevel(FacilityManager::YouthAcademy);
        case UpgradeScouting:
            return Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork);
        case UpgradeClubZone:
            return Facilities::GetFacilityLevel(FacilityManager::ClubZone);
        case ScoreGoals:
            return season.GoalsScoredSeason;
        case Concede:
            return season.GoalsConcededSeason;
        case ChallengeOptional::LeaguePoints:
            return ::LeaguePoints(OwnClub());
        case Unbeaten:
            return season.CurrentUnbeatenStreak;
        case None:
        case DomesticCup: // its final tells
            break;
        }
        return CurrentProgress;
    };
    CurrentProgress = static_cast<float>(measure());
}

// How many goals a side lets in is known only when its season is over.
void OptionalChallenge::CheckProgress(bool atTheEnd) {
    if (Completed) return;
    const float before = CurrentProgress;
    UpdateCurrentProgress();
    const bool hasChanged = IsLimit() ? CurrentProgress < before : CurrentProgress > before;
    const bool isReached = IsLimit() ? CurrentProgress <= Requirement : CurrentProgress >= Requirement;
    Completed = isReached && (atTheEnd || Type != ChallengeOptional::Concede);
    if (!hasChanged) return;
    const std::string title = GetText(Title);
    Completed ? Start(Announce(GetText("optional-objective-complete"), title))
              : Start(Announce(GetText("optional-objective"), title + " " + GetProgress()));
}

std::string OptionalChallenge::GetDescription() const {
    return GetText(Description, {{"amount", Number(PercentAmount * 100)}, {"x", Number(Requirement)}});
}
std::string OptionalChallenge::GetProgress() const {
    return Number(CurrentProgress) + "/" + Number(Requirement);
}
double OptionalChallenge::GetShare() const {
    return Completed ? 1 : Requirement <= 0 ? 0 : std::clamp(double(CurrentProgress) / Requirement, 0.0, 1.0);
}

std::string ChallengeLimitation::GetLimitationDescription() const {
    if (Type == ChallengeLimitations::None || Type == ChallengeLimitations::ClubBalance)
        return GetText("None");
    return GetText(Description, {{"number", Number(LimitationValue)},
                                 {"amount", Helpers::GetLongValueText(LimitationValue)}});
}

// --- The main objective

void MainChallenge::SetProperties() {
    const std::string season = Season::GetCurrentSeasonID();
    const int start = Season::GetStartYear(season);
    const bool isWithinOneYear = start == Season::GetEndYear(season);
    AssociationID = Club::GetAssociationID(ClubID);
    EndSeasonID = start + SeasonLength - (isWithinOneYear ? 1 : 0);
    for (::OptionalChallenge& optional : OptionalChallenge) {
        optional.InitRequirements();
        optional.UpdateCurrentProgress();
    }
}

bool MainChallenge::LeagueChallenge() const {
    return SubType <= ChallengeSubType::Relegation;
}

// After the present one
bool MainChallenge::HaveSeasonsLeft() const {
    return CurrentEndYear() < EndSeasonID;
}

// The goal takes a season, and each division below that of the goal another one.
bool MainChallenge::IsOutOfReach() const {
    int climb = 0;
    if (SubType == ChallengeSubType::WinLeague || SubType == ChallengeSubType::Promotion) {
        const int goal = LeagueData::GetDivision(CompetitionID) + (SubType == ChallengeSubType::Promotion);
        climb = std::max(0, LeagueData::GetDivision(Club::GetLeagueDataId(OwnClub())) - goal);
    }
    return CurrentEndYear() + climb > EndSeasonID;
}

void MainChallenge::CheckChallengeProgress() {
    if (Completed) return;
    const Verdict verdict = Judge();
    if (verdict == Verdict::Won) return CompleteChallenge();
    if (verdict == Verdict::NotThisSeason && !HaveSeasonsLeft()) FailedChallenge();
}

namespace {
// By ContinentalStage
constexpr std::array StageKeys = {"round-of-32",       "round-of-16", "qualifiers", "group-stage",
                                  "quarter-final",     "semi-final",  "final",      "",
                                  "CompetitionWinners"};

// This season: until its league is closed, and then as long as it is in a cup.
bool MayWinATrophy() {
    const Season& season = *Game::instance->g_season;
    const short club = OwnClub();
    const auto plays = [club](const Cup& cup) {
        return cup.InCup.size() > 1 && Cup::IsClubInCup(cup.CupDataID, club);
    };
    return !Season::IsBetweenSeasons() || std::ranges::any_of(season.Cups, plays)
           || ContinentalComp::MayWinOne(club);
}
} // namespace

MainChallenge::Verdict MainChallenge::Judge() {
    const auto byHonours = [](const Dictionary<short, short>& honours) {
        const short* winner = honours.find(static_cast<short>(CurrentEndYear()));
        return !winner ? Verdict::Open : *winner == OwnClub() ? Verdict::Won : Verdict::NotThisSeason;
    };
    if (LeagueChallenge()) UpdateHistory(LeagueList::GetLeaguePosition(OwnClub()));
    switch (SubType) {
    case ChallengeSubType::WinLeague:
        return byHonours(LeagueData::GetLeagueData(CompetitionID).Honours);
    case ChallengeSubType::Promotion:
    case ChallengeSubType::Relegation:
        return JudgePromotion();
    case ChallengeSubType::ContinentalWin: {
        const ContinentalComp& competition = Game::instance->g_continentalCompetitions.at(CompetitionID);
        const Verdict verdict = byHonours(competition.Honours);
        if (verdict == Verdict::Won) UpdateHistory(static_cast<int>(ContinentalStage::Winner));
        if (verdict == Verdict::NotThisSeason) UpdateHistory(competition);
        return verdict;
    }
    case ChallengeSubType::Trophies:
        break;
    }
    const int trophies = Game::instance->ManagedClubProfile->GetTotalTrophiesEarned(OwnClub());
    UpdateHistory(trophies);
    return trophies >= Requirement ? Verdict::Won : MayWinATrophy() ? Verdict::Open : Verdict::NotThisSeason;
}

// By the log of the season that has just ended. Who goes up must reach the right league.
MainChallenge::Verdict MainChallenge::JudgePromotion() const {
    const SeasonLog& log = Season::CreateOrGetSeasonLog(AssociationID, Season::GetCurrentSeasonID());
    const auto isAmong = [&](auto list) {
        return std::ranges::any_of(log.Leagues, [list](const PromotionLog& league) {
            return std::ranges::count(league.*list, OwnClub()) > 0;
        });
    };
    if (SubType == ChallengeSubType::Relegation)
        return isAmong(&PromotionLog::RelegatedClubs) ? Verdict::NotThisSeason : Verdict::Won;
    const std::vector<ChosenLeague>& leagues = Game::instance->g_season->Leagues;
    const auto present =
        std::ranges::find(leagues, Club::GetLeagueDataId(OwnClub()), &ChosenLeague::LeagueDataID);
    const bool isBelow = present != leagues.begin() && present != leagues.end()
                         && std::prev(present)->LeagueDataID == CompetitionID;
    return isBelow && isAmong(&PromotionLog::PromotedClubs) ? Verdict::Won : Verdict::NotThisSeason;
}

void MainChallenge::CompleteChallenge() {
    End(true);
    Game::SaveNextContinue = true;
}
void MainChallenge::FailedChallenge() {
    End(false);
}
void MainChallenge::End(bool won) {
    Completed = true;
    Won = won;
    GameLoopController::Instance.PauseGameLoop(Constants::CHALLENGE_END_SCREEN);
}

int MainChallenge::GetEndSeasonsPlayed() const {
    return SeasonLength - (EndSeasonID - CurrentEndYear());
}
int MainChallenge::GetSeasonAmount() const {
    return std::max(1, EndSeasonID - Game::GameStartDate.year());
}

// --- What the seasons have brought

void MainChallenge::UpdateHistory(int result) {
    const int year = CurrentEndYear();
    const auto season = std::ranges::find(History, year, &SeasonResult::EndYear);
    season == History.end() ? History.push_back({year, result, Club::GetLeagueDataId(OwnClub())})
                            : void(season->Result = result);
}

void MainChallenge::UpdateHistory(const ContinentalComp& competition) {
    if (!ChallengeController::HasHistoryForSeason())
        UpdateHistory(static_cast<int>(competition.GetStageOf(OwnClub())));
}

std::string MainChallenge::GetProgressString(const SeasonResult& season) const {
    if (LeagueChallenge()) return Helpers::GetPlaceText(season.Result);
    if (SubType == ChallengeSubType::Trophies) return std::to_string(season.Result);
    const bool hasEntered = season.Result >= 0 && season.Result < std::ssize(StageKeys)
                            && season.Result != static_cast<int>(ContinentalStage::NotEntered);
    return hasEntered ? GetText(StageKeys[season.Result]) : "–";
}

std::string MainChallenge::GetDescriptionString() const {
    const std::string competition = SubType == ChallengeSubType::ContinentalWin
                                        ? ContinentalComp::GetName(CompetitionID)
                                    : LeagueChallenge() ? LeagueData::GetName(CompetitionID)
                                                        : "";
    return GetText(Description, {{"Competition", competition}, {"number", std::to_string(Requirement)}});
}
std::string MainChallenge::GetSeasonLengthString() const {
    return Translation::Counted("num-seasons", SeasonLength);
}

// --- In the career

void UsersChallenge::InitChallenge() {
    CurrentChallenge->SetProperties();
    InitStartLimitations();
}

void UsersChallenge::InitStartLimitations() {
    Game& game = *Game::instance;
    const ChallengeLimitation& limitation = CurrentChallenge->Limitation;
    const std::vector<int>& players = Club::GetPlayers(OwnClub())->players;
    const auto value = static_cast<int>(limitation.LimitationValue);
    if (limitation.Type == ChallengeLimitations::StartingBalance) {
        ManagedClub& club = Game::CurrentManagedClub();
        club.StartBalance += limitation.LimitationValue - club.Balance;
        club.Balance = limitation.LimitationValue;
    } else if (limitation.Type == ChallengeLimitations::StarPlayerInjured && !players.empty()) {
        const int star = *std::ranges::max_element(players, {}, [&](int player) {
            return Player::GetRatingPrecise(player, game.CurrentDate, false);
        });
        const int type = 501 + Game::Rand.Int(10); // the long ones
        game.g_injuredPlayers->AddPlayerInjury(star, game.CurrentDate, game.CurrentDate.addMonths(value),
                                               type);
    } else if (limitation.Type == ChallengeLimitations::SadPlayers) {
        for (const int player : players) Player::SetBaseMorale(player, value);
    }
}

bool UsersChallenge::HasChallenge(ChallengeSubType subType) const {
    return Game::ChallengeMode && CurrentChallenge && CurrentChallenge->SubType == subType;
}
bool UsersChallenge::HasEnded() const {
    return Game::ChallengeMode && CurrentChallenge && CurrentChallenge->Completed;
}

// The match that wins it may bring the goal that is still missing, too: it counts after the cup is lifted.
void UsersChallenge::GiveMedal() {
    if (!HasEnded() || !CurrentChallenge->Won) return;
    for (OptionalChallenge& optional : CurrentChallenge->OptionalChallenge) optional.CheckProgress(true);
    ChallengeController::AddCompletedChallenge(*CurrentChallenge);
}

void UsersChallenge::CheckLeagueChallenges() {
    if (Game::ChallengeMode && CurrentChallenge && CurrentChallenge->LeagueChallenge())
        CurrentChallenge->CheckChallengeProgress();
}
void UsersChallenge::CheckTrophyChallenge() {
    if (HasChallenge(ChallengeSubType::Trophies)) CurrentChallenge->CheckChallengeProgress();
}
void UsersChallenge::CheckContiChallenge(int competitionID) {
    if (HasChallenge(ChallengeSubType::ContinentalWin) && CurrentChallenge->CompetitionID == competitionID)
        CurrentChallenge->CheckChallengeProgress();
}
void UsersChallenge::CheckWhenSeasonBegins() {
    if (Game::ChallengeMode && CurrentChallenge && !HasEnded() && CurrentChallenge->IsOutOfReach())
        CurrentChallenge->FailedChallenge();
}

void UsersChallenge::UpdateContComp(const ContinentalComp& competition) {
    if (!Game::ChallengeMode || !CurrentChallenge || CurrentChallenge->Completed) return;
    CurrentChallenge->UpdateHistory(competition);
    if (!CurrentChallenge->HaveSeasonsLeft()) CurrentChallenge->FailedChallenge();
}

void UsersChallenge::CheckOptionalChallenges() {
    for (OptionalChallenge& optional : CurrentChallenge->OptionalChallenge) optional.CheckProgress(false);
}
void UsersChallenge::CheckOptionalChallenge(ChallengeOptional kind) {
    if (!Game::ChallengeMode || !CurrentChallenge || Game::instance->DEBUG_TOOLS_PROCESSING) return;
    std::vector<OptionalChallenge>& all = CurrentChallenge->OptionalChallenge;
    const auto optional = std::ranges::find(all, kind, &OptionalChallenge::Type);
    if (optional != all.end()) optional->CheckProgress(false);
}
void UsersChallenge::CheckOptionalMatchChallenges() {
    using enum ChallengeOptional;
    for (const ChallengeOptional kind : {LeaguePoints, ScoreGoals, Unbeaten}) CheckOptionalChallenge(kind);
}
void UsersChallenge::CheckFacilityOpChallenges() {
    using enum ChallengeOptional;
    for (const ChallengeOptional kind :
         {UpgradeClubZone, UpgradeScouting, UpgradeStadium, UpgradeTraining, UpgradeYouthAcademy})
        CheckOptionalChallenge(kind);
}
void UsersChallenge::CompleteDomesticCupObjective() {
    if (!Game::ChallengeMode || !CurrentChallenge) return;
    for (OptionalChallenge& optional : CurrentChallenge->OptionalChallenge) {
        if (optional.Type != ChallengeOptional::DomesticCup || optional.Completed) continue;
        optional.CurrentProgress = optional.Requirement;
        optional.Completed = true;
        Start(Announce(GetText("optional-objective-complete"), GetText(optional.Title)));
    }
}
