// A player's past: how his rating went, what he did in each season, his awards, moves and injuries.
#include "club/Awards.h"
#include "competitions/CompetitionText.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "data/InjuriesData.h"
#include "development/TrainingManager.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/condition/InjuredPlayers.h"
#include "screens/squad/PlayerPast.h"
#include "screens/squad/ProfilePages.h"
#include "transfers/Transfers.h"
#include "ui/parts/MarketTables.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Association.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <ranges>
#include <span>

using Translation::GetText;

namespace {

enum Tab { Stats, AwardsWon, Moves, Absences, Career, Development };

// --- The year's curve

void drawCurve(ui::Element& chart, int playerID) {
    constexpr int Months = 12, Steps = 5;
    const DateTime now = Game::instance->CurrentDate;
    ui::Series line{Player::GetShortName(playerID), {}};
    std::vector<std::string> labels;
    for (int month = -Months; month < 0; ++month) {
        const DateTime date = now.addMonths(month);
        line.values.push_back(Player::GetDisplayRatingByDate(playerID, date));
        labels.push_back(Helpers::GetShortMonthName(date.month()));
    }
    const double from = std::floor(std::ranges::min(line.values) / Steps) * Steps;
    const double to = std::max(from + Steps, std::ceil(std::ranges::max(line.values) / Steps) * Steps);
    std::vector<ui::Series> marks;
    for (double mark = from; mark <= to; mark += Steps) marks.push_back({fmt::format("{:g}", mark), {mark}});
    chart.set("series", std::vector{line}).set("labels", labels).set("marks", marks);
    chart.set("from", from).set("to", to);
}

// --- A season, or the leagues of all seasons

struct Line {
    std::string competition;
    short club;
    StatContainer stats;
};

std::vector<Line> linesOf(std::span<const PlayerSeason> seasons, bool isWholeCareer) {
    std::vector<Line> lines;
    for (const PlayerSeason& season : seasons) {
        for (const auto& [competition, clubs] : season.stats.AllCompStats) {
            const bool isLeague = competition.compType == Constants::CONST_COMPETITION_TYPE_LEAGUE;
            if (isWholeCareer && !isLeague) continue;
            std::string name = Helpers::getCompetitionName(competition.compType, competition.compID);
            if (isWholeCareer) name += " (" + season.id + ")";
            for (const auto& [club, figures] : clubs.AllClubStats) lines.push_back({name, club, figures});
        }
    }
    std::ranges::reverse(lines); // the latest first
    return lines;
}

// A substitute's appearance counts less for the average.
float averageOf(const std::vector<Line>& lines) {
    constexpr float OfSubstitute = 0.7f;
    float sum = 0, games = 0;
    for (const Line& line : lines) {
        const float weight = static_cast<float>(line.stats.GetStat(StatType::App))
                             + OfSubstitute * static_cast<float>(line.stats.GetStat(StatType::SubApp));
        sum += weight * line.stats.GetAveragePerformance(0);
        games += weight;
    }
    return games == 0 ? 0 : sum / games;
}

void fillStats(ui::Element& row, const Line& line, float average, bool isKeeper) {
    constexpr std::pair<const char*, StatType> cells[] = {
        {"Goals", StatType::Goal},        {"Assists", StatType::Assist}, {"Mom", StatType::MotM},
        {"Yellow", StatType::Yellows},    {"Red", StatType::Reds},       {"OwnGoals", StatType::OwnGoals},
        {"Minutes", StatType::MinsPlayed}};
    row["Competition"].text(line.competition);
    row["Team"].text(line.club == 0 ? GetText("total") : Club::GetName(line.club));
    row["Apps"].text(
        fmt::format("{} ({})", line.stats.GetStat(StatType::App), line.stats.GetStat(StatType::SubApp)));
    for (const auto& [name, stat] : cells) row[name].text(Util::NumberFormatter(line.stats.GetStat(stat)));
    if (isKeeper) row["Clean"].text(line.stats.GetStat(StatType::CleanSheets));
    row["Average"].text(average > 0 ? Translation::LanguageCulture().TwoDecimals(average) : "-");
    row.selected(line.club == 0);
}

int DrawStats(ui::Element& list, int playerID, std::vector<Line> lines, bool withTotal) {
    const bool isKeeper = Player::Get(playerID).IsGoalKeeper();
    const float average = averageOf(lines);
    if (withTotal && lines.size() > 1) {
        Line total{"", 0, {}};
        for (const Line& line : lines) total.stats.AddAllStats(line.stats);
        lines.insert(lines.begin(), total);
    }
    for (auto [row, line] : ui::rowsOf(list, lines))
        fillStats(row, line, line.club == 0 ? average : line.stats.GetAveragePerformance(0), isKeeper);
    return static_cast<int>(lines.size());
}

// --- Events: three texts a line

struct Event {
    std::string what, where, when;
};

std::vector<Event> awardsOf(const PlayerSeason& season) {
    std::vector<Event> events;
    for (const PlayerAwardRec& award : season.awards) {
        std::string name = Awards::GetAwardName(award.awardType);
        if (award.CompetitionType != 0)
            name += " · " + Helpers::getCompetitionName(award.CompetitionType, award.CompetitionId);
        events.push_back({name, Club::GetName(award.ClubId), Helpers::GetFullMonthName(award.Month)});
    }
    return events;
}

std::vector<Event> movesOf(const std::vector<PlayerSeason>& seasons) {
    std::vector<Event> events;
    for (const PlayerSeason& season : seasons) {
        for (const Transfer& move : season.moves) {
            const MoveTexts texts = DescribeMove(move);
            events.push_back(
                {texts.from + " → " + texts.to, texts.amount, Helpers::FormatShortDateForVersion(move.Date)});
        }
    }
    return events;
}

// The season's injuries by the day on which he was fit again, and its bans, wherever he played then
std::vector<Event> absencesOf(int playerID) {
    const Game& game = *Game::instance;
    std::multimap<DateTime, Event> absences;
    const auto add = [&](DateTime date, const std::string& what, DateTime begin) {
        const short club = Transfers::GetInstance().historyManager.GetClubOn(playerID, begin);
        absences.insert({date, {what, Club::GetName(club), Helpers::FormatShortDateForVersion(date)}});
    };
    const auto addInjury = [&](const InjuredPlayer& injury) {
        add(injury.End, GetText(InjuriesData::injuries().at(injury.Type).key), injury.Start);
    };
    if (const InjuredPlayer* injury = game.g_injuredPlayers->Injuries.find(playerID)) addInjury(*injury);
    if (const auto* ended = game.g_injuredPlayers->InjuriesThisSeason.find(playerID))
        std::ranges::for_each(*ended, addInjury);
    for (const auto& [id, association] : game.g_association) {
        const auto* bans = association.MatchBanHistory.find(playerID);
        if (!bans) continue;
        for (const MatchBanHistory& ban : *bans)
            add(ban.Date, GetText("banned-for-matches", {{"Number", std::to_string(ban.Length)}}), ban.Date);
    }
    std::vector<Event> events;
    for (const auto& [date, event] : absences | std::views::reverse) events.push_back(event);
    return events;
}

// Month by month while the user leads him
std::vector<Event> developmentOf(int playerID) {
    const ManagedPlayer* history = Game::instance->g_trainingManager->History.Players.find(playerID);
    if (!history) return {};
    const bool isKeeper = Player::Get(playerID).IsGoalKeeper();
    std::map<DateTime, Event> months;
    for (std::size_t i = 1; i < history->Ratings.size(); ++i)
        months[history->Ratings[i].timestamp].what = Translation::WithSign(
            fmt::format("{} → ", history->Ratings[i - 1].rating), std::to_string(history->Ratings[i].rating));
    for (const ManagedAttributes& change : history->Attributes) {
        std::vector<std::string> texts;
        for (const auto& [id, points] : change.attributes)
            texts.push_back(
                Attributes::attributeIdToFullName(id, isKeeper) + ' '
                + Translation::WithSign(points < 0 ? "-" : "+", std::to_string(std::abs(points))));
        std::string& what = months[change.timestamp].what;
        what += (what.empty() ? "" : " · ") + Translation::List(texts);
    }
    std::vector<Event> events;
    for (auto& [date, event] : months | std::views::reverse) {
        event.when = Helpers::FormatShortDateForVersion(date);
        events.push_back(std::move(event));
    }
    return events;
}

void showList(ui::Element& page, int playerID, const std::vector<PlayerSeason>& seasons) {
    const auto tab = static_cast<Tab>(page["Tabs"].chosen());
    const PlayerSeason& season = seasons.at(page["Season"].chosen());
    const bool isTable = tab == Stats || tab == Career;
    page["Table"].shown(isTable).set("isKeeper", Player::Get(playerID).IsGoalKeeper());
    page["Events"].shown(!isTable);
    page["Season"].shown(tab == Stats || tab == AwardsWon);
    int lines = 0;
    if (isTable) {
        lines =
            DrawStats(page["Table/Rows"], playerID,
                      tab == Career ? linesOf(seasons, true) : linesOf({&season, 1}, false), tab == Career);
    } else {
        const std::vector<Event> events = tab == AwardsWon  ? awardsOf(season)
                                          : tab == Moves    ? movesOf(seasons)
                                          : tab == Absences ? absencesOf(playerID)
                                                            : developmentOf(playerID);
        for (auto [row, event] : ui::rowsOf(page["Events"], events)) {
            row["What"].text(event.what);
            row["Where"].text(event.where);
            row["When"].text(event.when);
        }
        lines = static_cast<int>(events.size());
    }
    for (const char* list : {"Table/Rows", "Events"}) page[list].play("top"); // tabs and seasons share them
    page["None"].text(GetText("None")).shown(lines == 0);
}

} // namespace

void DrawPlayerHistory(ui::Element& page, int playerID) {
    drawCurve(page["Curve"], playerID);
    Helpers::SetPlayerRatingAndColour(page["Rating"], Player::GetDisplayRating(playerID));
    const std::vector<PlayerSeason> seasons = GetSeasonsOf(playerID);
    std::vector<std::string> names;
    for (const PlayerSeason& season : seasons) names.push_back(season.id);
    int latest = static_cast<int>(names.size()) - 1; // in which he played
    while (latest > 0 && seasons[latest].stats.AllCompStats.empty()) --latest;
    const auto show = [&page, playerID, seasons] { showList(page, playerID, seasons); };
    page["Season"].options(names).chosen(latest).onChange(show);
    page["Tabs"]
        .options({GetText("stats"), GetText("awards"), GetText("transfers"), GetText("absences"),
                  GetText("history"), GetText("player-development")})
        .chosen(std::max(0, page["Tabs"].chosen()))
        .onChange(show);
    show();
}
