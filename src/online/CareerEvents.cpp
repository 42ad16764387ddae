#include "online/CareerEvents.h"

#include "club/ClubObjectives.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "online/NotificationController.h"
#include "platform/EnumNames.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <iterator>

using AnalyticsLogger::LogEvent;
using AnalyticsLogger::Parameters;
using namespace NotificationController;

namespace {

std::string Division(int leagueID) { // "ENGDiv1"
    return fmt::format("{}Div{}", CountryData::GetCode(LeagueData::GetAssocID(leagueID)),
                       LeagueData::GetDivision(leagueID));
}
std::string usersLeague() {
    return "leagueName_" + Division(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
}

const Dictionary<std::string, std::function<std::string()>> Known = {
    {"clubName",
     [] { return fmt::format("clubName_{}", Club::GetClubDataID(Game::GetCurrentUserClubID())); }},
    {"leagueName", usersLeague},
    {"currentLeague", usersLeague},
    {"startingLeague", [] { return "startingLeague_" + Division(Game::instance->g_startLeagueID); }},
    {"gameMode", [] { return Game::ChallengeMode ? "gameMode_Challenge" : "gameMode_Normal"; }},
    {"matchesPlayed",
     [] { return fmt::format("matchesPlayed_{}", Preferences::GetInt(Constants::PREFS_GAMES_PLAYED)); }}};

template <std::size_t Count>
bool isOneOf(const int (&milestones)[Count], int number) {
    return std::ranges::find(milestones, number) != std::end(milestones);
}

} // namespace

Parameters CareerEvents::About(const std::vector<std::string>& names, Parameters parameters) {
    if (!Game::GetCurrentUserClub()) return parameters;
    for (const std::string& name : names) parameters[name] = Known.at(name)();
    return parameters;
}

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
    const Parameters about = About({"clubName", "leagueName", "gameMode"});
    LogEvent("newgame", about);
    if (const std::string* language = languages.find(Translation::Language()))
        LogEvent("newGame_" + *language, about);
}

void CareerEvents::TrackSeasonComplete() {
    const int season = Game::instance->NumSeasonsPlayedThisSave + 1;
    if (!isOneOf({1, 2, 3, 4, 5, 10, 15, 20}, season)) return;
    LogEvent("seasoncomplete_x" + std::to_string(season),
             About(season == 1 ? std::vector<std::string>{"clubName", "leagueName", "gameMode"}
                               : std::vector<std::string>{"clubName", "leagueName"}));
}

void CareerEvents::TrackUsersLeague(const char* event) {
    LogEvent(event, About({"leagueName"}));
}

void CareerEvents::TrackMatchComplete() {
    const int played = Preferences::GetInt(Constants::PREFS_GAMES_PLAYED);
    LogEvent("matchcomplete",
             About({"clubName", "matchesPlayed", "currentLeague", "startingLeague", "gameMode"}));
    if (isOneOf({5, 10, 25, 50, 100, 150, 250, 500}, played))
        LogEvent("matchcomplete_x" + std::to_string(played), About({"clubName"}));
}

void CareerEvents::TrackObjective(const ClubObjectivesData& objective) {
    static constexpr auto types = enums::names<ClubObjectiveType>();
    static constexpr auto subTypes = enums::names<ClubObjectiveSubType>();
    const std::string type(types.at(static_cast<std::size_t>(objective.ObjType)));
    const std::string subType(subTypes.at(static_cast<std::size_t>(objective.SubType)));
    const std::string event = objective.Completed ? "objectiveComplete" : "objectiveFail";
    LogEvent(
        event + (objective.Length == ClubObjectiveLength::Short ? "Short" : "Long"),
        About({"clubName", "leagueName", "startingLeague"},
              {{"objectiveType", "objectiveType_" + type}, {"objectiveName", "objectiveName_" + subType}}));
}

void CareerEvents::TrackPlayerTransfer(int playerID, short clubToID, short clubFromID, int value) {
    const short user = Game::GetCurrentUserClubID();
    const bool signing = clubToID == user, isSale = clubFromID == user && clubToID != 0;
    if (user == 0 || (!signing && !isSale)) return;
    const std::string event = signing ? "playerSigned" : "playerSold";
    if (value == TransferBid::LOAN_AMOUNT) return LogEvent(event + "_Loan");
    if (value == TransferBid::LOAN_RETURN_AMOUNT || value == TransferBid::RESPAWN_AMOUNT) return;

    LogEvent(event);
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

void CareerEvents::TransferWindowOpens() {
    LogEvent("transferwindowopen");
    ScheduleNotification(43'200, Game::GameName,
                         Translation::GetText("push-notification-transfer-window-open-1"),
                         TYPE_TRANSFER_WINDOW_OPEN);
}

void CareerEvents::TransferDeadlineApproaches() {
    ScheduleNotification(21'600, Game::GameName, Translation::GetText("push-notification-transfer-deadline"),
                         TYPE_TRANSFER_WINDOW_CLOSING);
}

void CareerEvents::TransferWindowShuts() {
    LogEvent("transferwindowshut");
    CancelScheduledNotificationsByType(TYPE_TRANSFER_WINDOW_OPEN);
    CancelScheduledNotificationsByType(TYPE_TRANSFER_WINDOW_CLOSING);
}

void CareerEvents::TrackInstantSigning(int playerID, const std::string& product, int credits) {
    LogInGamePurchaseEvent(product, credits);
    const std::string position = Helpers::GetBasicPositionAnalyticString(Player::GetPosition(playerID, true));
    const Dictionary<std::string, const char*> events = {
        {"signplayer", "playerSigned_credits"},
        {"playerspotlight", "playerSigned_spotlight"},
        {"playerspotlightyouth", "playerSigned_youthSpotlight"}};
    LogEvent(events.at(product), {{"creditsSpent", fmt::format("credits_{}", credits)},
                                  {"age", fmt::format("age_{}", Player::GetAge(playerID))},
                                  {"position", "position_" + position}});
}

void CareerEvents::LogInGamePurchaseEvent(const std::string& product, int credits) {
    LogEvent("ingamepurchase", About({"clubName", "startingLeague"},
                                     {{"purchaseItemName", "purchaseItemName_" + product},
                                      {"creditsSpent", fmt::format("spentCredits_{}", credits)}}));
}
