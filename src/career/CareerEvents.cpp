#include "career/CareerEvents.h"

#include "career/Game.h"
#include "core/PlayerConstants.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "online/AnalyticsLogger.h"
#include "platform/Preferences.h"
#include "players/Player.h"

#include <algorithm>
#include <array>
#include <iterator>

using AnalyticsLogger::LogEvent;
using AnalyticsLogger::Parameters;

namespace {

std::string UsersClub() {
    return Club::GetName(Game::GetCurrentUserClubID());
}
std::string UsersLeague() {
    return LeagueData::GetName(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
}
std::string StartingLeague() {
    return LeagueData::GetName(Game::instance->g_startLeagueID);
}
std::string GameMode() {
    return Game::ChallengeMode ? "challenge" : "career";
}

template <std::size_t Count>
bool IsOneOf(const int (&milestones)[Count], int number) {
    return std::ranges::find(milestones, number) != std::end(milestones);
}

} // namespace

void CareerEvents::TrackNewGame() {
    static const Dictionary<std::string, std::string> languages = {
        {"ko_KR", "Korean"},     {"zh_TW", "ChineseTraditional"},
        {"it_IT", "Italian"},    {"zh_CN", "ChineseSimplified"},
        {"es_ES", "Spanish"},    {"pt_PT", "Portugese"},
        {"ru_RU", "Russian"},    {"fr_FR", "French"},
        {"de_DE", "German"},     {"en_EN", "English"},
        {"nl_NL", "Dutch"},      {"tr_TR", "Turkish"},
        {"id_ID", "Indonesian"}, {"ar_EG", "Arabic"},
        {"th_TH", "Thai"},       {"ja_JP", "Japanese"}};
    const Parameters about = {
        {"clubName", UsersClub()}, {"leagueName", UsersLeague()}, {"gameMode", GameMode()}};
    LogEvent("newgame", about);
    if (const std::string* language = languages.find(Translation::Language()))
        LogEvent("newGame_" + *language, about);
}

void CareerEvents::TrackSeasonComplete() {
    const int season = Game::instance->NumSeasonsPlayedThisSave + 1;
    if (!IsOneOf({1, 2, 3, 4, 5, 10, 15, 20}, season)) return;
    Parameters about = {{"clubName", UsersClub()}, {"leagueName", UsersLeague()}};
    if (season == 1) about["gameMode"] = GameMode();
    LogEvent("seasoncomplete_x" + std::to_string(season), about);
}

void CareerEvents::TrackUsersLeague(const char* event) {
    const LeagueData& league = LeagueData::GetLeagueData(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
    const std::string country = CountryData::GetCode(league.AssociationID);
    LogEvent(event, {{"leagueName", "leagueName_" + country + "Div" + std::to_string(league.Division)}});
}

void CareerEvents::TrackMatchComplete() {
    const int played = Preferences::GetInt(Constants::PREFS_GAMES_PLAYED);
    LogEvent("matchcomplete", {{"clubName", UsersClub()},
                               {"matchesPlayed", std::to_string(Game::instance->NumGamesPlayedThisSave)},
                               {"currentLeague", UsersLeague()},
                               {"startingLeague", StartingLeague()},
                               {"gameMode", GameMode()}});
    if (IsOneOf({5, 10, 25, 50, 100, 150, 250, 500}, played))
        LogEvent("matchcomplete_x" + std::to_string(played), {{"clubName", UsersClub()}});
}

void CareerEvents::TrackObjective(const ClubObjectivesData& objective) {
    constexpr std::array types = {"Comp", "Financial", "Growth"};
    constexpr std::array subTypes = {"WinLeagueShort",
                                     "WinLeagueLong",
                                     "FinishTopPercent",
                                     "PlayOffsShort",
                                     "PlayOffsLong",
                                     "PromotedShort",
                                     "PromotedLong",
                                     "WinContComp",
                                     "QualifyCont",
                                     "AvoidRelegation",
                                     "MaintainLeagueStatus",
                                     "ReduceWage",
                                     "MaintainWage",
                                     "Profit",
                                     "UpgradeStadiumCapacity",
                                     "ClubZoneUpgrade",
                                     "ProfitMaintain",
                                     "UpgradeStadiumLong",
                                     "ClubZoneUpgradeLong",
                                     "MaintainSquadValue",
                                     "YoungPlayerMinsShort",
                                     "MaxStadiumCapacityShort",
                                     "MaxStadiumCapacityLong",
                                     "MaxClubZoneLong",
                                     "YoungPlayerDevelopment",
                                     "SignYoungPlayersShort",
                                     "SignYoungPlayersLong",
                                     "FacilityUpgradeShort",
                                     "FacilityUpgradeLong",
                                     "IncreaseClubValueShort",
                                     "IncreaseClubValueLong",
                                     "YoungPlayerMinsLong",
                                     "ReduceAverageSquadAge"};
    const std::string type = types.at(static_cast<std::size_t>(objective.ObjType));
    const std::string subType = subTypes.at(static_cast<std::size_t>(objective.SubType));
    const std::string event = objective.Completed ? "objectiveComplete" : "objectiveFail";
    LogEvent(event + (objective.Length == ClubObjectiveLength::Short ? "Short" : "Long"),
             {{"objectiveType", "objectiveType_" + type},
              {"objectiveName", "objectiveName_" + subType},
              {"clubName", UsersClub()},
              {"leagueName", UsersLeague()},
              {"startingLeague", StartingLeague()}});
}

void CareerEvents::TrackPlayerTransfer(int playerID, short clubToID, short clubFromID, int value) {
    const short user = Game::GetCurrentUserClubID();
    const bool signing = clubToID == user;
    if (!signing && clubFromID != user) return;
    const std::string event = signing ? "playerSigned" : "playerSold";
    if (value == TransferBid::LOAN_AMOUNT) return LogEvent(event + "_Loan");
    if (value == TransferBid::LOAN_RETURN_AMOUNT || value == TransferBid::RESPAWN_AMOUNT) return;

    if (signing) LogEvent(event);
    if (!signing) LogEvent(event + "_cashTransfer");
    if (signing && clubFromID == 0) LogEvent(event + "_freeTransfer");
    const int age = Player::GetAge(playerID);
    LogEvent(event
             + (age <= 20   ? "_ageUnder21"
                : age <= 24 ? "_age21_24"
                : age <= 30 ? "_age26_30"
                            : "_over30"));
    switch (Player::GetGenericPositionMask(Player::GetPosition(playerID, true))) {
    case Constants::PLAYER_POS_GK:
        return LogEvent(event + "_GK");
    case Constants::PLAYER_POS_D:
        return LogEvent(event + "_Def");
    case Constants::PLAYER_POS_ANY_MID:
        return LogEvent(event + "_Mid");
    default:
        return LogEvent(event + "_Att");
    }
}
