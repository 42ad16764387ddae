// What the staff say about a man and about the squad. By whatever figures they go: who grows better, older or
// more numerous hears it in the right order.
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/AssistantManagerReport.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/SquadVerdict.h"
#include "support/BegunCareer.h"

#include <functional>

namespace {

using namespace Constants;
using Remarks = std::vector<std::string>;

class StaffOpinion : public BegunCareer {
  protected:
    StaffOpinion() : BegunCareer("ENG") {
        for (int id : squad.players) Rate(id, 75), SetAge(id, 28);
    }

    static void Rate(int id, int rating) {
        PlayerData& player = Player::Get(id);
        player.StartRating = player.CacheRating = player.Potential = static_cast<byte>(rating);
    }
    static void SetAge(int id, int years) {
        Player::Get(id).DateOfBirth = TheGame().CurrentDate.addYears(-years);
    }

    // While something grows from one value to another, each of these remarks has its time.
    static void ExpectInTurn(const Remarks& remarks, int from, int to, const std::function<void(int)>& grow,
                             const std::function<Remarks()>& listen) {
        Remarks heard;
        for (int value = from; value <= to; ++value) {
            grow(value);
            for (const std::string& remark : listen()) {
                const bool isNew = heard.empty() || heard.back() != remark;
                if (isNew && std::ranges::count(remarks, remark)) heard.push_back(remark);
            }
        }
        EXPECT_EQ(heard, remarks);
    }

    PlayerSquad& squad = *Club::GetPlayers(Game::GetCurrentUserClubID());
};

TEST_F(StaffOpinion, TheAssistantKnowsWhoIsGoodEnoughAndWhoIsOld) {
    const auto expect = [](int id, Remarks remarks, int from, int to, void (*set)(int, int)) {
        for (std::string& remark : remarks) remark = Translation::GetText(remark);
        ExpectInTurn(
            remarks, from, to, [=](int value) { set(id, value); },
            [=] { return AssistantManagerReport(id).Sentences; });
    };
    const int own = squad.players.front(), other = Club::GetPlayers(driver::StrongestClub("ESP"))->Item(0);
    expect(own, {"asst-way-below-average", "asst-below-average", "asst-vg", "asst-best"}, 50, 99, Rate);
    for (const auto& [id, place] : {std::pair(own, "should"), std::pair(other, "will")}) {
        const std::string he = std::string("player-report-") + place;
        expect(id, {"player-report-not-contend-team", he + "-contend-start", he + "-command-start"}, 50, 99,
               Rate);
    }
    expect(other, {"asst-best-young", "asst-best"}, 17, 38, SetAge);
    expect(other, {"player-report-at-peak", "player-report-old-past-peak", "player-report-old-retire-soon"},
           26, 38, SetAge);
}

TEST_F(StaffOpinion, TheReportNamesWhatTheSquadLacksAndWhatItHas) {
    const auto expect = [](const Remarks& remarks, int from, int to, const std::function<void(int)>& grow) {
        ExpectInTurn(remarks, from, to, grow, [] {
            const SquadVerdict verdict = SquadVerdict::OfUsersClub();
            Remarks all = verdict.Good;
            std::ranges::copy(verdict.Weak, std::back_inserter(all));
            return all;
        });
    };
    const std::vector<int> men = squad.players;
    const auto rateAll = [&](int rating) {
        for (int id : men) Rate(id, rating);
    };
    const auto makeAll = [&](int years) {
        for (int id : men) SetAge(id, years);
    };
    expect({"squad-report-2", "squad-report-3", "squad-report-1"}, 50, 99, rateAll);
    expect({"squad-report-4", "squad-report-6", "squad-report-5"}, 17, 36, makeAll);
    expect({"squad-report-11", "squad-report-13", "squad-report-12"}, 12, 50,
           [&](int size) { squad.players.resize(size, men.back()); });
    squad.players = men;

    const struct {
        int position;
        const char *few, *many, *weak, *strong;
    } lines[] = {{PLAYER_POS_DC, "squad-report-19", "squad-report-20", "squad-report-23", "squad-report-22"},
                 {PLAYER_POS_MC, "squad-report-24", "squad-report-25", "squad-report-27", "squad-report-26"},
                 {PLAYER_POS_FC, "squad-report-28", "squad-report-29", "squad-report-31", "squad-report-30"}};
    std::vector<int> team = men;
    std::erase_if(team, [](int id) { return !Player::GetFirstTeam(id); });
    for (const auto& [position, few, many, weak, strong] : lines) {
        const auto post = [&, place = position](int number) { // the others keep goal
            for (int i = 0; i < std::ssize(team); ++i) {
                PlayerData& player = Player::Get(team[i]);
                player.Position = player.PreferredPosition = i < number ? place : PLAYER_POS_GK;
            }
        };
        rateAll(75);
        expect({few, many}, 1, 14, post);
        constexpr int posted = 4;
        post(posted);
        expect({weak, strong}, 50, 99, [&](int rating) {
            for (int i = 0; i < posted; ++i) Rate(team[i], rating);
        });
    }
}

} // namespace
