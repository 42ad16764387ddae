#include "ui/parts/FacilityEffects.h"

#include "club/Facilities.h"
#include "core/Translation.h"

void FillFacilityEffects(ui::Element& panel, int facility, const std::vector<FacilityEffect>& effects) {
    panel["Level"].text(Translation::GetText(
        "level-number", {{"Number", std::to_string(Facilities::GetFacilityLevel(facility))}}));
    for (auto [row, effect] : ui::rowsOf(panel["Rows"], effects)) {
        row["Name"].text(Facilities::GetUpgradeName(effect.upgrade));
        row["Value"].text(effect.value);
        row["Stars"].value(Facilities::GetUpgradeLevel(effect.upgrade)).shown(effect.value.empty());
    }
}
