#include "tools/ClipEditor.h"

#include "matchview/figures/ClipMotions.h"
#include "platform/Files.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <cmath>
#include <stdexcept>

namespace {

using Json = nlohmann::ordered_json;
constexpr const char* ClipFile = "match/clips.json";

double rounded(double value) {
    return std::round(value * 100) / 100;
}

// What the motion says, under the names of the table
Json measured(int slot) {
    const matchview::ClipFacts facts = matchview::FactsOfClip(slot);
    Json clip = {{"length", rounded(facts.length)}};
    if (!facts.makesContact) return clip;
    clip["contactTime"] = rounded(facts.contactTime);
    clip["right"] = rounded(-facts.contact.x); // the figures count to their left
    clip["ahead"] = rounded(facts.contact.z);
    clip["height"] = rounded(facts.contact.y);
    return clip;
}

Json readTable() {
    Json table = Json::parse(Files::ReadResource(ClipFile));
    if (table.at("clips").size() != matchview::ClipSlots)
        throw std::runtime_error("The table has other clips");
    return table;
}

// A line for each clip: whoever compares two versions sees which one has changed.
std::string written(const Json& table) {
    std::string text = "{\n  \"clips\": [\n";
    const Json& clips = table.at("clips");
    for (std::size_t slot = 0; slot < clips.size(); ++slot)
        text += "    " + clips[slot].dump() + (slot + 1 < clips.size() ? ",\n" : "\n");
    return text + "  ],\n  \"dives\": " + table.at("dives").dump() + "\n}\n";
}

} // namespace

Finding ClipEditor::Check() {
    constexpr double length = 0.25, share = 0.1, metres = 0.15; // nobody sees less
    const Json table = readTable();
    Finding finding{true, "What the match reckons with, and what the figures do"};
    finding.heads = {"Clip", "", "Match", "Figure"};
    int slot = 0;
    for (const Json& clip : table.at("clips")) {
        const Json figure = measured(slot++);
        for (const auto& [name, value] : figure.items()) {
            if (!clip.contains(name)) continue; // the match doesn't count on that touch
            const double reckoned = clip.at(name).get<double>(), shown = value.get<double>();
            const double allowed = name == "length" ? length * shown : name == "contactTime" ? share : metres;
            if (std::abs(reckoned - shown) <= allowed) continue;
            finding.passed = false;
            finding.rows.push_back({{clip.at("name").get<std::string>(), name,
                                     fmt::format("{:.2f}", reckoned), fmt::format("{:.2f}", shown)}});
        }
    }
    if (finding.passed) finding.text = "The match and the figures agree on all clips";
    return finding;
}

Finding ClipEditor::Record() {
    Json table = readTable();
    int slot = 0;
    for (Json& clip : table.at("clips")) {
        const Json figure = measured(slot++);
        for (const auto& [name, value] : figure.items()) {
            if (clip.contains(name)) clip[name] = value;
        }
    }
    const auto file = Files::FindResource(ClipFile);
    if (!file) throw std::runtime_error(std::string(ClipFile) + " is missing");
    Files::Write(*file, written(table));
    return {true, "Written: " + file->string()};
}
