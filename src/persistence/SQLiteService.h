// What a career remembers beyond its running season. Older rows lie in the database of its slot,
// "KXD_<slot>.db", and once more beside it: when the first is damaged, the second takes its place. Each saved
// career knows which of them are its own: a save that fails, or a program that ends on the way, leaves every
// slot with its own past, and no copy has to be made.
//
//     const auto past = SQLiteService::BeginSave(slot);   // with the career, which is then written
//     SQLiteService::Persist(*past);                      // when its file is in its place; from any thread
//
// A file that can't be used is logged and changes nothing else: what would have gone there stays in the
// career.
#pragma once

#include "club/AwardType.h"
#include "persistence/CareerHistory.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace SQLiteService {
std::shared_ptr<HistorySave> BeginSave(int slot); // the career brings its past along to another slot
void Persist(HistorySave& past);
void DeleteDB(int slot);
// Finds the past of a career that is about to be opened in a slot, also when its file has come there from
// another one. From any thread.
void FindPast(CareerHistory& history, int slot);
bool IsPastMissing(); // of a loaded career: its database is gone, or no copy of it could be read

// The whole database of a slot, for a copy elsewhere; empty without one.
std::string ReadDB(int slot);
void WriteDB(int slot, const std::string& content);

void AddCareerItems(int playerID, const std::string& seasonID, const SeasonStatsContainer& season);
std::vector<CareerItemRec> GetCareerItems(int playerID);

void AddRetiredPlayer(const PlayerData& player);
PlayerData* GetRetiredPlayer(int playerID); // null for none

void AddTransfer(const Transfer& move);
std::vector<Transfer> GetTransfers(); // hundreds of thousands after decades
std::vector<Transfer> GetTransfers(int playerID);
std::vector<Transfer> GetTransfersTo(short clubID);
std::vector<Transfer> GetTransfersFrom(short clubID);
std::vector<Transfer> GetTransfersAfter(DateTime day, int amount); // for more than this amount

// --- Awards, the oldest first. They are given to a player at his present club, for the month before this
// one. Leagues of other countries may be in another season than the user's.
std::string GetSeasonOfAwards(int competitionType, int competitionID); // of the matches until yesterday
void AddAward(int playerID, AwardType award, int competitionType = 0, int competitionID = 0);
std::vector<PlayerAwardRec> GetSeasonAward(AwardType award, const std::string& seasonID);
std::vector<PlayerAwardRec> GetLeagueSeasonAward(AwardType award, const std::string& seasonID, int leagueID);
std::vector<PlayerAwardRec> GetPlayerAwards(int playerID);

void AddBestTeam(BestTeamAwardRec team);
// Month 0 asks for the whole season. Nothing when none was chosen.
std::optional<BestTeamAwardRec> GetBestTeam(const std::string& seasonID, int month, int competitionType,
                                            int competitionID);
// Of the present season, or of the last one as long as this has none.
std::optional<BestTeamAwardRec> GetTeamOfTheYear(int competitionType, int competitionID);
} // namespace SQLiteService
