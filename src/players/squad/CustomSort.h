// The orders in which players are ranked: std::ranges::stable_sort(players, CustomSort::SortByRatingDesc)
#pragma once

namespace CustomSort {
bool SortByRatingDesc(int a, int b); // today's rating; equals by surname
} // namespace CustomSort
