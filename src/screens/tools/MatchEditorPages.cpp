#include "screens/tools/MatchEditor.h"

#include "core/CountryLists.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "tactics/FormationData.h"
#include "tactics/InstructionList.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

using Rows = std::vector<PanelRow>;

constexpr int SkillSteps = 20;
constexpr float AroundNow = 8; // seconds, of a man's other decisions

constexpr Colour Good{0.21f, 0.77f, 0.44f, 1}, Fair{0.96f, 0.78f, 0.3f, 1}, Bad{0.93f, 0.33f, 0.38f, 1};
constexpr const char* SideNames[] = {"home", "away"};
constexpr std::array Priorities = {"none", "very low", "low", "average", "high", "extreme", "top"};

PanelRow heading(std::string name, std::string value = {}) {
    return {.name = std::move(name), .value = std::move(value), .isHeading = true};
}

std::string minuteOf(const MatchStudy& match, float time) {
    const MatchStudy::Frame* frame = match.FrameAt(time);
    const int clock = frame ? static_cast<int>(frame->clock) : 0;
    return fmt::format("{:02}:{:02}", clock / 60, clock % 60);
}

void addFacts(Rows& rows, const MatchStudy::Facts& facts, int indent) {
    for (const auto& [name, value] : facts)
        rows.push_back({.name = std::string(name), .value = value, .indent = indent, .isFaint = true});
}

std::string partText(const MatchStudy::ScorePart& part) {
    return part.isFactor ? fmt::format("x {:.2f}", part.value) : fmt::format("{:+.1f}", part.value);
}

template <class List>
void putByTime(List& list, typename List::value_type entry) {
    const auto after = std::ranges::upper_bound(list, entry.time, {}, &List::value_type::time);
    list.insert(after, std::move(entry));
}

int wrapped(int value, int count) {
    return (value % count + count) % count;
}

} // namespace

void MatchEditor::drawPage() {
    using Fill = std::vector<PanelRow> (MatchEditor::*)();
    constexpr std::array<Fill, NumPages> pages = {
        &MatchEditor::optionRows, &MatchEditor::manRows,    &MatchEditor::sideRows,   &MatchEditor::playRows,
        &MatchEditor::viewRows,   &MatchEditor::changeRows, &MatchEditor::fixtureRows};
    const bool isAboutMan = page == Options || page == Man;
    dialog["Person"].text(isAboutMan
                              ? fmt::format("{} {}", chosen.number, match->NameOf(chosen.side, chosen.number))
                          : page == SideOrders ? match->clubs[chosen.side]
                                               : "");
    ShowRows(dialog["Rows"], (this->*pages[page])());
}

// --- What he could do

std::vector<PanelRow> MatchEditor::optionRows() {
    Rows rows;
    if (const MatchStudy::Decision* made = decision()) {
        rows.push_back(heading(std::string(made->kind), fmt::format("{:.1f} s ago", time - made->made)));
        for (int place = 0; place < static_cast<int>(made->options.size()); ++place)
            addOption(rows, *made, place);
    }
    addSequence(rows);
    return rows;
}

void MatchEditor::addOption(Rows& rows, const MatchStudy::Decision& made, int place) {
    using enum MatchStudy::Judgement;
    const MatchStudy::Option& option = made.options[place];
    const bool isScored = option.judgement == Scored, isChosen = place == made.chosen;
    const bool isPicked = option.type == pickedOption;
    rows.push_back({.name = std::string(option.name),
                    .value = isScored                       ? fmt::format("{:.1f}", option.score)
                             : option.judgement == Rejected ? "rejected"
                                                            : "considered",
                    .colour = isChosen   ? Good
                              : isScored ? Fair
                                         : Bad,
                    .isChosen = isPicked,
                    .isFaint = !isScored,
                    .tap = [this, type = option.type] {
                        pickedOption = pickedOption == type ? -1 : type;
                        pickedReceiver = -1;
                        showTime(time);
                    }});
    if (!option.reason.empty())
        rows.push_back({.name = std::string(option.reason), .indent = 1, .isFaint = true});
    if (!isPicked) return;
    if (isScored && !isChosen && made.kind == "on the ball") {
        rows.push_back({.name = "Let him do this instead",
                        .indent = 1,
                        .colour = Good,
                        .tap = [this, when = made.made, type = option.type] { overrule(when, type); }});
    }
    addReceivers(rows, option);
    addSkills(rows, MatchStudy::SkillsBehind(option.name), 1);
    addFacts(rows, option.facts, 1);
}

