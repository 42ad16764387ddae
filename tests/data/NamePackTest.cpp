#include "data/DataPackParser.h"
#include "support/SmallWorld.h"

namespace {

class NamePack : public SmallWorld {
  protected:
    NamePack() {
        for (short club : {Own, Opponent}) {
            Game::instance->g_ClubDataIDLookup[club] = club;
            Game::instance->g_ClubData[club].Name = "before";
        }
    }
    static std::string Names() {
        return Game::instance->g_ClubData[Own].Name + ", " + Game::instance->g_ClubData[Opponent].Name;
    }
};

} // namespace

TEST_F(NamePack, ReadsItsKeysInAnyCase) {
    DataPackParser::ProcessNamePackData(
        R"({"clubdata": [{"id": 1, "NAME": "Alder"}, {"ID": 2, "Name": "Birch", "imageURL": null}]})");
    EXPECT_EQ(Names(), "Alder, Birch");
}

TEST_F(NamePack, RenamesAllOrNobody) {
    for (const char* second : {R"({"ID": 2, "Name": 7})", R"({"ID": "two", "Name": "Birch"})", "3"}) {
        const std::string pack = R"({"ClubData": [{"ID": 1, "Name": "Alder"}, )" + std::string(second) + "]}";
        EXPECT_ANY_THROW(DataPackParser::ProcessNamePackData(pack)) << second;
        EXPECT_EQ(Names(), "before, before") << second;
    }
}
