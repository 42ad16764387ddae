// The staff's view of the squad: what is good, what is missing, and who needs the manager's attention.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Scout.h"
#include "development/Scouting.h"
#include "development/TrainingManager.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/SquadVerdict.h"
#include "screens/squad/ConditionPanels.h"
#include "screens/squad/ProfilePages.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"
#include "world/ClubFigures.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {

enum SquadTab { Overview, InjurySuspension, Concerns, Contracts, Ratings, Youth };

// A player of a list, with what is to be said of him
struct Note {
    int player;
    std::string text;
};

std::vector<int> Squad() {
    return Club::GetPlayers(Game::GetCurrentUserClubID())->players;
}

std::vector<Note> Injured() {
    std::vector<Note> notes;
    for (const int id : Squad()) {
        if (Player::IsInjured(id))
            notes.push_back(
                {id, fmt::format("{}\n{}", Player::getInjuryName(id),
                                 Helpers::GetCurrentDateString(Player::getInjuryReturnDate(id)))});
    }
    return notes;
}

std::vector<Note> Suspended() {
    std::vector<Note> notes;
    const short club = Game::GetCurrentUserClubID();
    for (const int id : Squad()) {
        if (const int games = Player::GetBanForNextMatch(id, club); games > 0)
            notes.push_back({id, Translation::Counted("number-of-matches", games)});
    }
    return notes;
}

std::vector<Note> Unhappy() {
    std::vector<Note> notes;
    for (const int id : Squad()) {
        std::vector<std::string> reasons;
        for (const PlayerConcern* concern : ConditionPanels::ConcernsOf(id)) {
            if (concern->IsConcerned()) reasons.push_back(GetText(concern->GetReasonTextID(id)));
        }
        if (!reasons.empty()) notes.push_back({id, fmt::format("{}", fmt::join(reasons, "\n"))});
    }
    return notes;
}

std::vector<Note> expiring() {
    constexpr double Year = 365;
    std::vector<Note> notes;
    for (const int id : Squad()) {
        if (Player::GetDaysRemainingOnContract(id) > Year) continue;
        const DateTime expiry = Player::GetContractExpiryDate(id);
        notes.push_back(
            {id, GetText("new-contract-duration",
                         {{"Date", Helpers::GetCurrentDateString(expiry)},
                          {"Years", Helpers::GetTimeRemaining(Game::instance->CurrentDate, expiry)}})});
    }
    return notes;
}

std::vector<Note> improved() {
    std::vector<Note> notes;
    for (const int id : Squad()) {
        if (!Player::HasPlayerRatingIncreasedRecently(id)) continue;
        const int rating = Player::GetDisplayRating(id);
        const double gain = Game::instance->g_trainingManager->GetGainOfMonth(id);
        const int before = static_cast<int>(Player::GetDisplayRatingPrecise(id) - gain);
        notes.push_back({id, fmt::format("{} → {}", std::min(before, rating - 1), rating)});
    }
    return notes;
}

struct Talent {
    int player;
    ScoutSearchPlayer estimate;
};

// Who may become better than the best eleven are today; where that is secret, all who are growing
std::vector<Talent> Talents() {
    constexpr int GrownUp = 23, Side = 11;
    const int bar = Club::GetTopFifteenTeamRating(Game::GetCurrentUserClubID(), Side);
    std::vector<Talent> talents;
    for (const int id : Squad()) {
        if (Player::GetAge(id) >= GrownUp || Player::GetRatingState(id) != PlayerRatingState::INCREASING)
            continue;
        const ScoutSearchPlayer& estimate = Game::instance->g_scouting->GetOwnPlayerPotential(id);
        if (estimate.higherPotential > bar || ProspectRow::IsPotentialSecret())
            talents.push_back({id, estimate});
    }
    return talents;
}

