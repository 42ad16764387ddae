#include "screens/matchday/live/MatchSettingsPanel.h"

#include "core/Translation.h"
#include "matchview/live/LiveMatch.h"
#include "online/AnalyticsLogger.h"

#include <array>
#include <span>

using Translation::GetText;

namespace {

struct Choice {
    int value;
    const char* text; // a key, or the text itself for speeds
    const char* report = "";
};
struct Group {
    const char* title;
    int MatchSettings::*setting;
    std::span<const Choice> choices;
    const char* event = "";
    const char* parameter = "";
};

constexpr std::array views{Choice{1, "3d", "view_3D"}, Choice{2, "2d", "view_2D"}};
constexpr std::array speeds{Choice{0, "x1", "speed_1x"}, Choice{1, "x4", "speed_4x"},
                            Choice{2, "x10", "speed_10x"}, Choice{3, "x30", "speed_30x"},
                            Choice{4, "x90", "speed_90x"}};
constexpr std::array highlights{Choice{0, "all", "highlight_All"},
                                Choice{2, "extended", "highlight_Extended"},
                                Choice{1, "key-highlight", "highlight_Key"}};
constexpr std::array replays{Choice{1, "on"}, Choice{2, "off"}};
constexpr std::array cameras{Choice{0, "tv"}, Choice{1, "panoramic"}, Choice{2, "camera-overview"},
                             Choice{3, "stand"}};

const std::array groups{
    Group{"match-view", &MatchSettings::currentMatchView, views, "matchMatchView", "viewType"},
    Group{"speed", &MatchSettings::speedLevel, speeds, "matchSpeed", "speedLevel"},
    Group{"highlight-view", &MatchSettings::currentHighlightView, views, "matchHighlightView", "viewType"},
    Group{"highlights", &MatchSettings::highlightMode, highlights, "matchHighlightType", "highlightType"},
    Group{"replay", &MatchSettings::replaysEnabled, replays},
    Group{"camera-mode", &MatchSettings::currentCameraMode, cameras}};

} // namespace

void FillMatchSettings(ui::Element& panel, LiveMatch& live) {
    panel["Title"].text(GetText("match-controls"));
    panel["Close"].onClick([&panel] { panel.shown(false); });
    for (auto [row, group] : ui::rowsOf(panel["Groups"], groups)) {
        row["Title"].text(GetText(group.title));
        ui::Element& buttons = row["Buttons"];
        for (auto [button, choice] : ui::rowsOf(buttons, group.choices)) {
            button.text(group.setting == &MatchSettings::speedLevel ? choice.text : GetText(choice.text))
                .selected(live.settings.*group.setting == choice.value)
                .onClick([&panel, &live, group = &group, choice = &choice] {
                    if (live.settings.*group->setting == choice->value) return;
                    live.settings.Choose(group->setting, choice->value);
                    if (*group->event)
                        AnalyticsLogger::LogEvent(group->event, {{group->parameter, choice->report}});
                    FillMatchSettings(panel, live);
                });
        }
    }
}
