#include "persistence/SQLiteService.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "platform/Database.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "players/Player.h"

#include <sqlite3.h>

#include <algorithm>

using namespace Constants;

namespace {

CareerHistory& History() {
    return Game::instance->g_history;
}

std::filesystem::path FileOf(int slot) {
    return Files::DataFolder() / ("KXD_" + std::to_string(slot) + ".db");
}

template <class Change>
void ForEachTable(CareerHistory& history, Change change) {
    std::apply([&](auto&... rows) { (change(rows), ...); }, history.recent);
}

// Rows after the last stored one are left from a career that was not saved.
template <class Row, class... Conditions>
std::vector<Row> Stored(const Conditions&... conditions) {
    const CareerHistory& history = History();
    if (history.storedRows == 0) return {};
    try {
        // Not for reading only: a program that was killed while it wrote has left something to undo.
        std::vector<Row> rows = Database(FileOf(history.slot)).Where<Row>(conditions...);
        std::erase_if(rows, [&](const Row& row) { return row.Id > history.storedRows; });
        return rows;
    } catch (const std::exception& error) {
        Debug::LogException("Reading " + FileOf(history.slot).string(), error);
        return {};
    }
}

template <class Row, class... Conditions>
std::vector<Row> Where(const Conditions&... conditions) {
    std::vector<Row> rows = Stored<Row>(conditions...);
    std::ranges::copy_if(std::get<std::vector<Row>>(History().recent), std::back_inserter(rows),
                         [&](const Row& row) { return (conditions(row) && ...); });
    return rows;
}

void Write(const std::filesystem::path& file, CareerHistory& history) {
    Database database(file);
    database.Begin();
    int key = history.storedRows;
    ForEachTable(history, [&]<class Row>(std::vector<Row>& rows) {
        database.CreateTable<Row>();
        database.DeleteAfter<Row>(history.storedRows);
        for (Row& row : rows) row.Id = ++key;
        database.InsertAll(rows);
    });
    database.CreateIndex<CareerItemRec>("PlayerId");
    database.CreateIndex<TransferHistoryRec>("PlayersIn");
    database.CreateIndex<PlayerAwardRec>("PlayerId");
    database.CreateIndex<PlayerAwardRec>("SeasonId");
    database.Commit();
    ForEachTable(history, [](auto& rows) { rows.clear(); });
    history.storedRows = key;
}

// Leagues of other countries may be in another season than the user's.
std::string PresentSeason(int competitionType, int competitionID) {
    return competitionType == CONST_COMPETITION_TYPE_LEAGUE
               ? Association::GetCurrentSeasonID(LeagueData::GetAssocID(competitionID))
               : Season::GetCurrentSeasonID();
}

} // namespace

void SQLiteService::UseSlot(int slot) {
    CareerHistory& history = History();
    if (slot == history.slot) return;
    ForEachTable(history, []<class Row>(std::vector<Row>& rows) { rows = Where<Row>(); });
    history.slot = slot;
    history.storedRows = 0;
}

void SQLiteService::Persist() {
    const std::filesystem::path file = FileOf(History().slot);
    try {
        Write(file, History());
    } catch (const SQLite::Exception& error) {
        Debug::LogException("Writing " + file.string(), error);
        const bool isDatabase =
            error.getErrorCode() != SQLITE_NOTADB && error.getErrorCode() != SQLITE_CORRUPT;
        if (!isDatabase) Files::SetAside(file); // the next save begins a new one
    }
}

void SQLiteService::DeleteDB(int slot) {
    std::error_code error;
    std::filesystem::remove(FileOf(slot), error);
    if (error) Debug::LogError("Deleting " + FileOf(slot).string() + ": " + error.message());
}

// --- Players

void SQLiteService::AddCareerItems(int playerID, const std::string& seasonID,
                                   const SeasonStatsContainer& season) {
    for (const auto& [competition, clubs] : season.AllCompStats) {
        for (const auto& [club, stats] : clubs.AllClubStats) {
            History().Add(CareerItemRec{.PlayerId = playerID,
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

void SQLiteService::AddTransfer(const Transfer& move) {
    History().Add(TransferHistoryRec{move});
}

std::vector<Transfer> SQLiteService::GetTransfers(int playerID) {
    const auto moves = Where<TransferHistoryRec>(Is(&TransferHistoryRec::PlayersIn, playerID));
    return {moves.begin(), moves.end()};
}

// --- Awards

void SQLiteService::AddAward(int playerID, AwardType award, int competitionType, int competitionID) {
    History().Add(PlayerAwardRec{.awardType = award,
                                 .SeasonId = PresentSeason(competitionType, competitionID),
                                 .Month = Game::instance->CurrentDate.addMonths(-1).month(),
                                 .CompetitionType = competitionType,
                                 .CompetitionId = competitionID,
                                 .PlayerId = playerID,
                                 .ClubId = Player::GetClubID(playerID)});
}

void SQLiteService::AddBestTeam(BestTeamAwardRec team) {
    team.SeasonId = PresentSeason(team.CompetitionType, team.CompetitionId);
    History().Add(std::move(team));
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
    const std::string season = PresentSeason(competitionType, competitionID);
    const auto team = GetBestTeam(season, 0, competitionType, competitionID);
    return team ? team : GetBestTeam(Season::GetPreviousSeasonID(season), 0, competitionType, competitionID);
}
