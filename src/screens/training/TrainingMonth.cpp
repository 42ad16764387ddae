// Plans the drills of each day, and shows what they would do to each player by the end of the month.
#include "competitions/Fixture.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "game/Game.h"
#include "online/AnalyticsLogger.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>

using Translation::GetText;

namespace {

// How far it has gone
void drawMonth(ui::Element& dialog) {
    const DateTime now = Game::instance->CurrentDate;
    const double share = static_cast<double>(now.day()) / DateTime::daysInMonth(now.year(), now.month());
    dialog["Month"].text(fmt::format("{} {}", UpperFirst(Helpers::GetFullMonthName(now.month())),
                                     Translation::Percent(std::floor(share * 100))));
    dialog["Progress"].value(share);
}

// --- One player

void drawAttributes(ui::Element& list, const std::vector<int>& attributes, const PlayerAttributes& now,
                    const PlayerAttributes& then, const Training::AttributeIncreases& gains) {
    std::vector<int> his = attributes;
    std::erase_if(his, [&](int id) { return now.attrsDisplay[id] == 0; });
    for (auto [row, id] : ui::rowsOf(list, his)) {
        const float present = now.attrsDisplay[id];
        const float future = std::clamp(then.attrsDisplay[id] + gains[id], 0.0f, 100.0f);
        row["Name"].text(Attributes::attributeIdToFullName(id, now.isKeeper));
        row["Now"].text(Translation::Decimals(present, 2));
        row["Then"].text(Translation::Decimals(future, 2)).value(future - present);
    }
}

void ShowTrainingReportModal(int playerID) {
    constexpr int Afternoon = 15;
    AnalyticsLogger::LogEvent("training_viewplayer");
    ui::Element& dialog =
        ModalController::DisplayModal("dialogs/TrainingPlayer", Player::GetName(playerID, true));
    drawMonth(dialog);
    const bool isAway = Player::IsInjured(playerID) || Player::IsResting(playerID);
    AttrOpts options;
    options.date = Helpers::GetEndOfMonth(Game::instance->CurrentDate).date().addHours(Afternoon);
    const PlayerAttributes present = Attributes::GetAttributesForDisplay(playerID);
    const PlayerAttributes future = isAway ? present : Attributes::GetAttributesForDisplay(playerID, options);
    const Training::AttributeIncreases gains =
        isAway ? Training::AttributeIncreases{} : Training::ProjectMonth(playerID).Increases;
    const bool isKeeper = present.isKeeper;
    drawAttributes(dialog["Technical"], Attributes::GetTechnicalAttributesDisplayOrder(isKeeper), present,
                   future, gains);
    drawAttributes(dialog["Physical"], Attributes::GetPhysicalAttributesDisplayOrder(isKeeper), present,
                   future, gains);
    drawAttributes(dialog["Mental"], Attributes::GetMentalAttributesDisplayOrder(isKeeper), present, future,
                   gains);
    dialog["Profile"].text(GetText("profile")).onClick([playerID] {
        ModalController::ShowPlayerProfileModal(playerID);
    });
}

TrainingDrillManager& drillPlan() {
    return *Game::instance->g_trainingDrillManager;
}

std::string Signed(float number) {
    return fmt::format("{:+g}", number);
}

const char* intensityIcon(int intensity) {
    constexpr const char* icons[] = {"icons/training_low", "icons/training_mid", "icons/training_high"};
    return icons[intensity];
}

// In the colours of the positions that a drill is good for
Colour colourOf(int drill) {
    using namespace Constants;
    if (TrainingDrills::IsGoalKeeperDrill(drill)) return Helpers::GetPositionColour(PLAYER_POS_GK);
    switch (TrainingDrills::GetGroup(drill)) {
    case TrainingDrills::Group::Attacking:
        return Helpers::GetPositionColour(PLAYER_POS_F);
    case TrainingDrills::Group::Defending:
        return Helpers::GetPositionColour(PLAYER_POS_ANY_DEF);
    case TrainingDrills::Group::Physical:
        return Helpers::GetPositionColour(PLAYER_POS_M);
    case TrainingDrills::Group::None:
        break;
    }
    return HexToColour("2b3a56");
}

// --- One drill

class DrillPicker {
  public:
    DrillPicker(ui::Element& dialog, TrainingDrillItem& item, std::function<void()> whenChosen)
        : dialog(dialog), chosen(item) {
        dialog["Intensity"]
            .options({GetText("training-intensity-low"), GetText("training-intensity-medium"),
                      GetText("training-intensity-high")})
            .chosen(chosen.Intensity)
            .onChange([this] {
                chosen.Intensity = this->dialog["Intensity"].chosen();
                draw();
            });
        dialog["Confirm"].text(GetText("confirm")).onClick([this, &item, whenChosen = std::move(whenChosen)] {
            item = chosen;
            AnalyticsLogger::LogEvent("drill_" + TrainingDrills::getDrillNameUntranslated(chosen.Drill));
            whenChosen();
            ModalController::CloseModal();
        });
        draw();
    }

