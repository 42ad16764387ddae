#include "world/Club.h"

#include "club/ManagerData.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/matchday/Matchday.h"
#include "core/Translation.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferLeagueData.h"
#include "transfers/TransferProfile.h"
#include "transfers/TransferTransactionsManager.h"
#include "transfers/Transfers.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

namespace {

// Kit designs by the pattern of their shirt: stripes, sleeves, halves, hoops. The others are plain.
const std::vector<std::vector<short>> kitsByStyle = {
    {235, 171, 299, 268, 109, 111, 303, 48,  304, 241, 49,  146, 242, 50,  51,
     52,  85,  277, 53,  86,  278, 54,  55,  57,  58,  59,  91,  60,  252, 61,
     253, 62,  63,  255, 64,  320, 259, 357, 358, 72,  168, 296, 330},
    {172, 108, 204, 44,  45, 46,  79,  47, 80,  145, 82,  149, 150,
     182, 183, 92,  220, 93, 318, 225, 97, 291, 261, 326, 232},
    {238, 14, 16, 177, 17, 273, 305, 18, 19, 308, 20, 276, 247, 87, 317, 356, 69, 70},
    {199, 71, 363, 207, 81, 307, 147, 243, 181, 21, 22, 23, 184, 24, 25, 26, 314, 187},
};

// Associations whose clubs meet in the club world cup, by the continent they play for.
const Dictionary<int, std::vector<int>> associationsOfContinent = {
    {1, {64, 68, 107, 74, 81, 225, 193, 17, 20, 53, 56, 57, 160, 168, 182, 190, 192, 211, 208, 231, 181, 87}},
    {2, {32, 13, 41, 48, 232}},
    {3, {138, 233}},
    {4, {42, 111, 118, 16}}};

const Club* Find(int id) {
    return Game::instance->g_ClubData.find(static_cast<short>(id));
}
const Club& Get(int id) {
    return Game::instance->g_ClubData.at(static_cast<short>(id));
}

template <class T>
T FieldOr(int id, T Club::*field, T otherwise) {
    const Club* club = Find(id);
    return club ? club->*field : otherwise;
}

bool Lists(const std::vector<short>& clubs, short club) {
    return std::ranges::count(clubs, club) > 0;
}

} // namespace

Club::Club() = default;
Club::Club(const Club& other) = default;
Club& Club::operator=(const Club& other) = default;
Club::~Club() = default;

Club::Club(const WorldRow& row) {
    using Column = WorldColumns::Club;
    const auto id = static_cast<short>(row.number(Column::Id));
    CountryDataID = static_cast<short>(row.number(Column::Country));
    StadiumDataID = static_cast<short>(row.number(Column::Stadium));
    YearFounded = static_cast<short>(row.number(Column::Founded));
    Reputation = static_cast<byte>(row.number(Column::Reputation));
    OrigFanbase = CurrentFanbase = row.number(Column::Fans);
    HomeColour1 = row.text(Column::HomeColour);
    HomeColour2 = row.text(Column::HomeTrim);
    AwayColour1 = row.text(Column::AwayColour);
    AwayColour2 = row.text(Column::AwayTrim);
    KitID = static_cast<short>(row.number(Column::Kit));
    AwayKitID = static_cast<short>(row.number(Column::AwayKit));
    KitDesignFilename = row.text(Column::KitDesign);
    KitDesignAwayFilename = row.text(Column::AwayKitDesign);
    ClubDataID = static_cast<short>(row.number(Column::DataId));
    Name = "Club " + std::to_string(row.number(Column::DataId));
    TeamFormation = static_cast<byte>(row.number(Column::Formation));
    TacklingStyle = static_cast<byte>(row.number(Column::Tackling));
    Mentality = static_cast<byte>(row.number(Column::Mentality));
    PassingStyleID = static_cast<byte>(row.number(Column::Passing));
    AttackingStyle = static_cast<byte>(row.number(Column::Attacking));
    TempoID = static_cast<byte>(row.number(Column::Tempo));
    PressingID = static_cast<byte>(row.number(Column::Pressing));
    Captain = static_cast<short>(row.number(Column::Captain));
    ViceCaptain = static_cast<short>(row.number(Column::ViceCaptain));
    CoEfficient = static_cast<byte>(row.number(Column::Coefficient));
    OrigAverageRating = static_cast<byte>(row.number(Column::AverageRating));
    for (int column = Column::BestPlayer; column < Column::BestPlayer + 3; ++column)
        TopPlayers.push_back(static_cast<short>(row.number(column)));
    AssignValidFormationID();
    for (int number = 1; number <= 99; ++number) AvailableSquadNo.push_back(static_cast<byte>(number));

    using namespace TransferLeagueData;
    for (const auto& [leagueID, league] : Game::instance->g_LeagueData) {
        if (!Lists(league.ClubIDs, id)) continue;
        InitLeagueData(league);
        transferTier = LEAGUE_TRANSFER_TIERS.at(static_cast<byte>(leagueID));
        transferTier = std::min(transferTier, CLUB_TRANSFER_TIERS.get(ClubDataID, transferTier));
        return;
    }
    for (const auto& [leagueID, league] : Game::instance->g_UnplayableLeagueData) {
        if (!Lists(league.ClubIDs, id)) continue;
        InitLeagueData(league);
        return;
    }
}

