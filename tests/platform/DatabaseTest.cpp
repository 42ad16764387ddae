#include "platform/Database.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

namespace {

enum class Foot : std::uint8_t { Left, Right, Both };

struct SquadRec {
    int Id = 0;
    std::string Name;
    short clubId = 0;
    float Height = 0;
    bool onLoan = false;
    Foot foot = Foot::Left;
    DateTime Born;
    std::array<int, 2> goals{};
    FIELDS(Id, Name, clubId, Height, onLoan, foot, Born, goals)
};

class Rows : public OwnDevice {
  protected:
    std::filesystem::path file = Files::DataFolder() / "rows.db";
};

std::string names(const std::vector<SquadRec>& rows) {
    std::string all;
    for (const SquadRec& row : rows) all += row.Name + std::to_string(row.Id) + " ";
    return all;
}

} // namespace

TEST_F(Rows, ComeBackAsTheyWereStored) {
    SquadRec ada{0,     "O'Hara; drop table", -7, 1.75F, true, Foot::Both, DateTime(1999, 12, 31, 23, 59, 58),
                 {3, 4}};
    {
        Database database(file);
        database.CreateTable<SquadRec>();
        database.Insert(ada);
        EXPECT_EQ(ada.Id, 1);
    }
    Database again(file);
    again.CreateTable<SquadRec>(); // keeps what is there
    const SquadRec read = again.Where<SquadRec>(Is(&SquadRec::Name, ada.Name)).at(0);
    EXPECT_EQ(read.clubId, -7);
    EXPECT_EQ(read.Height, 1.75F);
    EXPECT_TRUE(read.onLoan);
    EXPECT_EQ(read.foot, Foot::Both);
    EXPECT_EQ(read.Born, ada.Born);
    EXPECT_EQ(read.goals, ada.goals);

    SQLite::Database plain(file.string());
    EXPECT_EQ(plain.execAndGet("select Born || goals1 || goals2 from SquadRec").getString(),
              "1999-12-31 23:59:5834");
}

TEST_F(Rows, AreFoundInTheOrderOfTheirKeys) {
    Database database(file);
    EXPECT_FALSE(database.HasTable<SquadRec>());
    database.CreateTable<SquadRec>();
    for (const char* name : {"a", "b", "c", "d"}) {
        SquadRec row{.Name = name, .clubId = static_cast<short>(*name == 'b' ? 1 : 2)};
        database.Insert(row);
    }
    SquadRec late{.Id = 9, .Name = "z", .clubId = 2};
    database.Insert(late);
    database.CreateIndex<SquadRec>("clubId");
    EXPECT_EQ(names(database.Where<SquadRec>(Is(&SquadRec::clubId, 2))), "a1 c3 d4 z9 ");
    EXPECT_EQ(names(database.Where<SquadRec>(Is(&SquadRec::clubId, 2), Is(&SquadRec::Name, "c"))), "c3 ");
    database.DeleteAfter<SquadRec>(3);
    EXPECT_EQ(names(database.All<SquadRec>()), "a1 b2 c3 ");
    database.DropTable<SquadRec>();
    EXPECT_FALSE(database.HasTable<SquadRec>());
}

TEST_F(Rows, AreUndoneWithoutACommit) {
    for (const bool commits : {true, false}) {
        Database database(file);
        database.Begin();
        database.CreateTable<SquadRec>();
        SquadRec row{.Name = commits ? "kept" : "lost"};
        database.Insert(row);
        if (commits) database.Commit();
    }
    EXPECT_EQ(names(Database(file).All<SquadRec>()), "kept1 ");
}
