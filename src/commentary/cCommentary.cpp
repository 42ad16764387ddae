#include "commentary/cCommentary.h"

#include "commentary/Line.h"
#include "commentary/cActionCommentary.h"
#include "core/RatingColours.h"
#include "core/Translation.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr std::size_t remembered = 60; // lines, about two minutes

std::array<Colour, 2> withText(Colour shirt) {
    return {shirt, Helpers::GetTeamTextColour(shirt)};
}

} // namespace

cCommentary::cCommentary(const cMatch& match, std::array<Colour, 2> kits)
    : match(match), teamColours{withText(kits[HOME]), withText(kits[AWAY])}, rand(match.rand) {}

std::optional<cCommentaryRes> cCommentary::updateCommentary() {
    if (match.playerOnBall == 0 || match.time == lastMatchTime) return std::nullopt;
    lastMatchTime = match.time;
    if (match.host.picture.IsInReplay()) {
        setSoundData(match.stateAt(match.findStateIndexInHistory(match.time)));
        soundData.forcedByReplay = true;
    }

    Line line = choose();
    if (!line.key.empty()) {
        const std::string topic =
            fmt::format("{}/{}/{}", line.key, static_cast<int>(line.side), line.player1);
        if (topic == lastTopic) return std::nullopt; // he is still at it
        lastTopic = topic;
        line.key = variantOf(line.key);
        said.insert(said.begin(), line.key);
        if (said.size() > remembered) said.pop_back();
    }
    return cCommentaryRes{line.key, fill(line), line.colours, line.flashing, line.weight};
}

void cCommentary::setSoundData(const cState& state) {
    soundData = {.engineState = state.now.engineState,
                 .prevEngineState = state.prev.engineState,
                 .action = state.action,
                 .teamInPlay = state.now.teamInPlay,
                 .engineStateInfo = state.now.engineStateInfo,
                 .ballStartPos = v3d::flattenZ(match.ball.getPositionAbs(state.time)),
                 .ballEndPos = v3d::flattenZ(match.ball.getPositionAbs(state.nextStateTime)),
                 .startTime = state.time,
                 .endTime = state.nextStateTime};
}

std::string cCommentary::getComment(int flags, CommentaryGroup group) {
    std::vector<std::string> fitting;
    for (const cNewComm& entry : cActionCommentary::Lines(group)) {
        if (entry.fits(flags)) fitting.insert(fitting.end(), entry.keys.begin(), entry.keys.end());
    }
    return pick(fitting);
}

// Nobody says again what he has just said while there is something else to say.
std::string cCommentary::pick(const std::vector<std::string>& keys) {
    for (std::size_t back = said.size(); back > 0; back /= 2) {
        const std::span last(said.data(), back);
        std::vector<std::string> fresh;
        std::ranges::copy_if(keys, std::back_inserter(fresh), [&](const std::string& key) {
            return std::ranges::find(last, key) == last.end();
        });
        if (!fresh.empty()) return rand.list(fresh);
    }
    return rand.list(keys);
}

// A line that stands alone may have more texts: "comm-ht-a-1", "comm-ht-a-1.2", "comm-ht-a-1.3" ...
std::string cCommentary::variantOf(const std::string& key) {
    std::vector<std::string> variants{key};
    for (int number = 2;; ++number) {
        std::string next = key + "." + std::to_string(number);
        if (!Translation::Exists(next)) break;
        variants.push_back(std::move(next));
    }
    return variants.size() == 1 ? key : pick(variants);
}

v3d cCommentary::ballAt(float seconds) const {
    return match.ball.getPositionAbs(match.time + seconds);
}

std::string cCommentary::getPlayerName(Side side, int number) const {
    constexpr int another = 100; // added for whoever is no longer on the pitch
    const auto& players = match.fixtureInfo.teams[side].players;
    const std::size_t place = number > another ? number - another : number;
    return place < players.size() && players[place] ? players[place]->surName : "";
}

std::string cCommentary::fill(const Line& line) const {
    if (line.key.empty()) return "";
    std::string text = Translation::GetText(line.key);
    if (match.engineState == engineStates::GOAL) text += Translation::GetText("goal-scorer");

    Translation::Placeholders names;
    const auto name = [&](Side side, int number, std::initializer_list<const char*> placeholders) {
        if (number == 0) return;
        for (const char* placeholder : placeholders) names[placeholder] = getPlayerName(side, number);
    };
    name(line.swapped ? line.other : line.side, line.player1, {"Player1", "Player Name 1", "Player Name"});
    name(line.other, line.keeper, {"Player2", "Goalkeeper Name"});
    name(line.swapped ? line.side : line.other, line.player2, {"Player2", "Player Name 2"});
    name(line.side, line.player3, {"Player3", "Player Name 3"});
    names["Team1"] = names["Club Name"] = match.fixtureInfo.teams[line.side].name;
    return Translation::TemplateReplace(std::move(text), names);
}
