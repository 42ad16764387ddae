// A screen with tabs that change the panel below them. Each panel has a template and a file of its own.
#pragma once

#include "ui/Element.h"

#include <span>

struct TabPanel {
    const char* name;  // of its element and of its template in `screens`
    const char* title; // a key of the translation
    void (*draw)(ui::Element& panel);
    bool inChallenges = true;
};

// Fills "Tabs" and "Panels" of the screen. The tab that the person has chosen stays.
void DrawTabPanels(ui::Element& screen, std::span<const TabPanel> tabs);
