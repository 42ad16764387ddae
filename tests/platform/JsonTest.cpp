#include "platform/Json.h"
#include "platform/Files.h"
#include "platform/PlayerPrefsSerializer.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

namespace {

struct Prize {
    std::string Name;
    int Credits = 5;
    FIELDS(Name, Credits)
};

struct Account {
    std::uint8_t Level = 1;
    std::int64_t Since = 0;
    double Rating = 0;
    bool VIP = false;
    json::TextFlag Reviewed;
    std::vector<Prize> Prizes;
    Dictionary<std::string, int> Boosts;
    FIELDS(Level, Since, Rating, VIP, Reviewed, Prizes, Boosts)
};

Account read(const char* text) {
    return json::read<Account>(json::Value::parse(text));
}

} // namespace

TEST(Json, ReadsWhatServersSend) {
    const Account account = read(R"({
        "level": 7, "LEVEL": 9, "Since": "1608681600000", "Rating": 4, "VIP": "TRUE", "Reviewed": "true",
        "Prizes": [{"Name": "Cup", "Credits": null}, {"name": "Shield", "Credits": 8, "New": {}}],
        "Boosts": {"z": 1, "a": 2}, "Unknown": [1, 2]})");
    EXPECT_EQ(account.Level, 7);
    EXPECT_EQ(account.Since, 1608681600000);
    EXPECT_EQ(account.Rating, 4);
    EXPECT_TRUE(account.VIP && account.Reviewed);
    ASSERT_EQ(account.Prizes.size(), 2U);
    EXPECT_EQ(account.Prizes[0].Credits, 5);
    EXPECT_EQ(account.Prizes[1].Name, "Shield");
    EXPECT_EQ(account.Boosts.keys(), (std::vector<std::string>{"z", "a"}));
}

TEST(Json, SaysWhichValueIsWrong) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Level": 256})", "Level: 256 is out of range"},
        {R"({"Since": 1e300})", "Since: a number was expected, not 1e+300"},
        {R"({"Since": "1 day"})", "Since: a number was expected, not \"1 day\""},
        {R"({"VIP": "yes"})", "VIP: true or false was expected, not yes"},
        {R"({"Prizes": [{"Credits": []}]})", "Prizes: Credits: a number was expected, not []"},
        {"[]", "an object was expected"},
    };
    for (const auto& [text, message] : cases) {
        try {
            read(text);
            ADD_FAILURE() << text;
        } catch (const json::Mismatch& mismatch) {
            EXPECT_STREQ(mismatch.what(), message);
        }
    }
}

TEST(Json, RefusesWhatIsNestedBeyondAllReason) {
    const auto nested = [](std::size_t depth) {
        return std::string(depth, '[') + R"("]\"]")" + std::string(depth, ']');
    };
    EXPECT_TRUE(json::fromOutside(nested(60)).is_array());
    EXPECT_TRUE(json::fromOutside(nested(100'000)).is_discarded());
    EXPECT_TRUE(json::fromOutside(R"(["[[[[", "\\", ")" + std::string(100, '[') + "\"]").is_array());
    EXPECT_TRUE(json::fromOutside("[1,").is_discarded());
}

TEST(Json, WritesInTheOrderOfTheFields) {
    Account account{
        .Level = 200, .Reviewed = {true}, .Prizes = {{"Pokal", 3}}, .Boosts = {{"z", 1}, {"a", 2}}};
    EXPECT_EQ(json::write(account).dump(),
              R"({"Level":200,"Since":0,"Rating":0.0,"VIP":false,"Reviewed":"true",)"
              R"("Prizes":[{"Name":"Pokal","Credits":3}],"Boosts":{"z":1,"a":2}})");
}

TEST(Json, KeepsRecordsAmongThePreferences) {
    const EmptyDevice device;
    EXPECT_FALSE(PlayerPrefsSerializer::Load<Prize>("prize"));
    PlayerPrefsSerializer::Save("prize", Prize{"Coupe d'été ±", 12});
    Preferences::Reload();
    EXPECT_EQ(PlayerPrefsSerializer::Load<Prize>("prize")->Name, "Coupe d'été ±");
    Preferences::Set("prize", "no record");
    EXPECT_THROW(PlayerPrefsSerializer::Load<Prize>("prize"), std::runtime_error);
}

TEST(Base64, WritesEveryLength) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xff\xfe\x3f", "//4/"}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(base64::encode(bytes), text);
        EXPECT_EQ(base64::decode(text), bytes);
    }
    for (const char* wrong : {"Zg", "Z===", "Zm 9", "Zg==Zg=="})
        EXPECT_THROW(base64::decode(wrong), std::runtime_error);
}
