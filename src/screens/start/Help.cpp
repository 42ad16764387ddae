// The manager's handbook: what every part of the game is for.
#include "core/Languages.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "screens/start/Support.h"
#include "ui/ModalStack.h"

#include <vector>

using Translation::GetText;

namespace {

constexpr const char* Pause = ""; // an empty line

struct Section {
    const char* title;
    std::vector<const char*> texts;
};
struct Topic {
    const char* title;
    std::vector<Section> sections;
};

// clang-format off
const std::vector<Topic> Topics = {
    {"ctrl-1", {{"datapack", {"data-pack-info2", "data-pack-info3"}},
                {"club-select-screen", {"tut-definition-N0-a", "tut-definition-N0-b"}}}},
    {"home", {{"overview", {"tut-definition-A0-a", "tut-definition-A0-b", "tut-definition-A0-c", "tut-3-1b",
                            "tut-3-1c", "tut-task-list", "tut-extra-help"}},
              {"inbox", {"tut-definition-A0-d", "tut-definition-A0-e"}},
              {"world-news", {"tut-definition-A0-f", "tut-definition-A0-g"}}}},
    {"squad", {{"squad", {"tut-definition-B0-a", "tut-definition-B0-b", "tut-definition-B0-c", "tut-4-2b"}},
               {"stats", {"tut-definition-B0-d"}},
               {"reports", {"tut-definition-B0-e"}}}},
    {"manager", {{"manager", {"tut-definition-C0-a"}},
                 {"profile", {"tut-definition-C1-a", "tut-definition-C1-b", "tut-definition-C1-c",
                              "tut-definition-C1-d", "tut-definition-C1-e"}},
                 {"approval-ratings", {"tut-definition-C2-a", "tut-definition-C2-b"}},
                 {"objectives", {"tut-definition-C2-c", "tut-definition-C2-d", "tut-definition-C3-a"}},
                 {"mantype-suit", {"mantype-suit-desc"}},
                 {"mantype-tact", {"mantype-tact-desc"}},
                 {"mantype-train", {"mantype-train-desc"}}}},
    {"schedule", {{"schedule", {"tut-definition-D0-a", "tut-definition-D0-b", "tut-definition-D0-c",
                                "tut-definition-D0-d", "tut-definition-D0-e"}}}},
    {"finances", {{"finances", {"tut-definition-E0-a"}},
                  {"income", {"tut-definition-E0-b"}},
                  {"expenditure", {"tut-definition-E0-c"}}}},
    {"tactics", {{"tactics", {"tut-definition-F0-a", "tut-definition-F0-b"}},
                 {"squad-chemistry", {"tut-definition-F1-a"}},
                 {"boosts", {"tut-definition-F1-b", "tut-definition-F1-c"}},
                 {"Formation", {"tut-definition-F1-d-1", "tut-definition-F1-d-2"}},
                 {"player-roles", {"tut-definition-F1-e"}},
                 {"save-tactics", {"tut-definition-F1-f"}},
                 {"team-instructions", {"tut-definition-F2-a", "tut-definition-F2-b", "tut-definition-F2-c",
                                        "tut-definition-F2-d", "tut-definition-F2-e", "tut-definition-F2-f",
                                        "tut-definition-F3-a"}}}},
    {"competitions", {{"competitions", {"tut-definition-G0-a-1", "tut-definition-G0-a-2"}},
                      {"schedule", {"tut-definition-G0-b"}},
                      {"tables", {"tut-definition-G0-c"}},
                      {"results", {"tut-definition-G0-d"}},
                      {"stats", {"tut-definition-G0-e"}},
                      {"history", {"tut-definition-G0-f"}}}},
    {"transfers", {{"transfers", {"tut-definition-H0-a"}},
                   {"club-transfers", {"tut-definition-H0-b", "tut-definition-H0-c"}},
                   {"player-search", {"tut-definition-H0-d"}},
                   {"world-transfers", {"tut-definition-H0-e"}}}},
    {"stadium", {{"stadium", {"tut-definition-J0-a", "tut-definition-J0-b"}}}},
    {"training", {{"training", {"tut-definition-I0-a-1", "tut-definition-I0-a-2", Pause, "tut-definition-I1-a",
                                "tut-definition-I1-b", Pause, "tut-definition-I2-a", "tut-definition-I2-b", Pause,
                                "tut-definition-I3-a-1", "tut-definition-I3-a-2"}}}},
    {"scouting", {{"scouting", {"tut-definition-K0-a-1", "tut-definition-K0-a-2"}},
                  {"start-scout-report", {"tut-definition-K2-a", "tut-definition-K2-b"}},
                  {"facility-effects", {"tut-definition-K2-c", Pause, "tut-definition-K3-a"}}}},
    {"club-zone", {{"club-zone", {"tut-definition-L0-a", "tut-definition-L0-b", Pause, "tut-definition-L1-a",
                                  "tut-definition-L1-b", Pause, "tut-definition-L2-a", "tut-definition-L2-b", Pause,
                                  "tut-definition-L3-a", "tut-definition-L3-b"}}}},
    {"youth", {{"youth", {"tut-definition-M0-a", Pause, "tut-definition-M1-a", "tut-definition-M1-b", Pause,
                          "tut-definition-M2-a-1", "tut-definition-M2-a-2", Pause, "tut-definition-M3-a"}}}},
    {"faq-9-t", {{"faq-9-t", {"tut-definition-X0-b", "tut-definition-X0-c", "tut-definition-X0-a"}}}},
    {"shop", {{"shop", {"tut-10-1a", "tut-10-1c", "tut-freepack-time"}},
              {"upgrades-kx-credits", {"tut-definition-O1-a", "tut-definition-O1-b", "tut-10-1d", "tut-10-1b"}},
              {"cash", {"tut-definition-O3-a", "tut-definition-O3-b"}},
              {"spotlight", {"tut-definition-O4-a", "tut-definition-O4-b"}},
              {"boosts", {"tut-definition-F1-b", "tut-definition-F1-c"}}}},
    {"player-profile", {{"player-profile", {"tut-definition-T0-a-1", "tut-definition-T0-a-2", "tut-definition-T0-a-3"}}}},
    {"glossary", {}},
};

constexpr std::pair<const char*, const char*> Glossary[] = {
    {"p", "glossary-P"}, {"w", "glossary-W"}, {"d", "glossary-D"}, {"l", "glossary-L"}, {"gf", "glossary-GF"},
    {"ga", "glossary-GA"}, {"gd", "glossary-GD"}, {"pts", "glossary-pts"}, {"Squad-Position", "glossary-pos"},
    {"Squad-Number", "glossary-no"}, {"Squad-Rating", "glossary-rating"}, {"Squad-Info", "glossary-info"},
    {"Squad-Value", "glossary-value"}, {"Squad-Con", "glossary-con"}, {"Squad-Mor", "glossary-mor"},
    {"squad-chemistry", "glossary-chem"}, {"Squad-Apps", "glossary-app"}};
// clang-format on

std::string Write(const std::vector<const char*>& keys) {
    const Translation::Placeholders names = {{"Data Pack", GetText("datapack-in-text")},
                                             {"Dugmoor", "Dugmoor"},
                                             {"KX Credits", GetText("credits-in-text")},
                                             {"n", std::to_string(Constants::FreePackWaitTimeHours)}};
    std::string text;
    for (const char* key : keys) text += (text.empty() ? "" : "\n") + (*key ? GetText(key, names) : "");
    return text;
}

void drawTopic(ui::Element& dialog, const Topic& topic) {
    struct Entry {
        std::string title, text;
    };
    std::vector<Entry> entries;
    for (const Section& section : topic.sections)
        entries.push_back({GetText(section.title), Write(section.texts)});
    std::vector<Entry> terms;
    if (topic.sections.empty()) {
        for (const auto& [term, meaning] : Glossary) terms.push_back({GetText(term), GetText(meaning)});
    }
    dialog["Topic"].text(GetText(topic.title)).play("top");
    for (auto [row, entry] : ui::rowsOf(dialog["Sections"], entries)) {
        row["Title"].text(entry.title).shown(entry.title != GetText(topic.title));
        row["Text"].text(entry.text);
    }
    for (auto [row, entry] : ui::rowsOf(dialog["Terms"], terms)) {
        row["Term"].text(entry.title);
        row["Meaning"].text(entry.text);
    }
}

void Choose(ui::Element& dialog, int index) {
    ui::Element& list = dialog["Topics"].chosen(index);
    for (int i = 0; i < list.count(); ++i) list.child(i).selected(i == index);
    drawTopic(dialog, Topics[index]);
}

} // namespace

void ModalController::ShowHelpModal() {
    ui::Element& dialog = DisplayModal("dialogs/Help", GetText("manager-handbook"));
    for (int index = 0; auto [row, topic] : ui::rowsOf(dialog["Topics"], Topics)) {
        row["Name"].text(GetText(topic.title));
        row.onClick([&dialog, index] { Choose(dialog, index); });
        ++index;
    }
    Choose(dialog, 0);
    // Who tries the game out for its makers has a form of his own; here he finds what they have repaired.
    const bool isTest = SupportDesk::IsBetaEdition();
    dialog["Support"]
        .text(GetText(isTest ? "get-repaired-save" : "support"))
        .shown(!isTest || CustomerDataController::GetRepairedSave())
        .onClick(isTest ? ShowRepairedSave : ShowSupport);
    CountReplies(dialog["Support"]);
    const std::string language(Helpers::GetLanguageNameFromLocale(Translation::Language()));
    AnalyticsLogger::LogEvent("FAQ", {{"gameLanguage", "gameLanguage_" + language}});
}
