// The scouts: who is free, who is out, what he looks for and when he comes back.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/SearchEnquiry.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "screens/facilities/GroundsBar.h"
#include "screens/scouting/ScoutSearch.h"
#include "shop/AdsController.h"
#include "ui/Screen.h"
#include "ui/parts/FacilityEffects.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>

using namespace Constants;
using Translation::GetText;

namespace {

struct Fact {
    const char* textKey;
    std::string value;
};

std::string namesOf(const std::vector<int>& ids, std::string (*nameOf)(int)) {
    std::vector<std::string> names;
    for (const int id : ids) names.push_back(nameOf(id));
    return Translation::List(names);
}

// What he was told to look for
std::vector<Fact> factsOf(const ScoutingOptions& wanted) {
    std::vector<Fact> facts;
    const auto tell = [&](bool isAsked, const char* textKey, const std::string& value) {
        if (isAsked) facts.push_back({textKey, value});
    };
    tell(!wanted.positions.empty(), "positions", namesOf(wanted.positions, Helpers::GetPlayerPositionString));
    const auto orMore = [](double most, double top) { return most >= top ? "+" : ""; };
    tell(wanted.age[1] > 0, "age",
         fmt::format("{} - {}{}", wanted.age[0], wanted.age[1],
                     orMore(wanted.age[1], ScoutingOptions::TopAge)));
    tell(wanted.value[1] > 0, "Squad-Value",
         fmt::format("{} - {}{}", Helpers::GetValueText(wanted.value[0]),
                     Helpers::GetValueText(wanted.value[1]),
                     orMore(wanted.value[1], ScoutingOptions::TopValue)));
    const auto contract = static_cast<SearchEnquiry>(wanted.contractLength);
    tell(contract != SearchEnquiry::FreeAgent && contract < SearchEnquiry::All, "contract",
         Translation::GetContractSearchEnquiryString(contract));
    tell(wanted.transferStatus != TransferStatusScoutTypes::ANY, "transfer-status",
         TransferStatusText(wanted.transferStatus));
    tell(wanted.league > 0, "league", LeagueData::GetName(wanted.league));
    tell(wanted.league == 0 && !wanted.country.empty(), "country",
         namesOf(wanted.country, CountryData::GetName));
    tell(wanted.club > 0, "club", Club::GetName(wanted.club));
    tell(wanted.nationality > 0, "nationality", CountryData::GetName(wanted.nationality));
    for (const int purpose : wanted.scoutfor)
        tell(true, "scout-purpose", Helpers::GetScoutForString(purpose));
    for (const int attribute : wanted.attributes)
        tell(true, "attributes-selected",
             Attributes::attributeIdToFullName(attribute, wanted.IsForKeepers()));
    return facts;
}

class ScoutAssignments : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        TurnToGrounds(FacilityManager::ScoutingNetwork);
        scouting().Init(); // the network may have grown
        constexpr int Slots = 6;
        ui::Element& slots = screen["Slots"];
        slots.rows(Slots);
        for (int i = 0; i < Slots; ++i) {
            slots.child(i)["Title"].text(fmt::format("{} {}", GetText("scouting-assignment"), i + 1));
            drawSlot(slots.child(i), i);
        }
        drawEffects();
    }

  private:
    static Scouting& scouting() { return *Game::instance->g_scouting; }
    static int level() { return Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork); }

    static void drawSlot(ui::Element& slot, int place) {
        const bool isOpen = place < Scouting::GetNoOfScouts(level());
        const ScoutSearch* search =
            isOpen ? scouting().GetCurrentSearch(scouting().Scouts.at(place)) : nullptr;
        slot["Locked"]
            .text(GetText("level-number", {{"Number", std::to_string(levelThatOpens(place))}}))
            .shown(!isOpen);
        slot["Assign"].text(GetText("scout-assign")).shown(isOpen && !search).onClick([place] {
            ModalController::ShowAssignScoutModal(scouting().Scouts.at(place));
        });
        slot["Search"].shown(search != nullptr);
        if (search) drawSearch(slot["Search"], *search);
    }

    static int levelThatOpens(int place) {
        constexpr int HighestLevel = 10;
        int opens = 1;
        while (opens < HighestLevel && Scouting::GetNoOfScouts(opens) <= place) ++opens;
        return opens;
    }

    static void drawSearch(ui::Element& panel, const ScoutSearch& search) {
        const bool isPlayer = search.type == ScoutAssignmentTypes::Player;
        const std::vector<Fact> facts =
            isPlayer ? std::vector<Fact>{{"player-name", Player::GetShortName(search.id[0])}}
                     : factsOf(search.options);
        for (auto [row, fact] : ui::rowsOf(panel["Facts"], facts)) {
            row["Label"].text(GetText(fact.textKey));
            row["Value"].text(fact.value);
        }
        const DateTime now = Game::instance->CurrentDate, back = scouting().GetReturnDate(search);
        panel["Back"].text(GetText("scout-returns", {{"Date", Helpers::GetCurrentDateString(back)}}));
        const double days = std::max(1.0, (back - search.datestart).totalDays());
        panel["Progress"].value(std::clamp((now - search.datestart).totalDays() / days, 0.0, 1.0));

        const int cost = scouting().GetFinishCost(search);
        const auto showReport = [id = search.searchid] { // when he is back, and has found somebody
            const ScoutSearch* report = scouting().GetScoutSearchById(id);
            report && report->IsReport() && !report->results.empty() ? UI::ChangeScreen(SCOUT_REPORTS_SCREEN)
                                                                     : UI::RefreshScreen();
        };
        panel["Finish"].text(cost).onClick([id = search.searchid, cost, showReport] {
            ModalController::AskForCredits(GetText("scout-report"), cost, GetText("finish"),
                                           [=] { scouting().BuyFinishReport(id, cost, showReport); });
        });
        panel["Video"]
            .text(Translation::WithSign("-", Translation::Counted("number-of-weeks", 1)))
            .shown(AdsController::IsRewardVideoAvailable())
            .onClick([id = search.searchid, showReport] { scouting().EarnWeek(id, showReport); });
    }

    void drawEffects() {
        using namespace FacilitiesConstants;
        const auto number = [](int amount) { return std::to_string(amount); };
        FillFacilityEffects(
            screen["Effects"], FacilityManager::ScoutingNetwork,
            {{SCOUTING_NO_OF_SCOUTS, number(Scouting::GetNoOfScouts(level()))},
             {SCOUTING_REPORT_RETURN_TIME,
              Translation::Counted("number-of-days", Scouting::GetScoutReportReturnTime(level()))},
             {SCOUTING_RESULTS, number(Scouting::GetResultsAmount(level()))},
             {SCOUTING_NATIONS, number(Scouting::GetNationsSelectable(level()))},
             {SCOUTING_POSITION, number(Scouting::GetPositionsSelectable(level()))},
             {SCOUTING_COMPATIBILITY, ""},
             {SCOUTING_POTENTIAL, ""}});
    }
};

const ScreenIs<ScoutAssignments> scoutAssignments(SCOUT_ASSIGNMENTS_SCREEN, "screens/ScoutAssignments",
                                                  "scout-assignments");

} // namespace
