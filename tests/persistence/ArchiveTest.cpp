#include "persistence/Archive.h"

#include "core/Dictionary.h"
#include "core/Numbers.h"

#include <gtest/gtest.h>

#include <array>
#include <optional>

namespace {

enum class Wing : std::uint8_t { Left, Right, Both };

struct Terms {
    DateTime expires;
    double wage = 0;
    FIELDS(expires, wage)
};

struct Member {
    std::string name;
    short number = 0;
    Wing wing = Wing::Left;
    std::array<byte, 3> ratings{};
    std::optional<Terms> contract;
    std::vector<bool> available;
    FIELDS(name, number, wing, ratings, contract, available)
};

struct OldSquad {
    Dictionary<int, Member> players;
    std::vector<std::pair<int, std::string>> honours;
    int founded = 0;
    FIELDS(players, honours, founded)
};

// The same squad in a later version of the game: fields went, came, moved, grew and got another name.
struct NewMember {
    std::array<int, 2> ratings{};
    std::string name;
    std::string nickname = "none";
    double shirt = 0;
    std::vector<int> wings = {7}; // a number once
    FIELDS(ratings, name, nickname, shirt STORED_AS(number), wings STORED_AS(wing))
};
struct NewSquad {
    int founded = 0;
    Terms honours; // a list once
    Dictionary<int, NewMember> players;
    FIELDS(founded, honours, players)
};

OldSquad Sample() {
    OldSquad squad{.honours = {{1921, "League"}}, .founded = 1899};
    squad.players[7] = {.name = "Ada",
                        .number = -7,
                        .wing = Wing::Both,
                        .ratings = {70, 80, 90},
                        .contract = Terms{DateTime(2024, 6, 30), 1234.5},
                        .available = {true, false, true}};
    squad.players[3].name = std::string(300, 'x');
    return squad;
}

} // namespace

TEST(Archive, GivesBackWhatItWasGiven) {
    const std::string bytes = archive::Write(Sample());
    OldSquad read;
    read.players[99]; // goes
    archive::Read(read, bytes);
    EXPECT_EQ(read.players.keys(), (std::vector{7, 3}));
    const Member& ada = read.players.at(7);
    EXPECT_EQ(ada.name, "Ada");
    EXPECT_EQ(ada.number, -7);
    EXPECT_EQ(ada.wing, Wing::Both);
    EXPECT_EQ(ada.ratings[2], 90);
    EXPECT_EQ(ada.contract->expires, DateTime(2024, 6, 30));
    EXPECT_EQ(ada.contract->wage, 1234.5);
    EXPECT_EQ(ada.available, (std::vector{true, false, true}));
    EXPECT_FALSE(read.players.at(3).contract);
    EXPECT_EQ(archive::Write(read), bytes);
}

TEST(Archive, OutlivesChangesOfTheRecords) {
    NewSquad later;
    archive::Read(later, archive::Write(Sample()));
    EXPECT_EQ(later.founded, 1899);
    EXPECT_EQ(later.honours.wage, 0);
    EXPECT_EQ(later.players.keys(), (std::vector{7, 3}));
    EXPECT_EQ(later.players.at(7).name, "Ada");
    EXPECT_EQ(later.players.at(7).nickname, "none");
    EXPECT_EQ(later.players.at(7).shirt, -7.0);
    EXPECT_EQ(later.players.at(7).wings, std::vector{7});
    EXPECT_EQ(later.players.at(7).ratings, (std::array{70, 80}));
}

TEST(Archive, SaysWhenItIsDamaged) {
    const std::string bytes = archive::Write(Sample());
    for (std::size_t length = 0; length < bytes.size(); ++length) {
        OldSquad read;
        EXPECT_THROW(archive::Read(read, std::string_view(bytes).substr(0, length)), archive::Damaged);
    }
    for (std::size_t place = 0; place < bytes.size(); ++place) {
        for (char damage : {'\xff', '\x80', '\x01'}) {
            std::string damaged = bytes;
            damaged[place] = static_cast<char>(damaged[place] ^ damage);
            OldSquad read;
            try { // not every wrong byte can be noticed, but none does any harm
                archive::Read(read, damaged);
            } catch (const archive::Damaged&) {
            }
        }
    }
}
