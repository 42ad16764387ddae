#include "persistence/SQLiteService.h"

#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "persistence/Archive.h"
#include "persistence/CareerHistory.h"
#include "platform/Database.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <sqlite3.h>
#include <zlib.h>

#include <algorithm>
#include <utility>

using namespace Constants;

namespace {

CareerHistory& History() {
    return *Game::instance->g_history;
}

std::filesystem::path FileOf(int slot) {
    return Files::DataFolder() / ("KXD_" + std::to_string(slot) + ".db");
}

std::filesystem::path CopyOf(int slot) {
    return Files::DataFolder() / ("KXD_" + std::to_string(slot) + ".copy.db");
}

// A file that is only locked, or that the disk has no room for, may be sound.
bool IsDamage(const SQLite::Exception& error) {
    return error.getErrorCode() == SQLITE_NOTADB || error.getErrorCode() == SQLITE_CORRUPT;
}

// What a program that was killed has left to undo. It would ruin any other file in this place.
std::filesystem::path JournalOf(std::filesystem::path file) {
    return file += "-journal";
}

void Remove(const std::filesystem::path& file) {
    std::error_code error;
    std::filesystem::remove(file, error);
    if (error) Debug::LogError("Deleting " + file.string() + ": " + error.message());
}

// As a database keeps it; 0 for a career without an id.
std::int32_t OwnerNumber(const std::string& career) {
    const auto* bytes = reinterpret_cast<const Bytef*>(career.data());
    return static_cast<std::int32_t>(crc32(0, bytes, static_cast<uInt>(career.size())));
}

template <class Row>
void Add(Row row) {
    History().tables.Of<Row>().recent.push_back(std::move(row));
}

// Rows after the last stored one are left from a career that was not saved. What the first file can't tell,
// locked or damaged, the copy beside it can.
template <class Row, class... Conditions>
std::vector<Row> Stored(const Conditions&... conditions) {
    CareerHistory& history = History();
    const int stored = history.tables.Of<Row>().stored;
    std::vector<Row> rows;
    for (const std::filesystem::path& file : {FileOf(history.slot), CopyOf(history.slot)}) {
        if (stored == 0 || !std::filesystem::exists(file)) continue;
        try {
            // Not for reading only: a program that was killed while it wrote has left something to undo.
            Database database(file);
            const std::int32_t owner = database.GetOwner();
            if (owner != 0 && owner != OwnerNumber(history.career)) continue;
            std::vector<Row> found = database.Where<Row>(conditions...);
            std::erase_if(found, [&](const Row& row) { return row.Id > stored; });
            if (found.size() > rows.size()) rows = std::move(found);
            if (database.HasReadAll()) break;
        } catch (const std::exception& error) {
            Debug::LogException("Reading " + file.string(), error);
        }
    }
    return rows;
}

template <class Row, class... Conditions>
std::vector<Row> Where(const Conditions&... conditions) {
    std::vector<Row> rows = Stored<Row>(conditions...);
    std::ranges::copy_if(History().tables.Of<Row>().recent, std::back_inserter(rows),
                         [&](const Row& row) { return (conditions(row) && ...); });
    return rows;
}

void ForgetWhatIsStored(CareerHistory& history) {
    if (!history.lastSave || !history.lastSave->isStored) return;
    history.tables.ForEach([&]<class Row>(HistoryTable<Row>& table) {
        const HistoryTable<Row>& saved = history.lastSave->tables.Of<Row>();
        const int stored = saved.stored + static_cast<int>(saved.recent.size());
        table.recent.erase(table.recent.begin(), table.recent.begin() + stored - table.stored);
        table.stored = stored;
    });
}

// Nobody can look up any more what a retired player did on the pitch. Whoever retired since the last save
// plays on in that one, which may be needed again. The last row stays: it tells that the others were there.
void ForgetRetiredPlayers(Database& database, HistoryTables& tables) {
    constexpr int AtOnce = 100'000; // older versions have kept them all, and nobody waits for long
    try {
        database.Begin();
        database.DeleteMatches<CareerItemRec, RetiredPlayerRec>("PlayerId", tables.Of<CareerItemRec>().stored,
                                                                tables.Of<RetiredPlayerRec>().stored, AtOnce);
        database.Commit();
        database.Shrink();
    } catch (const SQLite::Exception& error) { // a full disk has room for the new rows, but not for this
        if (IsDamage(error)) throw;
        Debug::LogException("Forgetting retired players", error);
    }
}

void Write(const std::filesystem::path& file, HistorySave& past) {
    Database database(file);
    database.Begin();
    database.SetOwner(OwnerNumber(past.career));
    past.tables.ForEach([&]<class Row>(HistoryTable<Row>& table) {
        database.CreateTable<Row>();
        database.DeleteAfter<Row>(table.stored);
        int key = table.stored;
        for (Row& row : table.recent) row.Id = ++key;
        database.InsertAll(table.recent);
    });
    database.CreateIndex<CareerItemRec>("PlayerId");
    database.CreateIndex<RetiredPlayerRec>("PlayerId");
    for (const char* column : {"PlayersIn", "ClubIDOld", "ClubIDNew", "Date"})
        database.CreateIndex<TransferHistoryRec>(column);
    database.CreateIndex<PlayerAwardRec>("PlayerId");
    database.CreateIndex<PlayerAwardRec>("SeasonId");
    database.Commit();
    ForgetRetiredPlayers(database, past.tables);
}

int CountStored(HistoryTables& tables) {
    int stored = 0;
    tables.ForEach([&](const auto& table) { stored += table.stored; });
    return stored;
}

void AddWhatOlderVersionsLack(Database& database, HistoryTables& tables) {
    database.Begin(); // else each look at a column locks the file
    tables.ForEach([&]<class Row>(const HistoryTable<Row>&) { database.CreateTable<Row>(); });
    database.Commit();
}

bool HasAll(Database& database, HistorySave& past) {
    bool hasAll = true;
    past.tables.ForEach([&]<class Row>(const HistoryTable<Row>& table) {
        hasAll = hasAll && database.LastId<Row>() >= table.stored;
    });
    return hasAll;
}

// At a glance: whoever meets a damaged page turns to the other file.
bool IsUpToDate(const std::filesystem::path& file, HistorySave& past) {
    if (past.career.empty() || !std::filesystem::exists(file)) return false;
    try {
        Database database(file);
        AddWhatOlderVersionsLack(database, past.tables);
        return database.GetOwner() == OwnerNumber(past.career) && HasAll(database, past);
    } catch (const SQLite::Exception&) {
        return false;
    }
}

// One that has missed a save, or is new, is made from the first.
void WriteCopy(HistorySave& past) {
    const std::filesystem::path copy = CopyOf(past.slot);
    try {
        if (IsUpToDate(copy, past)) return Write(copy, past);
    } catch (const SQLite::Exception& error) {
        Debug::LogWarning(copy.string() + " is made anew: " + error.what());
    }
    if (Database(FileOf(past.slot)).IsSound()) Files::Copy(FileOf(past.slot), copy);
}

// Databases of older versions don't say whose they are. But the rows of the last save are in the save as
// well: another career has others there, or another number of rows.
bool GoesWith(Database& database, HistorySave& past) {
    bool isLonger = false, hasTheSame = false, hasOthers = false;
    past.tables.ForEach([&]<class Row>(const HistoryTable<Row>& table) {
        const std::vector<Row> next = database.Where<Row>(Is(&Row::Id, table.stored + 1));
        isLonger = isLonger || !next.empty();
        if (next.empty() || table.recent.empty()) return;
        Row saved = table.recent.front();
        saved.Id = table.stored + 1;
        (archive::Write(saved) == archive::Write(next.front()) ? hasTheSame : hasOthers) = true;
    });
    return HasAll(database, past) && !hasOthers && (hasTheSame || !isLonger);
}

// An old one in the career's own slot needs no proof, but some rows.
bool IsItsOwn(Database& database, HistorySave& past, bool isInItsSlot) {
    const std::int32_t owner = database.GetOwner();
    if (owner != 0 && !past.career.empty()) return owner == OwnerNumber(past.career);
    bool hasRows = true;
    past.tables.ForEach([&]<class Row>(const HistoryTable<Row>& table) {
        hasRows = hasRows && (table.stored == 0 || database.LastId<Row>() > 0);
    });
    return hasRows && (isInItsSlot || GoesWith(database, past));
}

enum class Holds { Nothing, Part, All };

// What a file has of this past
Holds LookInto(const std::filesystem::path& file, HistorySave& past, bool isInItsSlot) {
    if (!std::filesystem::exists(file)) return Holds::Nothing;
    try {
        Database database(file);
        const bool isSound = database.IsSound();
        AddWhatOlderVersionsLack(database, past.tables);
        if (!isSound || !IsItsOwn(database, past, isInItsSlot)) return Holds::Nothing;
        return HasAll(database, past) ? Holds::All : Holds::Part;
    } catch (const SQLite::Exception& error) {
        return IsDamage(error) ? Holds::Nothing : Holds::All;
    }
}

void SetAside(const std::filesystem::path& file) {
    if (std::filesystem::exists(file)) Files::SetAside(file);
    Remove(JournalOf(file));
}

// The first file that has it all: in the career's slot, else in that which the career names. Whoever has lost
// his past goes on with what he has gathered since.
std::filesystem::path FindFile(HistorySave& past, int namedSlot) {
    std::filesystem::path best;
    for (const int slot : {past.slot, namedSlot}) {
        for (const std::filesystem::path& file : {FileOf(slot), CopyOf(slot)}) {
            const Holds content = LookInto(file, past, past.slot == namedSlot);
            if (content == Holds::All) return file;
            if (content == Holds::Part && best.empty()) best = file;
        }
    }
    return best;
}

void Mend(HistorySave& past, int namedSlot) {
    const std::filesystem::path file = FileOf(past.slot), found = FindFile(past, namedSlot);
    if (found == file) return;
    SetAside(file);
    if (!found.empty()) Files::Copy(found, file);
}

} // namespace

