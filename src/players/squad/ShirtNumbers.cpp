#include "players/squad/ShirtNumbers.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>

ShirtNumbers::ShirtNumbers(std::vector<int> players) : lineup(std::move(players)) {
    // Of two players with one number, the later one has to choose again.
    std::vector<byte> worn;
    for (int id : Club::GetPlayers(Game::CurrentManagedClubId())->players) {
        byte& number = Player::Get(id).SquadNo;
        if (number != 0 && std::ranges::count(worn, number)) number = 0;
        if (number != 0) worn.push_back(number);
    }
    UndoChanges();
}

void ShirtNumbers::UndoChanges() {
    const short club = Game::CurrentManagedClubId();
    taken.clear();
    for (int id : Club::GetPlayers(club)->players) {
        if (const byte number = Player::GetSquadNo(id)) taken[number] = id;
    }
    free.clear();
    for (int number = 1; number <= Highest; ++number) {
        if (!taken.contains(static_cast<byte>(number))) free.push_back(static_cast<byte>(number));
    }
    waiting = lineup.empty() ? Club::GetUnassignedPlayers(club) : lineup;
    changed = submittable = false;
}

void ShirtNumbers::Give(int playerID, int number) {
    if (const int holder = HolderOf(number)) waiting.push_back(holder);
    std::erase(free, number);
    std::erase(waiting, playerID);
    taken[static_cast<byte>(number)] = playerID;
    changed = submittable = true;
}

void ShirtNumbers::release(int number) {
    waiting.push_back(HolderOf(number));
    taken.remove(static_cast<byte>(number));
    free.push_back(static_cast<byte>(number));
}

void ShirtNumbers::TakeBack(int number) {
    if (HolderOf(number) == 0) return;
    release(number);
    changed = submittable = true;
}

void ShirtNumbers::AutoPick() {
    std::vector<int> order = waiting;
    std::ranges::stable_sort(order, std::greater(), [](int id) { return Player::GetRating(id); });
    for (int id : order) {
        if (const byte number = Player::SetSquadNo(id, &free)) Give(id, number);
    }
}

void ShirtNumbers::Clear() {
    for (byte number : taken.keys()) release(number);
    changed = true;
}

void ShirtNumbers::Submit() {
    const short club = Game::CurrentManagedClubId();
    for (int id : Club::GetPlayers(club)->players) Player::Get(id).SquadNo = 0;
    for (const auto& [number, id] : taken) Player::Get(id).SquadNo = number;
    *Club::GetAvailableSquadNo(club) = free;
    changed = submittable = false;
}
