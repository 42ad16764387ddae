#include "players/squad/CustomSort.h"

#include "core/Text.h"
#include "players/Player.h"

bool CustomSort::SortByRatingDesc(int a, int b) {
    const int difference = Player::GetRating(b) - Player::GetRating(a);
    return difference != 0 ? difference < 0 : CompareNames(Player::GetSurname(a), Player::GetSurname(b)) < 0;
}