void MatchEditor::addReceivers(Rows& rows, const MatchStudy::Option& option) {
    int last = 0;
    for (const MatchStudy::Receiver& receiver : option.receivers) {
        const bool isPicked = receiver.number == pickedReceiver, isFree = receiver.against.empty();
        const bool isFurther = std::exchange(last, receiver.number) == receiver.number;
        if (isFurther && !isPicked) continue; // his other places open with him
        rows.push_back(
            {.name = fmt::format("to {} {}", receiver.number, match->NameOf(chosen.side, receiver.number)),
             .value = fmt::format("{:.1f}", receiver.score),
             .indent = 1,
             .colour = isFree ? Fair : Bad,
             .isChosen = isPicked,
             .tap = [this, number = receiver.number] {
                 pickedReceiver = pickedReceiver == number ? -1 : number;
                 showTime(time);
             }});
        if (!isPicked) continue;
        if (!isFree) rows.push_back({.name = std::string(receiver.against), .indent = 2, .isFaint = true});
        for (const MatchStudy::ScorePart& part : receiver.parts)
            rows.push_back({.name = std::string(part.what), .value = partText(part), .indent = 2});
    }
}

// What he made up his mind about shortly before and after
void MatchEditor::addSequence(Rows& rows) {
    rows.push_back(heading("His decisions"));
    float last = -1;
    for (const MatchStudy::State& state : match->states) {
        if (state.time < time - AroundNow || state.time > time + AroundNow) continue;
        for (const MatchStudy::Decision& made : state.decisions) {
            const bool isHis = made.side == chosen.side && made.number == chosen.number;
            if (!isHis || made.made == last || made.chosen < 0) continue;
            last = made.made;
            rows.push_back({.name = std::string(made.options[made.chosen].name),
                            .value = fmt::format("{:+.1f} s", state.time - time),
                            .isChosen = &made == decision(),
                            .tap = [this, at = state.time] { showTime(at); }});
        }
    }
}

void MatchEditor::overrule(float made, int type) {
    const auto actsOnIt = [=, this](const MatchStudy::State& state) {
        return state.time >= made && state.side == chosen.side && state.onBall == chosen.number;
    };
    const auto state = std::ranges::find_if(match->states, actsOnIt);
    if (state != match->states.end()) time = state->time;
    edit([=, this](MatchStudy& next) { // what was ordered for later no longer has its moment
        std::erase_if(next.orders, [=](const MatchStudy::Order& old) { return old.made >= made; });
        next.orders.push_back({made, chosen.side, chosen.number, type});
    });
}

// --- The man

std::vector<PanelRow> MatchEditor::manRows() {
    Rows rows;
    const MatchStudy::Posture* posture = match->PostureOf(time, chosen.side, chosen.number);
    if (!posture) return rows;
    const cInstructions inst = orders();
    const int slot = posture->teamPos - 1;
    const auto cells = FormationData::GetFormation(inst.formationid);
    if (slot >= 0 && slot < static_cast<int>(inst.playerRoles.size())
        && slot < static_cast<int>(cells.size())) {
        const auto roles = Tactics::AvailableRoles(Tactics::GetTacticalPosFromPosition(cells[slot]));
        const int role = std::clamp(inst.playerRoles[slot], 0, static_cast<int>(roles.size()) - 1);
        rows.push_back(
            orderRow("Role", Tactics::GetRoleName(roles[role]),
                     [slot, role, count = static_cast<int>(roles.size())](cInstructions& next, int by) {
                         next.playerRoles[slot] = wrapped(role + by, count);
                     }));
    }
    const int rival = 1 - chosen.side;
    rows.push_back({.name = posture->action.empty() ? "keeps his place" : std::string(posture->action),
                    .value = posture->target ? match->NameOf(rival, posture->target) : ""});
    rows.push_back(
        {.name = "Speed", .value = fmt::format("{:.1f} of {:.1f} m/s", posture->speed, posture->topSpeed)});
    rows.push_back({.name = "Threat", .value = fmt::format("{:.2f}", posture->threat)});
    rows.push_back({.name = "Attacks the wings", .value = fmt::format("{:.2f}", posture->wideAttack)});
    if (!posture->markings.empty()) rows.push_back(heading("Could mark", "metres"));
    for (const MatchStudy::Marking& marking : posture->markings) {
        rows.push_back({.name = fmt::format("{} {}, {}", marking.number, match->NameOf(rival, marking.number),
                                            Priorities.at(marking.priority)),
                        .value = fmt::format("{:.1f}  {:.1f}  {:.1f}", marking.toRun, marking.toPlace,
                                             marking.toStart)});
    }
    if (!posture->motions.empty()) rows.push_back(heading("Motions"));
    for (const MatchStudy::Motion& motion : posture->motions) {
        const float share =
            motion.length > 0 ? std::clamp((time - motion.time) / motion.length, 0.0f, 1.0f) : 0;
        rows.push_back({.name = std::string(motion.name),
                        .value = fmt::format(
                            "{:+.1f} s, {:.0f}%{}", motion.time - time, 100 * share,
                            motion.touch < 0 ? "" : fmt::format(", ball at {:.0f}%", 100 * motion.touch))});
    }
    rows.push_back(heading("Skills", "from here on"));
    addSkills(rows, MatchStudy::SkillsOf(posture->teamPos == 1), 0);
    return rows;
}

