#include "ui/parts/TabPanels.h"

#include "core/Translation.h"
#include "game/Game.h"

#include <algorithm>

void DrawTabPanels(ui::Element& screen, std::span<const TabPanel> tabs) {
    std::vector<std::string> titles;
    for (const TabPanel& tab : tabs) {
        if (Game::ChallengeMode && !tab.inChallenges) continue;
        titles.push_back(Translation::GetText(tab.title));
        tab.draw(screen["Panels"][tab.name].look(std::string("screens/") + tab.name));
    }
    const auto showChosen = [&screen] {
        ui::Element& panels = screen["Panels"];
        for (int i = 0; i < panels.count(); ++i) panels.child(i).shown(i == screen["Tabs"].chosen());
    };
    const int chosen = std::max(0, screen["Tabs"].chosen());
    screen["Tabs"].options(titles).chosen(chosen).onChange(showChosen);
    showChosen();
}
