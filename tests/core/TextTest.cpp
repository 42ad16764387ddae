#include "core/Text.h"

#include <gtest/gtest.h>

TEST(Text, WhoeverSearchesNeedsNoForeignKeyboard) {
    for (const auto& [name, typed] : {std::pair{"Yıldızspor", "YILDIZSPOR"},
                                      {"Işık", "isik"},
                                      {"İzmir", "izmir"},
                                      {"Łódź", "lodz"},
                                      {"Groß", "GROSS"},
                                      {"Þórður Æsir", "thordur aesir"},
                                      {"Москва", "МОСКВА"},
                                      {"Saint-Étienne", "saint etienne"},
                                      {"St. Gallen", "st gallen"},
                                      {"O'Neill", "o’neill"},
                                      {"O'Neill", "oneill"}})
        EXPECT_EQ(PlainLetters(name), PlainLetters(typed)) << name;
    EXPECT_EQ(PlainLetters("ıŞıK"), "isik");
}
