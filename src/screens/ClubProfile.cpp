// Another club, over whatever is open: who it is, its players and matches, and how it will probably line up.
#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "matchview/FixtureKitHelper.h"
#include "players/Player.h"
#include "players/TopPlayers.h"
#include "tactics/Team.h"
#include "ui/ImageController.h"
#include "ui/MatchLineup.h"
#include "ui/ModalStack.h"
#include "ui/PlayerCard.h"
#include "ui/PlayerFigures.h"
#include "ui/Screen.h"
#include "ui/StatsPanels.h"
#include "world/ClubFigures.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <numeric>

using Translation::GetText;

namespace {

// The club's own, also those it has borrowed; not those who play elsewhere.
std::vector<int> firstTeamOf(short clubID) {
    std::vector<int> players = PlayerSquad::AllPlayers(clubID);
    std::erase_if(players, [&](int player) {
        // A player whose loan parent is this club is lent out and goes; a borrowed one has another
        // club as parent and stays.
        return Player::GetClubIDLoanParent(player) == clubID || !Player::GetFirstTeam(player);
    });
    return players;
}

// Among equals the later one leads.
std::vector<int> bestOf(std::vector<int> players) {
    // Reversing before a stable sort is what puts the later of two equals in front. Ratings A 70,
    // B 75, C 70 become C, B, A and then B, C, A.
    std::ranges::reverse(players);
    std::ranges::stable_sort(players, std::greater(), Player::GetDisplayRating);
    return players;
}

// Fills the club dialog with tabs: overview, squad, schedule, lineup and statistics. All panels
// are built once in the constructor and stay hidden until their tab is chosen, so changing tabs
// only shows and hides. The first team is read once and shared by the figures, the top players and
// the lineup. The tab handler holds a pointer to this object, which therefore has to live as long
// as the dialog can be used.
class ClubProfile {
  public:
    // The members are initialised in the order of their declaration, and best is made from
    // firstTeam, so firstTeam must stay declared before it. The order of the calls below is the
    // order of the tabs.
    ClubProfile(ui::Element& dialog, short clubID)
        : dialog(dialog), clubID(clubID), firstTeam(prepare(clubID)), best(bestOf(firstTeam)) {
        drawHead();
        drawOverview(add("ClubOverview", "overview"));
        squad = addScreen(Constants::UNMANAGED_SQUAD_SCREEN, "squad");
        schedule = addScreen(Constants::UNMANAGED_SCHEDULE_SCREEN, "schedule");
        drawLineup(add("ClubLineup", "lineups"));
        Helpers::SetStatsPanels(add("ClubStats", "stats"),
                                GetPlayersStats({clubID}, PlayerCareerStats::GetCurrentSeasonStats), 0);
        // Set only after the last panel was added, since each add() also appends a title.
        dialog["Tabs"].options(titles).chosen(0).onChange([this] { showChosen(); });
        // All panels start hidden, so the first one has to be shown by hand.
        showChosen();
    }

  private:
    ui::Element& dialog;
    const short clubID;
    const std::vector<int> firstTeam, best;
    std::vector<std::string> titles;
    std::unique_ptr<Screen> squad, schedule; // as they are when opened for themselves

    // Checks the squad before reading it, so that the list reflects whatever the check changes.
    // Static because it runs while the members are still being initialised.
    static std::vector<int> prepare(short clubID) {
        Club::SquadHealthCheck(clubID, {});
        return firstTeamOf(clubID);
    }

    // Title and panel are appended together, so tab i belongs to child i of the panels.
    // showChosen() depends on this, and a panel added in another way would shift the tabs after
    // it.
    ui::Element& add(const std::string& name, const char* title) {
        titles.push_back(GetText(title));
        return dialog["Panels"].add(name).look("screens/" + name).shown(false);
    }