std::shared_ptr<HistorySave> SQLiteService::BeginSave(int slot) {
    CareerHistory& history = History();
    ForgetWhatIsStored(history);
    if (slot != history.slot) {
        history.tables.ForEach([]<class Row>(HistoryTable<Row>& table) { table = {0, Where<Row>()}; });
        history.slot = slot;
    }
    return history.lastSave = std::make_shared<HistorySave>(slot, history.career, history.tables);
}

void SQLiteService::Persist(HistorySave& past) {
    const std::filesystem::path file = FileOf(past.slot);
    try {
        Write(file, past);
    } catch (const SQLite::Exception& error) {
        Debug::LogException("Writing " + file.string(), error);
        if (!IsDamage(error)) return;
        SetAside(file);
        Mend(past, past.slot); // the next save goes on with it
        return;
    }
    try {
        WriteCopy(past);
    } catch (const std::exception& error) { // the first one has it all
        Debug::LogException("Copying " + file.string(), error);
    }
    past.isStored = true;
}

void SQLiteService::FindPast(CareerHistory& history, int slot) {
    const int namedSlot = std::exchange(history.slot, slot);
    HistorySave past(slot, history.career, history.tables);
    if (CountStored(past.tables) > 0 && !IsUpToDate(FileOf(slot), past)) Mend(past, namedSlot);
}

