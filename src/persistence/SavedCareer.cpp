#include "persistence/SavedCareer.h"

#include "career/WholeCareer.h"
#include "club/FacilityTrees.h"
#include "core/MatchConstants.h"
#include "core/UnixTime.h"
#include "persistence/Archive.h"

#include <algorithm>
#include <ranges>

// The version stands before everything else, so that any later version can change what follows.
std::string SavedCareer::Write(const Game& career) {
    archive::Writer writer;
    writer.Put(saveVersion);
    archive::Write(writer, career);
    return std::move(writer.bytes);
}

namespace {

void Require(bool isSound, const char* fault) {
    if (!isSound) throw std::runtime_error(fault);
}

bool IsOnThePitch(FormationPosData cell) {
    return cell.x >= 0 && cell.x < FormationData::GRID_NUM_COLS && cell.y >= 0
           && cell.y < FormationData::GRID_NUM_ROWS;
}

void CheckWorld(const Game& career) {
    Require(std::ranges::all_of(career.ChosenCountries,
                                [&](int country) { return career.g_association.contains(country); }),
            "a country is played that nobody knows");
    Require(std::ranges::all_of(career.g_ClubData.keys(),
                                [&](short club) { return career.g_ClubPlayer.contains(club); }),
            "a club has no squad");
    for (const auto& [id, staff] : career.g_staffdata)
        Require(staff.Type >= Staff::ASSISTANT_MANAGER && staff.Type <= Staff::PHYSIO,
                "somebody has a job that nobody knows");
}

// One at a time for each facility
void CheckBuildings(const FacilityManager& facilities) {
    const auto& known = FacilitiesConstants::CONST_FACILITY_TECH_TREES;
    const auto& works = facilities.FacilityUnlocksInProgress;
    const bool areKnown = std::ranges::all_of(
        works, [&](const FacilityUnlock& work) { return known.contains(work.FacilityID); });
    Require(areKnown && works.size() <= static_cast<std::size_t>(known.size()),
            "the club builds what nobody knows");
}

// The clock goes on from hour to hour, and nobody waits for years until the next match.
void CheckDate(const Game& career) {
    const DateTime now = career.CurrentDate, next = career.g_season->Schedule.UnplayedScheduleDate;
    const TimeSpan wait = next == DateTime::min() ? TimeSpan{} : next < now ? now - next : next - now;
    Require(now >= career.StartDate && now == now.date().addHours(now.hour())
                && wait < TimeSpan::fromDays(2 * 365) && now < FromUnixTime(Limits::LatestMoment),
            "its day is in no calendar");
}

// Checksums tell what became of a file, not whether a career can be played. These are what every screen leans
// on.
void Check(const Game& career) {
    CheckDate(career);
    CheckWorld(career);
    CheckBuildings(*career.FacilityManager);
    const auto isPlayer = [&](int id) { return career.g_PlayerData.contains(id); };
    const auto isPlayerOrNobody = [&](int id) { return id == 0 || isPlayer(id); };
    for (const auto& [club, squad] : career.g_ClubPlayer) // ClubList puts the clubless right
        Require(club == 0 || std::ranges::all_of(squad.players, isPlayer),
                "a squad has players whom nobody knows");
    const auto& formations = career.ManagedClubProfile->CustomFormations;
    for (const auto& [id, formation] : formations)
        Require(std::ranges::all_of(formation.Formation, IsOnThePitch), "a formation leaves the pitch");

    Require(career.managedClub.size() == 1, "nobody manages this career");
    const ManagedClub& club = career.managedClub.front();
    if (club.ClubID == 0) return; // he looks for one
    const PlayerSquad* squad = career.g_ClubPlayer.find(club.ClubID);
    Require(career.g_ClubData.contains(club.ClubID) && squad && squad->Count() > 0,
            "the managed club has no squad");
    const int formation = club.currentTactics.inst.formationid;
    Require(formation < FormationData::NumBuiltIn || formations.contains(formation),
            "the side plays a formation that is lost");
    Require(std::ranges::all_of(club.currentTactics.lineUp, isPlayerOrNobody),
            "the side has unknown players");
}

// Until version 19 nobody noted what a player and the manager had told each other, who came stayed in the
// academy's intake, and who had left kept his record, his place in the first team, his coach report and his
// place on the lists, from which he could be sold when he came back on loan.
void UpdateSquad(Game& career) {
    ManagedClub& club = career.managedClub.front();
    const PlayerSquad* squad = career.g_ClubPlayer.find(club.ClubID);
    if (club.ClubID == 0) return;
    const auto hasLeft = [&](int id, const auto&) {
        const PlayerData* player = career.g_PlayerData.find(id);
        return !player || (player->ClubId != club.ClubID && player->OwnerClubId() != club.ClubID);
    };
    club.PlayerStatus.removeIf(hasLeft);
    career.g_scouting->CoachReports.removeIf(hasLeft);
    TransferListManager& lists = career.transferInstance->transferListManager;
    for (std::vector<int>* list : {&lists.transferList, &lists.loanList})
        std::erase_if(*list, [&](int id) {
            return squad->IndexOf(id) < 0 || career.g_PlayerData.at(id).IsLoanedToClub();
        });
    std::erase_if(career.g_youthManager->CurrentIntakePlayers, [&](int id) {
        const PlayerData* player = career.g_PlayerData.find(id);
        return !player || player->ClubId != 0;
    });
    int places = Constants::CONST_NUM_FIRST_TEAM_PLAYERS;
    std::vector<int> players(squad->players.rbegin(), squad->players.rend()); // the best first,
    std::ranges::stable_partition(players, [&](int id) {                      // behind those who play
        return std::ranges::count(club.currentTactics.lineUp, id) > 0;
    });
    for (const int id : players)
        if (PlayerStatusInfo* status = club.PlayerStatus.find(id); status && status->firstTeam)
            status->firstTeam = places-- > 0;
    for (auto& [id, status] : club.PlayerStatus) {
        if (squad->IndexOf(id) < 0) status.firstTeam = false;
        for (const auto& worries : {career.g_PlayerData.at(id).Concerns.GetAll(), status.Concerns.GetAll()})
            for (PlayerConcern* worry : worries) worry->Told = worry->Concern;
    }
}

// Until version 20 nobody noted what it cost a player to be offered to other clubs.
void NoteWhatOffersCost(Game& career) {
    constexpr int usual = 7; // of the base morale
    const TransferListManager& lists = career.transferInstance->transferListManager;
    for (const std::vector<int>* list : {&lists.transferList, &lists.loanList})
        for (const int id : *list)
            if (PlayerStatusInfo* status = career.managedClub.front().PlayerStatus.find(id))
                status->moraleOnOffer = static_cast<byte>(std::max(0, usual - status->morale));
}

} // namespace

void SavedCareer::Read(Game& career, std::string_view bytes) {
    archive::Reader reader(bytes);
    int version = 0;
    reader.Get(version, {.kind = archive::kindOf<int>()});
    if (version > saveVersion) throw TooNew();
    archive::Read(reader, career);
    Check(career);
    if (version < 19) UpdateSquad(career);
    if (version < 20) NoteWhatOffersCost(career);
}
