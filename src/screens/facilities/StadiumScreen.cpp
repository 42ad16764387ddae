// The stadium: the person goes round it, sees each stand as it would be after an upgrade, and has it built.
// Those of other clubs can be looked at.
#include "club/Stadium.h"
#include "club/StadiumStaticData.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/StadiumGenerator.h"
#include "matchview/StadiumView.h"
#include "persistence/SaveGame.h"
#include "screens/facilities/GroundsBar.h"
#include "shop/AdsController.h"
#include "ui/Screen.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using namespace Constants;
using Translation::GetText;
using Util::NumberFormatter;

namespace {

std::string averageAttendance(short club) {
    const auto season = Helpers::GetDetailedStatistics(Club::GetLeagueDataId(club)).get(club);
    const int games = season.Home.Games;
    return games > 0 ? NumberFormatter(std::floor(season.AttendanceTotal / games)) : "-";
}

// What the person sees of a club's ground without choosing anything.
void drawGround(ui::Element& panel, short club, bool isOwn) {
    const int ground = Club::GetStadiumDataID(club), fans = Club::GetFanbaseSize(club);
    std::string following = NumberFormatter(fans);
    if (isOwn)
        following +=
            " (" + GetText("at-most", {{"Number", NumberFormatter(std::max(fans, Stadium::GetMaxFanbase()))}})
            + ")";
    panel["Name"].text(StadiumData::GetName(ground));
    const std::pair<const char*, std::string> figures[] = {
        {"facilities-capacity", NumberFormatter(StadiumData::GetSize(ground))},
        {"attendance-average", averageAttendance(club)},
        {"fanbase", following}};
    for (auto [row, figure] : ui::rowsOf(panel["Figures"], figures)) {
        row["Title"].text(GetText(figure.first));
        row["Value"].text(figure.second);
    }
}

class StadiumScreen : public Screen {
  public:
    StadiumScreen(ui::Element& element, int number) : Screen(element, number), view(screen["View"]) {
        screen["Left"].onClick([this] { turnTo((stand + 7) % 8); });
        screen["Right"].onClick([this] { turnTo((stand + 1) % 8); });
        screen["Level"].onChange([this] { drawPiece(); });
        screen["Grass"].onClick([this] {
            Stadium::NextGrassCut();
            drawGrass();
        });
        view.onPiece([this](int piece) { turnTo(piece); });
    }

    void Draw(const ScreenOptions&) override {
        if (IsEntered()) stand = 0;
        TurnToGrounds(StadiumItself);
        drawGround(screen["Ground"], Game::CurrentManagedClubId(), true);
        drawGrass();
        turnTo(stand);
    }

  private:
    matchview::StadiumView view;
    int stand = 0;           // that is looked at, clockwise from the main one
    std::vector<int> levels; // that may be seen there

    const StadiumPiece& piece() const { return Game::instance->g_StadiumPieces->at(stand); }

    void drawGrass() {
        view.grassCut(Stadium::GetGrassCut());
        screen["Grass"].text(fmt::format("{} {}/{}", GetText("grass-cut"), Stadium::GetGrassCut() + 1,
                                         Stadium::NumGrassCuts()));
    }

    void turnTo(int position) {
        stand = position;
        levels = {piece().pieceLevel};
        for (int level = piece().pieceLevel + 1; level <= Stadium::MAX_STAND_LEVEL; ++level)
            if (!(piece().isCorner && level == 1)) levels.push_back(level);
        const bool canChoose = !piece().underConstruction && levels.size() > 1;
        std::vector<std::string> names;
        for (const int level : levels)
            names.push_back(GetText("level-number", {{"Number", std::to_string(level)}}));
        screen["Level"].options(names).chosen(canChoose ? 1 : 0).shown(canChoose);
        drawPiece();
    }

    void drawPiece() {
        const int level = levels.at(static_cast<std::size_t>(std::max(0, screen["Level"].chosen())));
        view.show(matchview::StadiumGenerator::GenerateStadium(Game::CurrentManagedClubId()));
        view.turnTo(stand);
        if (!piece().underConstruction) view.preview(stand, level, Stadium::HasRoof(piece(), level));
        screen["Stand"].text(GetText(Stadium::GetStandName(stand)));
        screen["Now"].text(piece().underConstruction
                               ? GetText("under-construction")
                               : GetText("current-level", {{"Number", std::to_string(piece().pieceLevel)}}));
        drawFigures(piece().underConstruction ? piece().previousLevel : piece().pieceLevel, level);
        drawBuild(level);
        drawFinish();
    }

    struct Figure {
        const char* title;
        std::string now, then;
    };