void SQLiteService::DeleteDB(int slot) {
    for (const std::filesystem::path& file : {FileOf(slot), CopyOf(slot)}) {
        Remove(file);
        Remove(JournalOf(file));
    }
}

bool SQLiteService::IsPastMissing() {
    return CountStored(History().tables) > 0 && !std::filesystem::exists(FileOf(History().slot));
}

std::string SQLiteService::ReadDB(int slot) {
    for (const std::filesystem::path& file : {FileOf(slot), CopyOf(slot)}) {
        if (!std::filesystem::exists(file)) continue;
        try {
            Database(file).Vacuum(); // and undoes what its journal says
            return Files::Read(file).value_or("");
        } catch (const SQLite::Exception& error) {
            Debug::LogException("Reading " + file.string(), error);
        }
    }
    return Files::Read(FileOf(slot)).value_or(""); // the disk is full
}

void SQLiteService::WriteDB(int slot, const std::string& content) {
    DeleteDB(slot);
    if (!content.empty()) Files::Write(FileOf(slot), content);
}

// --- Players

void SQLiteService::AddCareerItems(int playerID, const std::string& seasonID,
                                   const SeasonStatsContainer& season) {
    for (const auto& [competition, clubs] : season.AllCompStats) {
        for (const auto& [club, stats] : clubs.AllClubStats) {
            Add(CareerItemRec{.PlayerId = playerID,
                              .ClubId = club,
                              .SeasonId = seasonID,
                              .CompetitionType = competition.compType,
                              .CompetitionId = competition.compID,
                              .Stats = stats});
        }
    }
}

