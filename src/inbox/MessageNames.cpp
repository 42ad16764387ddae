#include "inbox/MessageNames.h"

#include "club/ClubConfidence.h"
#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "club/SeasonJudge.h"
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "data/InjuriesData.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "players/squad/PlayerSquadStatus.h"
#include "profile/UsersChallenge.h"
#include "tactics/FormationData.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/Sponsor.h"
#include "world/StadiumData.h"
#include "world/Staff.h"

#include <algorithm>
#include <fmt/format.h>

using Translation::GetText;

namespace {

// Of several values for one name the first holds.
class Names {
  public:
    Translation::Placeholders proper; // the same in every language
    Translation::Placeholders values = proper;

    void Add(std::initializer_list<const char*> names, const std::string& value) {
        for (const char* name : names) {
            if (!values.contains(name)) values[name] = value;
        }
    }
    void AddProper(std::initializer_list<const char*> names, const std::string& value) {
        for (const char* name : names) {
            if (!values.contains(name)) proper[name] = value;
        }
        Add(names, value);
    }
    // A figure that would be another one today
    int OfThatDay(const char* name, int value) {
        AddProper({name}, std::to_string(value));
        return std::stoi(values.at(name));
    }
    void AddClub(std::initializer_list<const char*> names, int clubID) {
        if (clubID > 0) AddProper(names, Club::GetName(clubID));
    }
    void AddDate(std::initializer_list<const char*> names, DateTime date) {
        if (date != DateTime::min()) Add(names, Helpers::GetDateInWords(date));
    }
    void AddMoney(std::initializer_list<const char*> names, double amount) {
        Add(names, Helpers::GetValueText(amount));
    }
};

// --- A match

struct Outcome {
    short winner, loser;
    bool decided;
};

Outcome OutcomeOf(const MessageFixture& match) {
    if (const short loser = match.loserOfTwoLegs; loser != 0)
        return {loser == match.homeClubId ? match.awayClubId : match.homeClubId, loser, true};
    const std::pair home{match.homeScore, match.homePenalties}, away{match.awayScore, match.awayPenalties};
    if (away > home) return {match.awayClubId, match.homeClubId, true};
    return {match.homeClubId, match.awayClubId, home != away};
}

// The winner's goals first, as one says it.
std::string WinningScore(const MessageFixture& match) {
    const auto [home, away] =
        match.loserOfTwoLegs != 0 ? match.goalsInTwoLegs : std::array{match.homeScore, match.awayScore};
    const std::string score = Translation::ShortScore(std::max(home, away), std::min(home, away));
    if (home != away || match.homePenalties == match.awayPenalties) return score;
    const auto [few, many] = std::minmax(match.homePenalties, match.awayPenalties);
    return GetText("score-after-shoot-out",
                   {{"Score", score}, {"Kicks", Translation::ShortScore(many, few)}});
}

void AddMatch(Names& names, const MessageFixture& match) {
    const short user = Game::GetCurrentUserClubID();
    const bool away = user == match.awayClubId;
    const Outcome outcome = OutcomeOf(match);
    names.Add({"day name"}, Helpers::GetLongDayName(match.Date.dayOfWeek()));
    names.AddDate({"Date"}, match.Date);
    names.Add({"Country"}, CountryData::GetName(match.countryid));
    names.Add({"Competition Name", "Comp Name", "Cup Name"},
              Helpers::getCompetitionName(match.competitiontype, match.competitionid));
    names.AddClub({"Team", "Opponent Club Name", "Opposition Club Name"},
                  away ? match.homeClubId : match.awayClubId);
    if (outcome.decided) names.AddClub({"Club Name"}, outcome.winner);
    names.AddClub({"Club Name 1", "Winning Club Name"}, outcome.winner);
    names.AddClub({"Club Name 2", "Losing Club Name"}, outcome.loser);
    names.Add({"Home Stadium"}, StadiumData::GetName(Club::GetStadiumDataID(outcome.winner)));
    names.Add({"Score"}, Translation::ShortScore(match.homeScore, match.awayScore));
    names.Add({"Own Score"}, away ? Translation::ShortScore(match.awayScore, match.homeScore)
                                  : Translation::ShortScore(match.homeScore, match.awayScore));
    names.Add({"Winning Score"}, WinningScore(match));
    names.AddClub({"Home Club ID"}, match.homeClubId);
    names.AddClub({"Away Club ID"}, match.awayClubId);
    names.Add({"vs"}, GetText("Versus"));
    names.Add({"Stadium Name"}, StadiumData::GetName(match.stadiumid));
    names.Add({"Venue"},
              GetText("mail-venue-"
                      + Helpers::GetVenue({match.homeClubId, match.awayClubId}, match.stadiumid, user)));
}

void AddMatch(Names& names, const MatchMessage& about, MessageID id) {
    const MessageFixture& match = about.MessageFixture;
    if (id == MessageID::Cup_Bye_Recieved) {
        const MessageCup& cup = about.MessageCup;
        names.Add({"Cup Name"}, CupData::GetName(cup.CupDataID));
        if (const Cup* running = Game::instance->g_season->GetCupFromID(cup.CupDataID))
            names.Add({"Round Name"}, running->GetRoundName(cup.CurrentRound));
    }
    if (id == MessageID::Cup_Knocked_Out) names.AddClub({"Club From Name"}, OutcomeOf(match).loser);
    if (match.homeClubId > 0) AddMatch(names, match);
    if (about.PrizeMoney >= 0) names.AddMoney({"Amount", "Prize Money"}, about.PrizeMoney);
    if (id == MessageID::Scout_Next_Opposition) {
        const std::string name = FormationData::GetName(about.Formation);
        names.Add({"Formation"}, name.substr(0, name.find(' '))); // its variants end in a letter
    }
    names.Add({"Cup Round Number", "Round Number"}, std::to_string(about.MessageCup.CurrentRound + 1));
}

// --- A player

void AddInjury(Names& names, const Injury& injury) {
    const InjuriesData::InjuryType* type = InjuriesData::injuries().find(injury.type);
    if (type) names.Add({"Injury Name"}, GetText(type->key));
    names.Add({"Injury Length"}, Helpers::GetDaysOrWeeks(injury.length));
}

void AddBid(Names& names, const TransferBid& bid) {
    names.AddMoney({"Fee"}, std::max(0, bid.amount)); // in short, as the papers write it
    if (bid.amount < 0) return;                       // no fee: a loan, or a new contract
    const bool hasPrice = bid.suggestedAmount > 0;
    names.Add({"Value"}, Helpers::GetLongValueText(hasPrice ? bid.suggestedAmount : bid.amount));
    names.Add({"Amount"}, Helpers::GetLongValueText(bid.amount));
}

void AddContract(Names& names, const ContractMessage& contract) {
    names.Add({"Value"}, Helpers::GetLongValueText(contract.DemandedWages)); // as the talks name it
    const bool named = contract.PreferredClub > 0;
    names.Add({"Preferred Club"},
              named ? Club::GetName(contract.PreferredClub) : GetText("mail-another-club"));
}

// A continental competition has bans of its own.
void AddBan(Names& names, const BanMessage& ban) {
    const bool isNational = ban.CompetitionType != Constants::CONST_COMPETITION_TYPE_CONTINENTAL;
    const std::string where = isNational
                                  ? GetText("mail-ban-domestic")
                                  : Helpers::getCompetitionName(ban.CompetitionType, ban.CompetitionID);
    names.Add({"Ban Length"},
              GetText(ban.BanLength == 1 ? "mail-ban-one" : "mail-ban-more",
                      {{"number", std::to_string(ban.BanLength)}, {"Competition Name", where}}));
}

void AddGameTime(Names& names, int playerID) {
    const GameTimeConcernsCalculator::Matches matches = GameTimeConcernsCalculator::CountMatches(playerID);
    names.AddProper({"Fit Matches"}, std::to_string(matches.fit));
    const int played = names.OfThatDay("Played", matches.played);
    names.Add({"Played Matches"}, played ? std::to_string(played) : GetText("mail-played-none"));
}

void AddPlayer(Names& names, const PlayerMessage& about) {
    const int id = about.PlayerId;
    if (id > 0) {
        names.AddProper({"Player Name", "Player Name 1", "Player", "Player Surname"},
                        Player::GetSurname(id, true));
        names.AddProper({"Player Full Name"}, Player::GetName(id, true));
    }
    if (const PlayerData* player = Player::Find(id)) { // he may have retired since
        names.Add({"Squad Status"}, PlayerSquadStatus::GetStatusString(player->SquadStatus));
        names.Add({"Transfer details"}, MessageNames::TransferKeyPoints(id));
        if (about.IsConcernType) AddGameTime(names, id);
    }
    if (about.Contract) AddContract(names, *about.Contract);
    if (about.MessageTransfer) AddBid(names, *about.MessageTransfer);
    if (about.PlayerInjury) AddInjury(names, *about.PlayerInjury);
    if (about.MessageBan) AddBan(names, *about.MessageBan);
    names.AddClub({"Club Name", "Club Name 1"}, about.ClubID);
    names.AddClub({"Club Name 2", "Parent Club Name", "Opponent Club Name"}, about.ClubID2);
    names.AddClub({"Club From Name"}, about.ClubFromID);
    names.AddClub({"Club To Name"}, about.ClubToID);
    if (about.ClubToID == 0) names.Add({"Club To Name"}, GetText("mail-no-club"));
    names.AddDate({"Date"}, about.MessageDate);
}

// Staff have no names of their own; their records travel as a player's do.
void AddStaff(Names& names, const PlayerMessage& about) {
    constexpr const char* jobs[] = {"mail-staff-assistant", "mail-staff-coach", "mail-staff-scout",
                                    "mail-staff-physio"};
    names.Add({"Staff"}, GetText(jobs[std::clamp(Staff::GetType(about.PlayerId), 0, 3)]));
    PlayerMessage others = about;
    others.PlayerId = 0;
    AddPlayer(names, others);
}

bool IsAboutStaff(MessageID id) {
    return id >= MessageID::Staff_Transfer_Broke_Down && id <= MessageID::Staff_Transfer_Released;
}

// --- The club

std::string BoardExpectations(Names& names) {
    const Game& game = *Game::instance;
    if (Game::ChallengeMode && game.UsersChallenge->CurrentChallenge)
        return game.UsersChallenge->CurrentChallenge->GetDescriptionString();
    const int aim = names.OfThatDay("Aim", static_cast<int>(game.ManagedClubProfile->SeasonObjective));
    const int league = names.OfThatDay("League", Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
    return SeasonJudge::GetAimText(static_cast<OverallObjective>(aim), league);
}

std::string OwnPlayers(int count) {
    const char* key = count == 0   ? "mail-own-players-none"
                      : count == 1 ? "mail-own-players-one"
                                   : "mail-own-players-more";
    return GetText(key, {{"number", std::to_string(count)}});
}

void AddMoneyOf(Names& names, const ClubMessage& about) {
    if (about.PrizeMoney > 0) names.AddMoney({"Prize Money", "Amount"}, about.PrizeMoney);
    if (about.Balance != 0) // as the sponsors' and the finances' pages write it
        names.Add({"value"}, Helpers::GetValueTextPrecise(std::abs(about.Balance)));
    const BudgetMessageData& budget = about.BudgetData;
    if (budget.TVRevenue == 0 && budget.SeasonTicketRevenue == 0) return;
    names.Add({"tv revenue"}, Helpers::GetValueTextPrecise(budget.TVRevenue));
    names.Add({"season ticket revenue"}, Helpers::GetValueTextPrecise(budget.SeasonTicketRevenue));
    names.AddMoney({"number"}, names.OfThatDay("Trait Budget", Economy::GetStartBalanceManagerIncrease(
                                                                   Game::GetCurrentUserClubID())));
}

void AddCompetition(Names& names, const ClubMessage& about) {
    if (about.LeagueID > 0) names.Add({"League Name"}, LeagueData::GetName(about.LeagueID));
    if (about.CompetitionType < 0 || about.CompetitionID < 0) return;
    names.Add({"Competition Name", "Comp Name"},
              Helpers::getCompetitionName(about.CompetitionType, about.CompetitionID));
}

void AddSponsor(Names& names, const ClubMessage& about) {
    if (about.SponsorID > 0) names.Add({"Sponsor Name"}, SponsorData::GetName(about.SponsorID));
    if (about.MonthsRemaining > 0) names.Add({"months remaining"}, std::to_string(about.MonthsRemaining));
}

void AddClub(Names& names, const ClubMessage& about) {
    AddCompetition(names, about);
    AddMoneyOf(names, about);
    AddSponsor(names, about);
    for (std::size_t i = 0; i < about.ClubIDs.size(); ++i)
        names.AddClub({fmt::format("Team Name {}", i + 1).c_str()}, about.ClubIDs[i]);
    names.AddClub({"Club Name", "Club", "Club From Name"},
                  about.ClubId > 0 ? about.ClubId : Game::GetCurrentUserClubID());
    names.AddClub({"Opponent Club Name"}, about.ClubId2);
    if (about.LeaguePosition > 0) names.Add({"Position"}, Helpers::GetOrdinalString(about.LeaguePosition));
    names.AddDate({"Date", "Semi-Final Date"}, about.MessageDate);
    names.AddDate({"Final Date", "Next Payment Date"}, about.ExtraMessageDate);
    if (about.ExtraMessageDate != DateTime::min())
        names.Add({"day of the month"}, Helpers::GetOrdinalString(about.ExtraMessageDate.day()));
    names.Add({"Own Players"}, OwnPlayers(about.OwnPlayerCount));
}

// --- What every text may use

void AddUser(Names& names, DateTime today) {
    const int association = Game::GetCurrentUserClubAssociation();
    const std::string season = Season::GetCurrentSeasonID();
    names.AddClub({"Managed Club Name"}, Game::GetCurrentUserClubID());
    names.AddProper({"Manager Name"}, ManagerData::GetName(0));
    names.Add({"Country Name", "Country Nationality"}, CountryData::GetName(association));
    names.Add({"Nationality"}, CountryData::GetNationality(association));
    names.AddProper({"Season Name", "Season ID", "Year/Year"}, season);
    names.Add({"Month Name"}, Helpers::GetFullMonthName(today.addDays(-1).month()));
}

void AddAwards(Names& names) {
    constexpr std::pair<const char*, const char*> awards[] = {
        {"Club Player of the Month", "club-player-month"},
        {"Club Player of the Year", "club-player-year"},
        {"World Player of the Year", "world-player-year"},
        {"World Goalkeeper of the Year", "world-goalkeeper-year"},
        {"Continental Team of the Year", "conti-team-year"}};
    for (const auto& [name, key] : awards) names.Add({name}, GetText(key));
    names.Add({"Goal"}, "Touchline");
    names.Add({"Goal 50"}, GetText("zava50"));
    names.Add({"ZaDo"}, GetText("best-u19"));
}

} // namespace

short MessageNames::WinnerOf(const MessageFixture& match) {
    return OutcomeOf(match).winner;
}

Translation::Placeholders MessageNames::Of(Message& about) {
    Names names{about.Wording.Names};
    AddMatch(names, about.Match, about.TemplateID);
    if (IsAboutStaff(about.TemplateID)) {
        AddStaff(names, about.Player);
    } else {
        AddPlayer(names, about.Players.empty() ? about.Player : about.Players.front());
    }
    AddClub(names, about.Club);
    AddUser(names, about.Date);
    if (about.TemplateID == MessageID::New_Appointment)
        names.Add({"Board Expectations"}, BoardExpectations(names));
    AddAwards(names);
    about.Wording.Names = std::move(names.proper);
    return std::move(names.values);
}

const Dictionary<int, std::string>& MessageNames::MediaPartners() {
    static const Dictionary<int, std::string> partners = {{1, "Full Time"},
                                                          {3, "Terrace Talk"},
                                                          {4, "The Back Page"},
                                                          {5, "Touchline"},
                                                          {6, "Matchday Herald"}};
    return partners;
}

namespace {

// Is he on the list although he is one of the user's five best?
bool IsAmongTheBest(int playerID) {
    const std::vector<int> best = Club::GetTopPlayers(Game::GetCurrentUserClubID(), 5);
    return std::ranges::count(best, playerID) > 0;
}

} // namespace

std::string MessageNames::TransferKeyPoints(int playerID) {
    const PlayerData* player = Player::Find(playerID);
    if (!player) return "";
    std::string text = GetText(PlayerSquadStatus::RoleText(*player)) + "\n";
    if (Player::IsOnTransferList(playerID))
        text += GetText(IsAmongTheBest(playerID) ? "moral-transfer-listed" : "mail-transfer-listed") + "\n";
    return Translation::TemplateReplace(text + GetText("mail-contract-until"),
                                        {{"Player Name", Player::GetName(playerID)},
                                         {"Club Name", Club::GetName(player->ClubId)},
                                         {"Date", Helpers::GetDateInWords(player->ContractExpiryDate)}});
}