class SquadReport : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        screen["Tabs"]
            .options({GetText("overview"), GetText("player-selection"), GetText("Squad-Morale"),
                      GetText("faq-7-t"), GetText("player-development"), GetText("youth")})
            .chosen(IsEntered() ? Overview : std::max<int>(Overview, screen["Tabs"].chosen()))
            .onChange([this] {
                drawTab();
                screen["Lists/First/Rows"].play("top"); // most tabs share it
            });
        drawTab();
    }

  private:
    void drawTab() {
        const int tab = screen["Tabs"].chosen();
        screen["Overview"].shown(tab == Overview);
        screen["Lists"].shown(tab != Overview && tab != Youth);
        screen["Talents"].shown(tab == Youth);
        switch (tab) {
        case Overview:
            return drawOverview(screen["Overview"]);
        case InjurySuspension:
            drawList("First", "injuries", Injured(), "None");
            return drawList("Second", "suspensions", Suspended(), "None");
        case Concerns:
            return drawOnlyList("Squad-Morale", Unhappy(), "nobody-unhappy");
        case Contracts:
            return drawOnlyList("faq-7-t", expiring(), "no-contract-ends", ProfilePage::Contract);
        case Ratings:
            return drawOnlyList("player-development", improved(), "tooltip-loading-7",
                                ProfilePage::Attributes);
        default:
            drawTalents();
        }
    }

    void drawOnlyList(const char* titleKey, const std::vector<Note>& notes, const char* emptyKey,
                      ProfilePage page = ProfilePage::Overview) {
        drawList("First", titleKey, notes, emptyKey, page);
        screen["Lists/Second"].shown(false);
    }

    void drawList(const char* name, const char* titleKey, const std::vector<Note>& notes,
                  const char* emptyKey, ProfilePage page = ProfilePage::Overview) {
        ui::Element& list = screen["Lists"][name].shown(true);
        list["Title"].text(GetText(titleKey));
        list["None"].text(GetText(emptyKey)).shown(notes.empty());
        for (auto [row, note] : ui::rowsOf(list["Rows"], notes)) {
            ProspectRow::SetWho(row, note.player);
            Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(note.player));
            row["Note"].text(note.text);
            row.onClick([id = note.player, page] { ShowPlayerPage(id, page); });
        }
    }

    void drawTalents() {
        const std::vector<Talent> talents = Talents();
        screen["Talents/None"].text(GetText("None")).shown(talents.empty());
        for (auto [row, talent] : ui::rowsOf(screen["Talents/Rows"], talents)) {
            const int id = talent.player;
            const double rating = Player::GetDisplayRatingPrecise(id);
            ProspectRow::SetWho(row, id);
            Helpers::SetPlayerRatingAndColour(row["Rating"], static_cast<int>(rating));
            Helpers::SetPlayerRatingAndColour(row["Next"], static_cast<int>(rating) + 1);
            row["Progress"].value(rating - std::floor(rating));
            ProspectRow::SetDevelopment(row, id);
            for (const char* rating : {"Lower", "Higher"})
                row[rating].shown(!ProspectRow::IsPotentialSecret());
            ProspectRow::SetPotential(row, id, talent.estimate.lowerPotential,
                                      talent.estimate.higherPotential);
            row.onClick([id] { ShowPlayerPage(id, ProfilePage::Attributes); });
        }
    }

    static void drawOverview(ui::Element& panel) {
        const short club = Game::GetCurrentUserClubID();
        const SquadVerdict verdict = SquadVerdict::OfUsersClub();
        panel["Badge"].picture(ImageController::Club(club));
        panel["Stars"].value(Helpers::GetSquadStars(club));
        constexpr std::size_t Best = 3;
        for (auto [card, id] : ui::rowsOf(panel["Best"], verdict.GetBest(Best)))
            PlayerCard::FillPlayerDetails(card["Card"], id, PlayerCard::Type::Small);
        const std::pair<const char*, std::string> figures[] = {
            {"squad-size", std::to_string(verdict.FirstTeam)},
            {"average-age", std::to_string(verdict.AverageAge)},
            {"average-rating", std::to_string(verdict.AverageRating)},
            {"average-value",
             Helpers::GetValueText(verdict.FirstTeam == 0 ? 0 : verdict.TotalValue / verdict.FirstTeam)},
            {"total-value", Helpers::GetValueText(verdict.TotalValue)}};
        for (auto [row, figure] : ui::rowsOf(panel["Figures"], figures)) {
            row["Title"].text(GetText(figure.first));
            row["Value"].text(figure.second);
        }
        for (auto [row, key] : ui::rowsOf(panel["Good"], verdict.Good)) row.text(GetText(key));
        for (auto [row, key] : ui::rowsOf(panel["Weak"], verdict.Weak)) row.text(GetText(key));
    }
};

const ScreenIs<SquadReport> squadReport(Constants::SQUAD_REPORTS_SCREEN, "screens/SquadReport", "reports");

} // namespace