std::vector<CareerItemRec> SQLiteService::GetCareerItems(int playerID) {
    return Where<CareerItemRec>(Is(&CareerItemRec::PlayerId, playerID));
}

// What a former player's record and its row in the history have in common.
template <class From, class To>
static void CopyWhatLasts(const From& from, To& to) {
    to.PlayerId = from.PlayerId;
    to.Forename = from.Forename;
    to.Surname = from.Surname;
    to.PhotoFileName = from.PhotoFileName;
    to.CountryDataID = from.CountryDataID;
    to.Position = from.Position;
    to.PreferredPosition = from.PreferredPosition;
    to.Description = from.Description;
    to.DateOfBirth = from.DateOfBirth;
    to.Foot = from.Foot;
    to.Height = from.Height;
    to.Weight = from.Weight;
    to.StartRating = from.StartRating;
    to.Potential = from.Potential;
    to.GeneratedPotential = from.GeneratedPotential;
    to.RGYBCode = from.RGYBCode;
    to.HairColour = from.HairColour;
    to.HairStyle = from.HairStyle;
    to.SkinColour = from.SkinColour;
    to.FacialHair = from.FacialHair;
    to.AttributesRankVotes = from.AttributesRankVotes;
    to.AttributesRank = from.AttributesRank;
    to.PlayerDataID = from.PlayerDataID;
    to.RespawnDate = from.RespawnDate;
}

void SQLiteService::AddRetiredPlayer(const PlayerData& player) {
    RetiredPlayerRec row{.SeasonId = Season::GetCurrentSeasonID()};
    CopyWhatLasts(player, row);
    Add(std::move(row));
}

// His row is lost with a file, but what is left of the past still names him.
static PlayerData HalfForgotten(int playerID) {
    PlayerData player;
    player.PlayerId = playerID;
    player.Forename = "";
    player.Surname = Translation::GetText("unknown");
    const auto moves = Where<TransferHistoryRec>(Is(&TransferHistoryRec::PlayersIn, playerID));
    if (moves.empty()) return player;
    const TransferHistoryRec& last = moves.back();
    const std::size_t initial = last.PlayerName.find(". ") + 1; // 0 for none
    player.Forename = last.PlayerName.substr(0, initial);
    player.Surname = last.PlayerName.substr(initial == 0 ? 0 : initial + 1);
    if (last.Date.year() > last.PlayerAge) // loans from before the career have no date
        player.DateOfBirth = last.Date.addYears(-last.PlayerAge);
    return player;
}

PlayerData* SQLiteService::GetRetiredPlayer(int playerID) {
    Dictionary<int, PlayerData>& known = History().formerPlayers;
    if (PlayerData* player = known.find(playerID)) return player;
    if (playerID < 1 || playerID >= Game::instance->g_PlayerData_NextPlayerID) return nullptr;
    const auto rows = Where<RetiredPlayerRec>(Is(&RetiredPlayerRec::PlayerId, playerID));
    PlayerData& player = known[playerID];
    if (rows.empty())
        player = HalfForgotten(playerID);
    else
        CopyWhatLasts(rows.back(), player);
    player.CacheRating = player.StartRating;
    player.Status = ePlayerStatus::RETIRED;
    return &player;
}

void SQLiteService::AddTransfer(const Transfer& move) {
    TransferHistoryRec row{move};
    if (move.ClubIDOld > 0) {
        row.AssocIDOld = static_cast<short>(Club::GetAssociationID(move.ClubIDOld));
        row.LeagueIDOld = Club::GetLeagueDataId(move.ClubIDOld);
        row.ClubNameOld = Club::GetName(move.ClubIDOld);
    }
    row.AssocIDNew = static_cast<short>(Club::GetAssociationID(move.ClubIDNew));
    row.LeagueIDNew = Club::GetLeagueDataId(move.ClubIDNew);
    row.ClubNameNew = move.ClubIDNew > 0 ? Club::GetName(move.ClubIDNew) : Translation::GetText("free-agent");
    if (const PlayerData* player = Player::Find(move.PlayersIn)) {
        row.PlayerName = Player::GetShortName(move.PlayersIn);
        row.PlayerAge = player->Age();
    }
    Add(std::move(row));
}