  private:
    ui::Element& dialog;
    TrainingDrillItem chosen;

    void draw() {
        dialog["Drills"].rows(TrainingDrills::NumDrills);
        for (int drill = 0; drill < TrainingDrills::NumDrills; ++drill) {
            dialog["Drills"]
                .child(drill)
                .text(TrainingDrills::getDrillName(drill))
                .colour(colourOf(drill))
                .selected(drill == chosen.Drill)
                .onClick([this, drill] {
                    chosen.Drill = drill;
                    draw();
                });
        }
        const bool isForKeepers = TrainingDrills::IsGoalKeeperDrill(chosen.Drill);
        for (auto [row, id] : ui::rowsOf(dialog["Attributes"], TrainingDrills::GetAttributes(chosen.Drill)))
            row.text(Attributes::attributeIdToFullName(id, isForKeepers));
        dialog["Intensity"].enabled(chosen.Drill != TrainingDrills::REST);
        dialog["Injuries"].text(
            Translation::Percent(TrainingDrills::getDrillInjuryChance(chosen.Drill, chosen.Intensity)));
        dialog["Fitness"].text(Signed(TrainingDrills::getDrillFitnessMod(chosen.Drill, chosen.Intensity)));
    }
};

// --- The week, and what comes of it

enum class Order { Position, Name, Rating, Age, Physical, Technical, Mental };
struct Column {
    const char* name;
    const char* textKey;
};
constexpr Column Columns[] = {{"Position", "Squad-Position"},
                              {"Name", "Squad-Name"},
                              {"Rating", "Squad-Rating"},
                              {"Age", "Squad-Age"},
                              {"Physical", "attr-type-physical"},
                              {"Technical", "technical"},
                              {"Mental", "mental"}};

struct Row {
    int player;
    Training::MonthProjection month;
};

class TrainingMonth {
  public:
    explicit TrainingMonth(ui::Element& dialog) : dialog(dialog) {
        dialog["Tabs"]
            .options({GetText("weekly-schedule"), GetText("player-development")})
            .chosen(0)
            .onChange([this] { draw(); });
        dialog["Week/Clear"].text(GetText("clear")).onClick([this] {
            drillPlan().ClearWeek();
            draw();
        });
        draw();
    }

  private:
    ui::Element& dialog;
    Order order = Order::Position;
    bool ascending = true;

    void draw() {
        const bool isWeek = dialog["Tabs"].chosen() == 0;
        dialog["Week"].shown(isWeek);
        dialog["Players"].shown(!isWeek);
        drawMonth(dialog);
        isWeek ? drawWeek() : drawPlayers();
    }

    // From Monday
    static std::vector<int> matchDays() {
        std::vector<int> days;
        for (const NextFixtureInfo& match :
             Game::instance->GetNextThisWeeksFixtures(Game::GetCurrentUserClubID()))
            days.push_back((static_cast<int>(match.fixture->Time.dayOfWeek()) + 6) % 7);
        return days;
    }

