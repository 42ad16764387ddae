#include "players/PlayerData.h"

#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "core/Text.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/condition/InjuredPlayers.h"

using namespace Constants;

PlayerData::PlayerData(const WorldRow& row) {
    using Column = WorldColumns::Player;
    const auto number = [&](int column) { return static_cast<byte>(row.number(column)); };
    Position = row.number(Column::Position);
    PreferredPosition = row.number(Column::PreferredPosition);
    CountryDataID = static_cast<short>(row.number(Column::Country));
    StartRating = CacheRating = number(Column::Rating);
    DateOfBirth = Helpers::FromEpochSeconds(row.number(Column::Born));
    Foot = static_cast<::Foot>(row.number(Column::Foot));
    PhotoFileName = row.text(Column::Photo);
    Height = number(Column::Height);
    Weight = number(Column::Weight);
    Potential = GeneratedPotential = number(Column::Potential);
    InDecline = row.number(Column::Declining) < 0;
    Description = number(Column::Style);
    PlayerDataID = row.number(Column::DataId);
    Surname = row.text(Column::DataId);
    HairColour = number(Column::HairColour);
    HairStyle = number(Column::HairStyle);
    SkinColour = number(Column::Skin);
    FacialHair = number(Column::Beard);
    LastTransferDate = Helpers::FromEpochSeconds(row.number(Column::LastTransfer));
    SquadNo = number(Column::Shirt);
    HiddenAttributes.rawLoyalty = number(Column::Loyalty);
}

void PlayerData::SetAttributeData(const WorldRow& row) {
    using Column = WorldColumns::AttributeRank;
    AttributesRankVotes = static_cast<byte>(row.number(Column::Votes));
    AttributesRank = row.text(Column::Ranks);
}

void PlayerData::LoadNamePack(const std::string& forename, const std::string& surname,
                              const std::string& photo) {
    Forename = forename;
    Surname = surname;
    PhotoFileName = photo;
}

int PlayerData::GetPosition(bool preferred) const {
    return preferred && PreferredPosition != 0 ? PreferredPosition : Position;
}

byte PlayerData::Age() const {
    return Age(Game::instance->CurrentDate);
}

byte PlayerData::Age(DateTime date) const {
    if (date == DateTime::min()) date = Game::instance->CurrentDate;
    return static_cast<byte>(date.wholeYearsSince(DateOfBirth));
}

bool PlayerData::IsInjured() const {
    const InjuredPlayer* injury = Game::instance->g_injuredPlayers->Injuries.find(PlayerId);
    const DateTime now = Game::instance->CurrentDate;
    return injury && injury->Start <= now && !injury->HasEnded(now);
}

bool PlayerData::IsSuspended(int associationID, int competitionType, int competitionID) const {
    if (competitionType == -1 || competitionType == CONST_COMPETITION_TYPE_FRIENDLY || competitionID == -1)
        return false;
    return MatchesBanned(associationID, competitionType, competitionID) > 0;
}

int PlayerData::MatchesBanned(int associationID, int competitionType, int competitionID) const {
    const Dictionary<int, int>* bans = Player::GetBans(associationID, competitionType, competitionID);
    return bans && ClubId != 0 ? bans->get(PlayerId) : 0;
}

void PlayerData::NotAvailableForMatch(int associationID, int competitionType, int competitionID) {
    const bool counts =
        associationID != CONST_NO_ASSOCIATION_CODE && associationID != CONST_RESPAWNED_ASSOCIATION_CODE
        && competitionType != CONST_COMPETITION_TYPE_FRIENDLY && competitionType != -1 && competitionID != -1;
    if (!counts || !Game::instance->g_playerCareerStats.contains(PlayerId)) return;
    PlayerCareerStats::AddToStats(PlayerId, 1, ClubId, competitionID, competitionType, StatType::NotAvail);
}

bool PlayerData::NameContains(std::string_view search) const {
    if (GetRetired()) return false;
    return PlainLetters(Forename + " " + Surname).find(search) != std::string::npos;
}

void PlayerData::CreateNewContract(int wage, DateTime expiry) {
    ContractWage = wage;
    ContractExpiryDate = expiry;
}
