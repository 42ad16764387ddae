// The lists of the developers' windows: names with their values, some to be opened, some to be changed in
// place.
#pragma once

#include "core/Colour.h"
#include "ui/Element.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

struct PanelRow {
    std::string name;
    std::string value{};
    int indent = 0;                 // below what it belongs to
    std::optional<Colour> colour{}; // of the value
    bool isHeading = false;
    bool isChosen = false;
    bool isFaint = false;
    std::function<void()> tap{};          // opens or takes it
    std::function<void(int by)> change{}; // one step up or down
    std::function<void()> undo{};         // it was changed
};

void ShowRows(ui::Element& list, const std::vector<PanelRow>& rows);