void Club::AssignValidFormationID() {
    static const Dictionary<byte, byte> successors = {{5, 1}, {7, 17}, {18, 17}, {21, 23}, {25, 6}};
    TeamFormation = successors.get(TeamFormation, TeamFormation);
}

void Club::InitLeagueData(const LeagueData& league) {
    AssociationID = league.AssociationID;
    LeagueID = league.LeagueID;
}

void Club::LoadNamePack(const std::string& name, const std::string& shortName, const std::string& fileUrl) {
    Name = name;
    ShortName = shortName;
    LogoFilename = fileUrl;
}

void Club::SetSquadNoAvailability(byte squadNo, bool available) {
    if (squadNo == 0) return;
    if (available) {
        AvailableSquadNo.push_back(squadNo);
    } else if (const auto found = std::ranges::find(AvailableSquadNo, squadNo);
               found != AvailableSquadNo.end()) {
        AvailableSquadNo.erase(found);
    }
}

void Club::removePlayerFromClubTransferList(int playerId, bool isManagedClub) {
    if (const auto found = std::ranges::find(transferlist, playerId); found != transferlist.end()) {
        transferlist.erase(found);
    }
    if (isManagedClub)
        Game::instance->transferInstance->transferListManager.RemovePlayerFromTransferList(playerId);
}

void Club::InitRGYBCodes() {
    for (auto& [id, club] : Game::instance->g_ClubData) {
        club.RGYBCode = static_cast<byte>(Game::instance->Random.GetRand() % 4);
    }
}

void Club::SetSquadNoAvailablity(short clubid, byte squadNo, bool available) {
    if (clubid > 0) Game::instance->g_ClubData.at(clubid).SetSquadNoAvailability(squadNo, available);
}

std::vector<byte>* Club::GetAvailableSquadNo(short clubid) {
    Club* club = Game::instance->g_ClubData.find(clubid);
    return club ? &club->AvailableSquadNo : nullptr;
}

void Club::PostMatch(short clubID, MatchResult result) {
    Club& club = Game::instance->g_ClubData.at(clubID);
    club.winTally = result == MatchResult::Win ? club.winTally + 1 : 0;
    club.unbeatenTally = result == MatchResult::Lose ? 0 : club.unbeatenTally + 1;
}

void Club::populateTransferList(short clubid) {
    if (clubid < 1) return;
    std::vector<int>& list = Game::instance->g_ClubData.at(clubid).transferlist;
    list.clear();
    for (int id : GetPlayers(clubid)->players) {
        const PlayerData& player = Game::instance->g_PlayerData.at(id);
        if (player.SquadStatus == ePlayerSquadStatus::NotNeeded && !player.IsLoanedToClub()
            && !player.IsTransferBanned()) {
            list.push_back(id);
        }
    }
}