void MatchEditor::addSkills(Rows& rows, std::span<const std::string_view> skills, int indent) {
    for (const std::string_view skill : skills) {
        const float value = wanted.SkillAt(time, chosen.side, chosen.number, skill);
        const auto isIt = [=, this](const MatchStudy::Change& change) {
            return change.side == chosen.side && change.number == chosen.number && change.skill == skill;
        };
        PanelRow row{.name = std::string(skill),
                     .value = fmt::format("{:.0f}", value * 100),
                     .indent = indent,
                     .colour = Colour{0.93f - 0.6f * value, 0.33f + 0.44f * value, 0.38f, 1},
                     .change = [this, skill](int by) { changeSkill(skill, by); }};
        if (std::ranges::any_of(wanted.changes, isIt))
            row.undo = [this, isIt] { edit([&](MatchStudy& next) { std::erase_if(next.changes, isIt); }); };
        rows.push_back(std::move(row));
    }
}

void MatchEditor::changeSkill(std::string_view skill, int by) {
    const float now = wanted.SkillAt(time, chosen.side, chosen.number, skill);
    const float value = std::clamp(std::round(now * SkillSteps) + static_cast<float>(by), 0.0f,
                                   static_cast<float>(SkillSteps))
                        / SkillSteps;
    edit([&](MatchStudy& next) {
        std::erase_if(next.changes, [&](const MatchStudy::Change& old) {
            return old.time == time && old.side == chosen.side && old.number == chosen.number
                   && old.skill == skill;
        });
        putByTime(next.changes, {time, chosen.side, chosen.number, std::string(skill), value});
    });
}

// --- His side

PanelRow MatchEditor::orderRow(const std::string& name, const std::string& value,
                               std::function<void(cInstructions&, int by)> change) {
    return {.name = name, .value = value, .change = [this, change = std::move(change)](int by) {
                changeInstructions([&](cInstructions& inst) { change(inst, by); });
            }};
}

void MatchEditor::changeInstructions(const std::function<void(cInstructions&)>& change) {
    cInstructions inst = orders();
    change(inst);
    edit([&](MatchStudy& next) {
        std::erase_if(next.instructions, [&](const MatchStudy::Instructions& old) {
            return old.time == time && old.side == chosen.side;
        });
        putByTime(next.instructions, {time, chosen.side, inst});
    });
}

