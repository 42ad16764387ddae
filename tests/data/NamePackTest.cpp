#include "career/DataPackParser.h"
#include "platform/Json.h"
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

TEST_F(NamePack, ReadsItsKeysInAnyCaseAndNumbersAsText) {
    DataPackParser::ProcessNamePackData(DataPackParser::ReadNamePack(
        R"({"clubdata": [{"id": 1, "NAME": "Alder"}, {"ID": "2", "Name": "Birch", "imageURL": null}]})"));
    EXPECT_EQ(Names(), "Alder, Birch");
}

TEST_F(NamePack, MayKnowAPlayerByOneName) {
    const int id = Add(Own, Constants::PLAYER_POS_FC, 80);
    PlayerData& player = Player::Get(id);
    for (std::string PlayerData::*name : {&PlayerData::Forename, &PlayerData::Surname}) {
        player.Forename = player.Surname = "";
        player.*name = "Juba";
        for (const std::string& shown :
             {Player::GetName(id), Player::GetName(id, true), Player::GetName(id, 20),
              Player::GetShortName(id), Player::GetSurname(id)})
            EXPECT_EQ(shown, "Juba");
    }
}

TEST_F(NamePack, IsRefusedWhenAnythingInItIsWrong) {
    const std::string endless = R"({"ID": 2, "Name": ")" + std::string(20 << 20, 'x') + "\"}";
    const std::string deep = R"({"ID": )" + std::string(100'000, '[') + std::string(100'000, ']') + "}";
    for (const std::string& second :
         {std::string(R"({"ID": 2, "Name": 7})"), std::string(R"({"ID": "two", "Name": "Birch"})"),
          std::string("3"), endless, deep}) {
        const std::string pack = R"({"ClubData": [{"ID": 1, "Name": "Alder"}, )" + second + "]}";
        EXPECT_ANY_THROW(DataPackParser::ReadNamePack(pack)) << second.substr(0, 40);
    }
}