template <class... Conditions>
static std::vector<Transfer> Moves(const Conditions&... conditions) {
    const auto moves = Where<TransferHistoryRec>(conditions...);
    return {moves.begin(), moves.end()};
}

std::vector<Transfer> SQLiteService::GetTransfers() {
    return Moves();
}
std::vector<Transfer> SQLiteService::GetTransfers(int playerID) {
    return Moves(Is(&TransferHistoryRec::PlayersIn, playerID));
}
std::vector<Transfer> SQLiteService::GetTransfersTo(short clubID) {
    return Moves(Is(&TransferHistoryRec::ClubIDNew, clubID));
}
std::vector<Transfer> SQLiteService::GetTransfersFrom(short clubID) {
    return Moves(Is(&TransferHistoryRec::ClubIDOld, clubID));
}
std::vector<Transfer> SQLiteService::GetTransfersAfter(DateTime day, int amount) {
    return Moves(IsAbove(&TransferHistoryRec::Date, day), IsAbove(&TransferHistoryRec::Amount, amount));
}

// --- Awards

std::string SQLiteService::GetSeasonOfAwards(int competitionType, int competitionID) {
    const int association = competitionType == CONST_COMPETITION_TYPE_LEAGUE
                                ? LeagueData::GetAssocID(competitionID)
                                : Game::GetCurrentUserClubAssociation();
    return Association::GetSeasonIDForDate(association, Game::instance->CurrentDate.addDays(-1));
}

void SQLiteService::AddAward(int playerID, AwardType award, int competitionType, int competitionID) {
    Add(PlayerAwardRec{.awardType = award,
                       .SeasonId = GetSeasonOfAwards(competitionType, competitionID),
                       .Month = Game::instance->CurrentDate.addMonths(-1).month(),
                       .CompetitionType = competitionType,
                       .CompetitionId = competitionID,
                       .PlayerId = playerID,
                       .ClubId = Player::GetClubID(playerID)});
}

void SQLiteService::AddBestTeam(BestTeamAwardRec team) {
    team.SeasonId = GetSeasonOfAwards(team.CompetitionType, team.CompetitionId);
    Add(std::move(team));
}

std::vector<PlayerAwardRec> SQLiteService::GetSeasonAward(AwardType award, const std::string& seasonID) {
    return Where<PlayerAwardRec>(Is(&PlayerAwardRec::awardType, award),
                                 Is(&PlayerAwardRec::SeasonId, seasonID));
}
std::vector<PlayerAwardRec> SQLiteService::GetLeagueSeasonAward(AwardType award, const std::string& seasonID,
                                                                int leagueID) {
    return Where<PlayerAwardRec>(Is(&PlayerAwardRec::awardType, award),
                                 Is(&PlayerAwardRec::SeasonId, seasonID),
                                 Is(&PlayerAwardRec::CompetitionId, leagueID));
}
std::vector<PlayerAwardRec> SQLiteService::GetPlayerAwards(int playerID) {
    return Where<PlayerAwardRec>(Is(&PlayerAwardRec::PlayerId, playerID));
}

std::optional<BestTeamAwardRec> SQLiteService::GetBestTeam(const std::string& seasonID, int month,
                                                           int competitionType, int competitionID) {
    const auto teams = Where<BestTeamAwardRec>(Is(&BestTeamAwardRec::SeasonId, seasonID),
                                               Is(&BestTeamAwardRec::MonthId, month),
                                               Is(&BestTeamAwardRec::CompetitionType, competitionType),
                                               Is(&BestTeamAwardRec::CompetitionId, competitionID));
    return teams.empty() ? std::nullopt : std::optional(teams.front());
}

std::optional<BestTeamAwardRec> SQLiteService::GetTeamOfTheYear(int competitionType, int competitionID) {
    const std::string season = GetSeasonOfAwards(competitionType, competitionID);
    const auto team = GetBestTeam(season, 0, competitionType, competitionID);
    return team ? team : GetBestTeam(Season::GetPreviousSeasonID(season), 0, competitionType, competitionID);
}