std::vector<PanelRow> MatchEditor::sideRows() {
    Rows rows;
    if (match->states.empty()) return rows; // nobody knows yet how they begin
    const cInstructions inst = orders();
    const auto& formations = FormationData::UserFormations;
    const int formation =
        static_cast<int>(std::ranges::find(formations, inst.formationid) - formations.begin());
    rows.push_back(
        orderRow("Formation", FormationData::GetName(inst.formationid), [=](cInstructions& next, int by) {
            next.formationid = formations[wrapped(formation + by, static_cast<int>(formations.size()))];
        }));
    const auto add = [&](const char* title, std::span<const Tactics::Instruction> list) {
        rows.push_back(heading(title));
        for (const Tactics::Instruction& order : list) {
            const int now = order.Chosen(inst), count = static_cast<int>(order.options.size());
            rows.push_back(orderRow(Translation::GetText(order.titleKey),
                                    Translation::GetText(order.options[now]),
                                    [&order, now, count](cInstructions& next, int by) {
                                        next.*order.value = static_cast<byte>(wrapped(now + by, count) + 1);
                                    }));
        }
    };
    add("General", Tactics::General);
    add("Attacking", Tactics::Attacking);
    add("Defence", Tactics::Defence);
    constexpr std::pair<const char*, bool cInstructions::*> switches[] = {
        {"Counterattack", &cInstructions::counterattack},
        {"Men behind the ball", &cInstructions::menbehindball},
        {"Offside trap", &cInstructions::playoffside},
        {"Tight marking", &cInstructions::tightmarking},
        {"Uses the playmaker", &cInstructions::useplaymaker},
        {"Uses the target man", &cInstructions::usetargetman}};
    for (const auto& [name, field] : switches) {
        rows.push_back(orderRow(name, inst.*field ? "yes" : "no",
                                [field](cInstructions& next, int) { next.*field = !(next.*field); }));
    }
    rows.push_back(heading("Duties"));
    for (const Tactics::Duty& duty : Tactics::Duties) {
        constexpr int places = 11;
        const int now = std::clamp<int>(inst.*duty.slot, 0, places - 1);
        std::string name = Translation::GetText(duty.titleKey);
        if (*duty.sideKey) name += ", " + Translation::GetText(duty.sideKey);
        rows.push_back(orderRow(name, match->NameAt(time, chosen.side, now + 1),
                                [&duty, now](cInstructions& next, int by) {
                                    next.*duty.slot = static_cast<byte>(wrapped(now + by, places));
                                }));
    }
    return rows;
}

// --- The state of play

std::vector<PanelRow> MatchEditor::playRows() {
    Rows rows;
    const MatchStudy::State* now = match->StateAt(time);
    if (!now) return rows;
    const MatchStudy::State* first = match->states.data();
    const MatchStudy::State* last = first + match->states.size() - 1;
    const std::pair<const char*, const MatchStudy::State*> around[] = {
        {"Before", now == first ? nullptr : now - 1},
        {"Now", now},
        {"After", now == last ? nullptr : now + 1}};
    for (const auto& [name, state] : around) {
        if (!state) continue;
        rows.push_back({.name = name,
                        .value = fmt::format("{} ({})", state->name, state->code),
                        .isChosen = state == now,
                        .tap = [this, at = state->time] { showTime(at); }});
    }
    rows.push_back(
        {.name = "Attacks", .value = now->attackers < 0 ? "nobody" : match->clubs[now->attackers]});
    rows.push_back({.name = "Patience", .value = fmt::format("{:.2f}", now->patience)});
    for (const auto& [name, state] : around) {
        if (!state || (state->intent.empty() && state->info.empty())) continue;
        rows.push_back(heading(name, std::string(state->intent)));
        addFacts(rows, state->plan, 1);
        addFacts(rows, state->info, 0);
    }
    return rows;
}

// --- What is shown, and from where

std::vector<PanelRow> MatchEditor::viewRows() {
    constexpr std::array<const char*, NumShown> names = {
        "Runs of the home side", "Runs of the away side", "Way of the ball", "Shape of his side", "His zone",
        "Energy of everybody"};
    Rows rows;
    for (int each = 0; each < NumShown; ++each) {
        rows.push_back({.name = names[each],
                        .value = shown.contains(each) ? "on" : "",
                        .isChosen = shown.contains(each),
                        .tap = [this, each] {
                            if (!shown.erase(each)) shown.insert(each);
                            showTime(time);
                            drawPage();
                        }});
    }
    rows.push_back(heading("Camera in 3D"));
    static constexpr std::array cameras = {"follows the ball", "follows the man", "free"};
    const auto step = [this](auto change) {
        return [this, change](int by) {
            change(by);
            showTime(time);
            drawPage();
        };
    };
    rows.push_back({.name = "It",
                    .value = cameras[camera],
                    .change = step([this](int by) {
                        camera = static_cast<Camera>(wrapped(camera + by, static_cast<int>(cameras.size())));
                    })});
    const auto add = [&](const char* name, float& value, float by, float least, float most) {
        rows.push_back({.name = name,
                        .value = fmt::format("{:.0f}", value),
                        .change = step([=, &value](int steps) {
                            value = std::clamp(value + by * static_cast<float>(steps), least, most);
                        })});
    };
    add("Distance, metres", zoom, 4, 6, 140);
    add("Tilt, degrees", tilt, 5, 3, 90);
    add("Turn, degrees", turn, 15, -360, 360);
    add("Field of view", fieldOfView, 5, 10, 70);
    return rows;
}

// --- What was tried out