    void drawWeek() {
        const std::vector<int> matches = matchDays();
        float total = 0;
        ui::Element& days = dialog["Week/Days"];
        days.rows(TrainingDrillManager::NumDays);
        for (int day = 0; day < TrainingDrillManager::NumDays; ++day) {
            const bool isMatchDay = std::ranges::count(matches, day) > 0;
            const float fitness = drillPlan().getFitnessModPerDay(day);
            if (!isMatchDay) total += fitness;
            ui::Element& column = days.child(day);
            column["Day"].text(Helpers::GetShortDayName(static_cast<DayOfWeek>((day + 1) % 7)));
            column["Match"].text(GetText("faq-9-t")).shown(isMatchDay);
            column["Fitness"].text(isMatchDay ? "-" : Signed(fitness)).selected(fitness < 0);
            drawDrill(column["Morning"], 0, day);
            drawDrill(column["Afternoon"], 1, day);
        }
        dialog["Week/Total"].text(fmt::format("{} ({})", GetText("fitness-title"), Signed(total)));
    }

    void drawDrill(ui::Element& cell, int period, int day) {
        TrainingDrillItem& item = drillPlan().TrainingPeriods.at(period).at(day);
        cell["Name"].text(TrainingDrills::getDrillName(item.Drill));
        cell["Intensity"].picture(intensityIcon(item.Intensity)).shown(item.Drill != TrainingDrills::REST);
        cell.colour(colourOf(item.Drill)).onClick([this, &item] {
            ModalController::DisplayModal<DrillPicker>("dialogs/DrillPicker", GetText("training-drills"),
                                                       item, [this] { draw(); });
        });
    }

    void drawPlayers() {
        ui::Element& heads = dialog["Players/Heads"];
        for (int i = 0; i < static_cast<int>(std::size(Columns)); ++i) {
            heads[Columns[i].name]
                .text(GetText(Columns[i].textKey))
                .selected(order == static_cast<Order>(i))
                .set("ascending", ascending)
                .onClick([this, i] {
                    ascending = order != static_cast<Order>(i) || !ascending;
                    order = static_cast<Order>(i);
                    drawPlayers();
                });
        }
        for (auto [row, entry] : ui::rowsOf(dialog["Players/Rows"], sortedRows())) drawPlayer(row, entry);
    }

    static double keyOf(const Row& row, Order order) {
        switch (order) {
        case Order::Position:
            return Player::GetPosition(row.player, true);
        case Order::Rating:
            return Player::GetDisplayRating(row.player);
        case Order::Age:
            return Player::GetAge(row.player);
        case Order::Physical:
            return row.month.Physical;
        case Order::Technical:
            return row.month.Technical;
        case Order::Mental:
            return row.month.Mental;
        case Order::Name:
            break;
        }
        return 0;
    }

    std::vector<Row> sortedRows() const {
        std::vector<Row> rows;
        for (const int id : Club::GetPlayers(Game::GetCurrentUserClubID())->players)
            rows.push_back({id, Training::ProjectMonth(id)});
        std::ranges::stable_sort(rows, [this](const Row& a, const Row& b) {
            const Row &first = ascending ? a : b, &second = ascending ? b : a;
            if (order == Order::Name)
                return Translation::Compare(Player::GetShortName(first.player),
                                            Player::GetShortName(second.player))
                       < 0;
            return keyOf(first, order) < keyOf(second, order);
        });
        return rows;
    }

    void drawPlayer(ui::Element& row, const Row& entry) {
        const auto change = [](float sum) { return (sum > 0 ? "+" : "") + Translation::Decimals(sum, 2); };
        const Training::MonthProjection& month = entry.month;
        ProspectRow::SetWho(row, entry.player);
        row["Name"].text(Player::GetShortName(entry.player)); // by which they are sorted
        Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(entry.player));
        row["Physical"].text(change(month.Physical)).selected(month.Physical < 0);
        row["Technical"].text(change(month.Technical)).selected(month.Technical < 0);
        row["Mental"].text(change(month.Mental)).selected(month.Mental < 0);
        row["Arrow"].picture(
            ImageController::AttributeChange(month.Physical + month.Technical + month.Mental));
        row.onClick([id = entry.player] { ShowTrainingReportModal(id); });
        row["Rest"]
            .text(GetText("rest"))
            .selected(Player::IsResting(entry.player))
            .onClick([id = entry.player] { ModalController::ShowPlayerRestModal(id); });
    }
};

} // namespace

void ModalController::ShowTrainingMonthModal() {
    DisplayModal<TrainingMonth>("dialogs/TrainingMonth", GetText("month-plan"));
}
