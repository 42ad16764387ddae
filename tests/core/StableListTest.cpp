#include "core/StableList.h"

#include <gtest/gtest.h>

TEST(StableList, KeepsItsItemsWhereTheyAreWhileItGrows) {
    StableList<std::string> list;
    const std::string& first = list.emplace_back("first");
    for (int i = 1; i < 1000; ++i) list.emplace_back(std::to_string(i));
    EXPECT_EQ(&list.at(0), &first);

    StableList<std::string> copy = list;
    copy.at(999) = "changed";
    copy.emplace_back("one more");
    EXPECT_EQ(list.at(999), "999");
    EXPECT_EQ(list.size(), 1000u);
    EXPECT_THROW(list.at(1000), std::out_of_range);

    list = std::move(copy);
    EXPECT_EQ(list.at(1000), "one more");
    list.clear();
    EXPECT_EQ(list.begin(), list.end());
}