    // Embeds a registered screen in a panel. The panel's name is the part of the look after its
    // last slash, and add() puts "screens/" in front again. The number must be registered, as the
    // result of the search is used unchecked. The caller has to keep the returned screen.
    std::unique_ptr<Screen> addScreen(int id, const char* title) {
        const ScreenKind& kind = *FindScreenKind(id);
        ui::Element& panel = add(kind.look.substr(kind.look.rfind('/') + 1), title);
        auto screen = kind.make(panel, id);
        // Converted to int because options are looked up by type, and Overview, for one, asks for
        // its club as an int.
        screen->Draw(int{clubID});
        panel["Title"].text(""); // the name stands above
        return screen;
    }

    void showChosen() {
        ui::Element& panels = dialog["Panels"];
        for (int i = 0; i < panels.count(); ++i) panels.child(i).shown(i == dialog["Tabs"].chosen());
    }

    void drawHead() {
        dialog["Badge"].picture(ImageController::Club(clubID));
        dialog["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(clubID)));
        dialog["Country"].text(CountryData::GetName(Club::GetCountryDataID(clubID)));
    }

    void drawOverview(ui::Element& panel) {
        panel["Badge"].picture(ImageController::Club(clubID));
        panel["League"].text(LeagueData::GetName(Club::GetLeagueDataId(clubID)));
        panel["League/Image"].picture(ImageController::League(Club::GetLeagueDataId(clubID)));
        panel["OverallRating"].value(Helpers::GetSquadStars(clubID));
        panel["FinanceRating"].value(Helpers::GetWealthStars(clubID));
        panel["TakeOver"]
            .text(GetText("take-over") + "  " + Util::NumberFormatter(Club::GetTakeoverPrice(clubID)))
            .shown(JobApplicationManager::CanTakeOver(clubID))
            .onClick([club = clubID] { JobApplicationManager::TakeOver(club); });
        drawFigures(panel);
        for (auto [row, player] :
             ui::rowsOf(panel["TopPlayers"], std::span(best).first(std::min<std::size_t>(3, best.size()))))
            PlayerCard::FillPlayerDetails(row["Card"], player, PlayerCard::Type::Small);
    }

    void drawFigures(ui::Element& panel) const {
        struct Figure {
            const char* title;
            std::string value;
        };
        const auto draw = [](ui::Element& list, const std::vector<Figure>& figures) {
            for (auto [row, figure] : ui::rowsOf(list, figures)) {
                row["Title"].text(GetText(figure.title));
                row["Value"].text(figure.value);
            }
        };
        const int ground = Club::GetStadiumDataID(clubID);
        draw(panel["Stadium"],
             {{"stadium", StadiumData::GetName(ground)},
              {"facilities-name-stadium-capacity", Util::NumberFormatter(StadiumData::GetSize(ground))},
              {"fanbase", Util::NumberFormatter(Club::GetFanbaseSize(clubID))}});

        const int players = static_cast<int>(firstTeam.size());
        const auto sum = [&](auto figure) {
            // Starting from 0.0 makes the sum a double, also for figures that are whole numbers.
            return std::transform_reduce(firstTeam.begin(), firstTeam.end(), 0.0, std::plus(), figure);
        };
        // The divisor is at least 1 because the averages are worked out even for an empty squad;
        // orNothing() replaces them with a dash only afterwards.
        const auto mean = [&](double total) { return toInt(total) / std::max(1, players); };
        const auto orNothing = [&](std::string text) { return players == 0 ? "-" : text; };
        const double value = sum(Player::GetValue);
        draw(panel["FirstTeam"],
             {{"squad-size", std::to_string(players)},
              {"average-age",
               orNothing(std::to_string(mean(sum([](int player) { return Player::GetAge(player); }))))},
              {"average-rating", orNothing(std::to_string(mean(sum(Player::GetDisplayRating))))},
              {"average-value", orNothing(Helpers::GetValueText(value / std::max(1, players)))},
              {"total-value", orNothing(Helpers::GetValueText(value))}});
    }

    void drawLineup(ui::Element& panel) {
        const auto next = Game::instance->GetNextFixture(clubID);
        // Without a next fixture, -1 stands for both type and competition.
        const int type = next ? next->fixture->competitiontype : -1;
        const int competition = next ? next->fixture->competitionid : -1;
        std::vector<int> injured, suspended;
        for (int player : firstTeam) {
            if (Player::IsInjured(player)) injured.push_back(player);
            // A suspension is asked for the competition of the next match, not in general. Injury
            // is checked separately, so a player can stand in both lists.
            if (Player::IsSuspended(player, Player::GetAssociationID(player), type, competition))
                suspended.push_back(player);
        }
        drawMissing(panel["Injured"], injured);
        drawMissing(panel["Suspended"], suspended);
        panel["KeyPlayer"].shown(!best.empty());
        if (!best.empty())
            PlayerCard::FillPlayerDetails(panel["KeyPlayer"], best.front(), PlayerCard::Type::Small);

        const Team side = expectedSide();
        const Club& club = Game::instance->g_ClubData.at(clubID);
        FixtureKitHelper kits;
        // All three pairs are the home colours, so the side appears in its home kit whichever pair
        // is used.
        kits.SetFixtureKits(club.HomeColour1, club.HomeColour2, club.HomeColour1, club.HomeColour2,
                            club.HomeColour1, club.HomeColour2, true);
        Helpers::SetMatchLineup(panel["Lineup"], {kits, 0, clubID, side.formationid, side.lineup}, true);
        ui::Element& places = panel["Lineup/Players"];
        for (int i = 0; i < places.count(); ++i) {
            // Places and lineup run in parallel by index, and 0 is a place without a player, for
            // whom there is no rating to show.
            if (side.lineup[i] == 0) continue;
            Helpers::SetPlayerRatingAndColour(places.child(i)["Rating"].shown(true),
                                              Player::GetDisplayRating(side.lineup[i]));
        }
    }

    static void drawMissing(ui::Element& list, const std::vector<int>& players) {
        std::string names;
        // The comma goes in front of every name but the first, so none is left hanging at the end.
        for (int player : players) names += (names.empty() ? "" : ", ") + Player::GetShortName(player);
        list.text(names.empty() ? GetText("None") : names);
    }

    // Who is much stronger than the user's side attacks, who is weaker defends.
    Team expectedSide() const {
        // Both limits are inclusive: an average of 80 against 74 attacks, 70 against 75 defends,
        // and differences from -4 to 5 keep the club's usual formation. At most one of the two
        // conditions below can hold, so a formation is never changed twice.
        constexpr int MuchStronger = 6, Weaker = -5;
        const int difference =
            Club::GetAverageRating(clubID) - Club::GetAverageRating(Game::GetCurrentUserClubID());
        Team side;
        side.clubid = clubID;
        side.formationid = Game::instance->g_ClubData.at(clubID).TeamFormation;
        if (difference >= MuchStronger) side.formationid = Team::GetCounterFormation(side.formationid, true);
        if (difference <= Weaker) side.formationid = Team::GetCounterFormation(side.formationid, false);
        // Needs its name: an unnamed temporary would be destroyed before PickTeam runs.
        const SeededDraw draw(Game::instance->Random, Game::instance->Seed);
        // Picked as for a league match, whatever competition the next fixture belongs to.
        Team::PickTeam(side, side.formationid, 0, Constants::CONST_COMPETITION_TYPE_LEAGUE,
                       Club::GetLeagueDataId(clubID), true);
        return side;
    }
};

} // namespace

// Opens the dialog and builds its profile in it. The profile is handed to Keep because its tab
// handler and embedded screens must outlast this function; with only the local pointer they would
// be destroyed on return.
void ModalController::ShowOppositionClubModal(short clubID) {
    ui::Element& dialog = DisplayModal("dialogs/ClubProfile", Club::GetName(clubID));
    dialog["Beside"].remove(); // it fills the window
    const auto profile = std::make_shared<ClubProfile>(dialog, clubID);
    Keep(dialog, profile);
}