    void drawFigures(int before, int after) {
        const auto seats = [this](int level) {
            return StadiumStaticData::GetStadiumPieceCapacity(level, stand);
        };
        constexpr int homeMatches = 20;
        const short club = Game::CurrentManagedClubId();
        const int size = StadiumData::GetSize(Club::GetStadiumDataID(club));
        const int more = seats(after) - seats(before), ticket = Economy::CalcClubTicketPrice(club, true);
        const auto income = [&](int places) {
            return Helpers::GetValueText(1.0 * ticket * places * homeMatches);
        };
        const int fans = Stadium::GetNewFanbase(size), newFans = Stadium::GetNewFanbase(size + more);
        const Figure figures[] = {
            {"stand-capacity", NumberFormatter(seats(before)), NumberFormatter(seats(after))},
            {"facilities-name-stadium-capacity", NumberFormatter(size), NumberFormatter(size + more)},
            {"fanbase", NumberFormatter(fans), NumberFormatter(newFans)},
            {"season-income", income(seats(before)), income(seats(after))}};
        for (auto [row, figure] : ui::rowsOf(screen["Figures"], figures)) {
            row["Title"].text(GetText(figure.title));
            row["Now"].text(figure.now);
            row["Then"].text(figure.then).shown(more > 0);
        }
    }

    void drawBuild(int level) {
        const bool canBuild = Stadium::PieceIsUpgradable(piece(), level);
        const StadiumPiece* other = Stadium::GetUnderConstructionPiece();
        const int days = StadiumStaticData::GetStadiumPieceBuildDays(level);
        const DateTime opening = Game::instance->CurrentDate.addDays(days);
        std::string note;
        if (canBuild)
            note = GetBuildTimeText(days) + " · " + Helpers::GetCurrentDateString(opening);
        else if (other && other->pieceLocation != stand)
            note = GetText("one-stand-at-a-time",
                           {{"Stand", GetText(Stadium::GetStandName(other->pieceLocation))}});
        else if (!other && levels.size() == 1)
            note = GetText("stand-at-max-level");
        else if (!other && level > piece().pieceLevel) // what stands there needs no reason
            note = GetText("corner-below-stands");
        screen["Note"].text(note).shown(!note.empty());
        const double cost = canBuild ? Stadium::GetStandCost(piece(), level) : 0;
        screen["Build"].shown(canBuild).onClick([this, level, cost] { askToBuild(level, cost); });
        screen["Build/Price"]
            .text(Helpers::GetValueTextPrecise(cost))
            .set("tooDear", cost > Game::CurrentManagedClub().Balance);
    }

    void askToBuild(int level, double cost) {
        if (cost > Game::CurrentManagedClub().Balance) return ShowInsufficientFunds();
        const std::string question =
            GetText("confirm-stand",
                    {{"Stand", GetText(Stadium::GetStandName(stand))},
                     {"Level", std::to_string(level)},
                     {"Price", Helpers::GetValueTextPrecise(cost)},
                     {"Time", GetBuildTimeText(StadiumStaticData::GetStadiumPieceBuildDays(level))}});
        ModalController::ShowConfirmModal(GetText("please-confirm"), question, [this, level] {
            ModalController::CloseModal();
            if (!Stadium::UpgradePiece(stand, level)) return ShowInsufficientFunds();
            UI::UpdateTopBar();
            UI::RefreshScreen();
            SaveGame::SaveData(SaveGame::currentSlot, true, false);
        });
    }

    void drawFinish() {
        ui::Element& finish = screen["Finish"];
        finish.shown(piece().underConstruction);
        const DateTime opening = piece().constructionFinish, now = Game::instance->CurrentDate;
        const int days = std::max(0, (opening - now).days());
        const int allDays = StadiumStaticData::GetStadiumPieceBuildDays(piece().pieceLevel);
        finish["Time"].text(GetText("complete-on", {{"Date", Helpers::GetCurrentDateString(opening)}}) + " · "
                            + GetBuildTimeText(days));
        finish["Progress"].value(1 - 1.0 * days / allDays);
        finish["Credits"]
            .text(fmt::format("{} · {}", GetText("finish-now"),
                              Util::NumberFormatter(Stadium::GetFinishCost())))
            .onClick([this] {
                AskToFinishNow(GetText(Stadium::GetStandName(stand)), Stadium::GetFinishCost(),
                               [] { Stadium::FinishNow(UI::RefreshScreen); });
            });
        finish["Video"]
            .text(Translation::WithSign("-", Translation::Counted("number-of-weeks", 1)))
            .shown(AdsController::HasNetwork())
            .onClick([] { Stadium::EarnWeek(UI::RefreshScreen); });
    }
};

class OtherStadium : public Screen {
  public:
    using Screen::Screen;

    // Opened with the club's id.
    void Draw(const ScreenOptions& options) override {
        if (const int* club = options.get<int>()) clubID = static_cast<short>(*club);
        if (!Game::instance->g_ClubData.contains(clubID)) return;
        drawGround(screen["Ground"], clubID, false);
        matchview::StadiumView(screen["View"]).show(matchview::StadiumGenerator::GenerateStadium(clubID));
    }

  private:
    short clubID = 0;
};

const ScreenIs<StadiumScreen> stadiumScreen(STADIUM_SCREEN, "screens/Stadium", "stadium");
const ScreenIs<OtherStadium> others(UNMANAGED_STADIUM_SCREEN, "screens/OtherStadium", "stadium");

} // namespace