std::vector<PanelRow> MatchEditor::changeRows() {
    Rows rows;
    const auto add = [&](float at, std::string name, std::string value,
                         std::function<void(MatchStudy&)> remove) {
        rows.push_back({.name = minuteOf(*match, at) + "  " + std::move(name),
                        .value = std::move(value),
                        .tap = [this, at] { showTime(at); },
                        .undo = [this, remove = std::move(remove)] { edit(remove); }});
    };
    for (std::size_t i = 0; i < wanted.changes.size(); ++i) {
        const MatchStudy::Change& change = wanted.changes[i];
        add(change.time, fmt::format("{} {}", match->NameOf(change.side, change.number), change.skill),
            fmt::format("{:.0f}", change.value * 100), [i](MatchStudy& next) {
                next.changes.erase(next.changes.begin() + static_cast<std::ptrdiff_t>(i));
            });
    }
    for (std::size_t i = 0; i < wanted.instructions.size(); ++i) {
        const MatchStudy::Instructions& order = wanted.instructions[i];
        add(order.time, match->clubs[order.side], "other orders", [i](MatchStudy& next) {
            next.instructions.erase(next.instructions.begin() + static_cast<std::ptrdiff_t>(i));
        });
    }
    for (std::size_t i = 0; i < wanted.orders.size(); ++i) {
        const MatchStudy::Order& order = wanted.orders[i];
        add(order.made, match->NameOf(order.side, order.number), "does something else",
            [i](MatchStudy& next) {
                next.orders.erase(next.orders.begin() + static_cast<std::ptrdiff_t>(i), next.orders.end());
            });
    }
    if (rows.empty()) {
        rows.push_back({.name = "Nothing yet: change a skill, an order or a decision.", .isFaint = true});
    } else {
        rows.push_back({.name = "Back to the match as it was", .colour = Bad, .tap = [this] {
                            edit([](MatchStudy& next) {
                                next.changes.clear();
                                next.orders.clear();
                                next.instructions.clear();
                            });
                        }});
    }
    return rows;
}

// --- Who plays whom

std::vector<PanelRow> MatchEditor::fixtureRows() {
    Rows rows;
    const Game& game = *Game::instance;
    rows.push_back(
        {.name = "Dice", .value = std::to_string(wanted.seed), .change = [this](int by) { nextMatch(by); }});
    const auto next =
        Game::GetCurrentUserClub() ? game.GetNextFixture(Game::GetCurrentUserClubID()) : std::nullopt;
    if (next) {
        rows.push_back({.name = "Your next match", .tap = [this, match = next->fixture] {
                            meet(match->homeClubId(), match->awayClubId());
                        }});
    }
    for (const int side : {0, 1}) {
        rows.push_back({.name = SideNames[side],
                        .value = Club::GetName(clubIDs[side]),
                        .isChosen = side == pickedSide,
                        .tap = [this, side] {
                            pickedSide = side;
                            pickedCountry = pickedLeague = -1;
                            drawPage();
                        }});
    }
    const auto pick = [this](int MatchEditor::*what, int id) {
        return [this, what, id] {
            this->*what = this->*what == id ? -1 : id;
            if (what == &MatchEditor::pickedCountry) pickedLeague = -1;
            drawPage();
        };
    };
    rows.push_back(heading("Another club"));
    for (const auto code : Constants::g_countrydata_playable_list) {
        if (code == "ROM" || code == "EGY") continue; // they have no leagues of their own
        const int country = CountryData::GetCountryIDFromCode(std::string(code));
        rows.push_back({.name = CountryData::GetName(country),
                        .isChosen = country == pickedCountry,
                        .tap = pick(&MatchEditor::pickedCountry, country)});
        if (country != pickedCountry) continue;
        for (const auto& [id, league] : game.g_LeagueData) {
            if (league.AssociationID != country) continue;
            rows.push_back({.name = league.Name,
                            .indent = 1,
                            .isChosen = id == pickedLeague,
                            .tap = pick(&MatchEditor::pickedLeague, id)});
            if (id != pickedLeague) continue;
            for (const short club : league.ClubIDs) {
                rows.push_back({.name = Club::GetName(club),
                                .value = std::to_string(Club::GetAverageRating(club)),
                                .indent = 2,
                                .tap = [this, club] {
                                    clubIDs[pickedSide] = club;
                                    meet(clubIDs[0], clubIDs[1]);
                                }});
            }
        }
    }
    return rows;
}
