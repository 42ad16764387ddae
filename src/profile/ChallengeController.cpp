#include "profile/ChallengeController.h"

#include "competitions/Season.h"
#include "game/Game.h"
#include "persistence/Archive.h"
#include "persistence/SaveFile.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "world/Club.h"
#include "world/PlayableCountries.h"

#include <algorithm>
#include <array>
#include <optional>

namespace ChallengeController {

namespace {

// --- Which are won

struct ChallengeCompleted {
    int ChallengeID = 0;
    bool OptionalCompleted = false;
    int SeasonLength = 0; // as GetEndSeasonsPlayed counts
    int TrophyAwarded = 0;
    FIELDS(ChallengeID, OptionalCompleted, SeasonLength, TrophyAwarded)
};
struct Wins {
    std::vector<ChallengeCompleted> ChallengesCompleted;
    FIELDS(ChallengesCompleted)
};

constexpr const char* WinsTag = "challenges";
std::array<std::filesystem::path, 2> WinsFiles() { // the same twice
    return {Files::DataFolder() / "KXD_Challenges", Files::DataFolder() / "KXD_Challenges.copy"};
}

std::optional<Wins> unwritten; // the disk was full

void SaveChallengesCompleted(const Wins& wins) {
    const auto [file, copy] = WinsFiles();
    try {
        const std::string content = archive::Write(wins);
        const SaveFile::Entry entries[] = {{WinsTag, content}};
        SaveFile::Write(file, entries);
        Files::Copy(file, copy);
        unwritten.reset();
    } catch (const std::exception& error) {
        Debug::LogException("The challenges that were won", error);
        unwritten = wins;
    }
}

// A damaged list is set aside, and made anew from the other.
Wins LoadChallengesCompleted() {
    if (const auto waiting = unwritten) SaveChallengesCompleted(*waiting);
    if (unwritten) return *unwritten;
    const auto files = WinsFiles();
    const bool areTheSame = Files::Read(files[0]) == Files::Read(files[1]);
    for (const std::filesystem::path& file : files) {
        if (!std::filesystem::exists(file)) continue;
        try {
            Wins wins;
            archive::Read(wins, SaveFile::Read(file, WinsTag));
            if (!areTheSame) SaveChallengesCompleted(wins);
            return wins;
        } catch (const std::exception& error) {
            Debug::LogException("The challenges that were won", error);
            Files::SetAside(file);
        }
    }
    return {};
}

// --- The running one

const MainChallenge* Running() {
    if (!Game::ChallengeMode || !Game::instance->UsersChallenge->CurrentChallenge) return nullptr;
    return &*Game::instance->UsersChallenge->CurrentChallenge;
}

Dictionary<std::string, ChallengeReward> rewards;

} // namespace

std::vector<ChallengeData> GetChallengeList() {
    auto categories =
        json::read<std::vector<ChallengeData>>(json::Value::parse(Files::ReadResource("ChallengeJson.json")));
    std::erase_if(categories, [](const ChallengeData& category) { return !category.Enabled; });
    for (ChallengeData& category : categories) {
        for (MainChallenge& challenge : category.ChallengeList)
            challenge.ClubID = Game::instance->g_ClubDataIDLookup.at(challenge.ClubID);
    }
    return categories;
}

// All countries of the continent are played, as in any career that begins there.
void Prepare(const ChallengeData& category, const MainChallenge& challenge) {
    Game& game = *Game::instance;
    game.ChosenCountries = PlayableCountries::TogetherWith(Club::GetAssociationID(challenge.ClubID));
    *game.UsersChallenge = {category.ChallengeID, category.Title, category.Description, challenge};
    Game::ChallengeMode = true;
}

void SetRewardsFromMetaData(const nlohmann::ordered_json& received) {
    rewards = json::read<Dictionary<std::string, ChallengeReward>>(received);
}
const ChallengeReward* GetReward(const std::string& rewardID) {
    return rewards.find(rewardID);
}
const std::string& RewardIDOf(const MainChallenge& challenge, ChallengeTrophy trophy) {
    return trophy == ChallengeTrophy::Bronze   ? challenge.BronzeRewardID
           : trophy == ChallengeTrophy::Silver ? challenge.SilverRewardID
                                               : challenge.GoldRewardID;
}

void CheckWins() {
    LoadChallengesCompleted();
}
ChallengeTrophy GetBestCompletedTrophyForChallenge(int challengeID) {
    const std::vector<ChallengeCompleted> wins = LoadChallengesCompleted().ChallengesCompleted;
    const auto win = std::ranges::find(wins, challengeID, &ChallengeCompleted::ChallengeID);
    return win == wins.end() ? ChallengeTrophy::None : static_cast<ChallengeTrophy>(win->TrophyAwarded);
}

// Gold is for those who do more than they must.
ChallengeTrophy GetTrophyAwarded(const MainChallenge& challenge) {
    using enum ChallengeTrophy;
    const bool isShort = challenge.SeasonLength == 1;
    const bool hasDoneMore =
        !challenge.OptionalChallenge.empty() && challenge.OptionalChallenge.front().Completed;
    if (!hasDoneMore) return isShort ? Silver : Bronze;
    return isShort || challenge.GetEndSeasonsPlayed() < challenge.SeasonLength ? Gold : Silver;
}

void AddCompletedChallenge(const MainChallenge& won) {
    const ChallengeTrophy trophy = GetTrophyAwarded(won);
    if (GetBestCompletedTrophyForChallenge(won.ID) >= trophy) return;
    Wins wins = LoadChallengesCompleted();
    std::erase_if(wins.ChallengesCompleted,
                  [&](const ChallengeCompleted& win) { return win.ChallengeID == won.ID; });
    const bool hasDoneMore = !won.OptionalChallenge.empty() && won.OptionalChallenge.front().Completed;
    wins.ChallengesCompleted.push_back(
        {won.ID, hasDoneMore, won.GetEndSeasonsPlayed(), static_cast<int>(trophy)});
    SaveChallengesCompleted(wins);
}

bool HasChallengeLimitation(ChallengeLimitations limitation) {
    const MainChallenge* challenge = Running();
    return challenge && challenge->Limitation.Type == limitation;
}

bool TransferLimitationApplies(int playerID) {
    const MainChallenge* challenge = Running();
    const short club = Game::GetCurrentUserClubID();
    if (!challenge || Player::GetClubIDLoanParent(playerID) == club) return false;
    const ChallengeLimitation& limitation = challenge->Limitation;
    switch (limitation.Type) {
    case ChallengeLimitations::SignUnder:
        return Player::GetAge(playerID) > limitation.LimitationValue;
    case ChallengeLimitations::SignOwnLeague:
        return Player::GetLeagueDataId(playerID) != Club::GetLeagueDataId(club);
    case ChallengeLimitations::SignRating:
        return Player::GetDisplayRating(playerID) > limitation.LimitationValue;
    case ChallengeLimitations::SignHomeGrown:
        return Player::GetCountryDataID(playerID) != Club::GetCountryDataID(club);
    default:
        return false;
    }
}

int ApplyMoraleLimitation(int morale) {
    if (!HasChallengeLimitation(ChallengeLimitations::SadPlayers)) return morale;
    return static_cast<int>(Running()->Limitation.LimitationValue);
}

void CheckDomesticCupChallenge(int associationID) {
    if (associationID == Game::GetCurrentUserClubAssociation())
        Game::instance->UsersChallenge->CheckOptionalChallenge(ChallengeOptional::DomesticCup);
}

void CheckTrophyChallenge(short winnerClubID) {
    if (winnerClubID == Game::GetCurrentUserClubID()) Game::instance->UsersChallenge->CheckTrophyChallenge();
}

void CheckChallengeAfterMatch() {
    UsersChallenge& challenge = *Game::instance->UsersChallenge;
    if (challenge.HasChallenge(ChallengeSubType::WinLeague)) challenge.CheckLeagueChallenges();
}

bool HasHistoryForSeason() {
    const MainChallenge* challenge = Running();
    const int year = Season::GetEndYear(Season::GetCurrentSeasonID());
    return challenge
           && std::ranges::count(challenge->History, year, &MainChallenge::SeasonResult::EndYear) > 0;
}

} // namespace ChallengeController