void Club::RetirePlayer(int playerId, short clubId, bool refreshClub) {
    Club& club = Game::instance->g_ClubData.at(clubId);
    club.profile->removePlayer(playerId);
    if (refreshClub) club.profile->RefreshClubTopPlayers(clubId);
    club.removePlayerFromClubTransferList(playerId, clubId == Game::GetCurrentUserClubID());
}

std::string Club::GetName(int ID, bool appendClubID) {
    if (ID == 0) return Translation::GetText("free-agent");
    const Club* club = Find(ID);
    if (!club) return "UNKNOWN";
    return appendClubID ? club->Name + " (" + std::to_string(ID) + ")" : club->Name;
}

std::string Club::GetShortName(int ID) {
    const Club& club = Get(ID);
    const std::string& name = club.ShortName.empty() || club.ShortName == "TBC" ? club.Name : club.ShortName;
    std::size_t end = 0;
    for (int letters = 0; letters < 3 && end < name.size(); ++letters) {
        do ++end;
        while (end < name.size() && (name[end] & 0xC0) == 0x80); // the rest of the same letter
    }
    return name.substr(0, end);
}

std::string Club::GetLogoFilename(int ID) {
    return Find(ID) ? Find(ID)->LogoFilename : "";
}
short Club::GetClubDataID(int ID) {
    return FieldOr(ID, &Club::ClubDataID, short{0});
}
byte Club::GetReputation(int ID) {
    return FieldOr(ID, &Club::Reputation, byte{0});
}
short Club::GetCountryDataID(int clubID) {
    return FieldOr(clubID, &Club::CountryDataID, short{0});
}
short Club::GetAssociationID(int clubID) {
    return FieldOr(clubID, &Club::AssociationID, short{2});
}
short Club::GetLeagueDataId(int clubID) {
    return FieldOr(clubID, &Club::LeagueID, short{-1});
}
short Club::GetStadiumDataID(int ID) {
    return FieldOr(ID, &Club::StadiumDataID, short{0});
}
bool Club::GetRichOwners(int clubid) {
    return FieldOr(clubid, &Club::RichOwners, false);
}
byte Club::GetRGYBCode(int clubID) {
    return Get(clubID).RGYBCode;
}

byte Club::GetDivision(int clubID) {
    const LeagueData* league = LeagueData::GetLeague(GetLeagueDataId(clubID));
    return league ? league->Division - 1 : 255;
}

int Club::GetClubsLeagueNumTeams(int ID) {
    return ChosenLeague::GetNumTeams(GetLeagueDataId(ID));
}

int Club::GetManagerID(int clubID) {
    if (clubID == Game::GetCurrentUserClubID()) return 0;
    for (const auto& [id, manager] : Game::instance->g_ManagerData) {
        if (manager.ClubID == clubID) return id;
    }
    return -1;
}

std::optional<int> Club::GetContinentID(int clubID) {
    for (const auto& [continent, associations] : associationsOfContinent) {
        if (std::ranges::count(associations, GetAssociationID(clubID))) return continent;
    }
    return std::nullopt;
}

bool Club::isClubActive(int clubId) {
    const auto id = static_cast<short>(clubId);
    return std::ranges::count(Game::instance->ChosenCountries, GetAssociationID(clubId))
           || Continents::UnplayableTopDivisionsClubListContains(id)
           || ContinentalComp::IsClubLikelyInvolvedInClubWorldCup(id);
}

bool Club::AreRivals(short clubid1, short clubid2) {
    return Lists(Get(clubid1).Rivals, clubid2) || Lists(Get(clubid2).Rivals, clubid1);
}

bool Club::AreBitterRivals(short clubid1, short clubid2) {
    if (clubid1 < 1 || clubid2 < 1) return false;
    return Lists(Get(clubid1).BitterRivals, clubid2) || Lists(Get(clubid2).BitterRivals, clubid1);
}

Colour Club::GetHomePrimaryColour(int clubid) {
    const Club* club = Find(clubid);
    return HexToColour(club ? club->HomeColour1 : "666666");
}

int Club::GetKitStyle(int kitID) {
    for (std::size_t style = 0; style < kitsByStyle.size(); ++style) {
        if (Lists(kitsByStyle[style], static_cast<short>(kitID))) return static_cast<int>(style) + 1;
    }
    return 0;
}
