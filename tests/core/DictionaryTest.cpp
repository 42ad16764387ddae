#include "core/Dictionary.h"

#include <gtest/gtest.h>

TEST(Dictionary, IsWalkedInTheOrderOfFirstStoring) {
    Dictionary<int, int> map = {{7, 1}, {3, 2}, {9, 3}};
    map[3] = 5; // keeps its place
    map.remove(7);
    map[7] = 8; // comes last
    std::vector<std::pair<int, int>> walked;
    for (auto& [key, value] : map) walked.emplace_back(key, ++value);
    EXPECT_EQ(walked, (std::vector<std::pair<int, int>>{{3, 6}, {9, 4}, {7, 9}}));
    EXPECT_EQ(map.at(9), 4);
    map.removeIf([](int key, int) { return key == 9; });
    EXPECT_EQ(map.keys(), (std::vector{3, 7}));
    EXPECT_EQ(map.find(9), nullptr);
}
