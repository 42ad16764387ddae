#include "ui/parts/FacilityEffects.h"

#include "club/Facilities.h"
#include "core/Translation.h"

#include <fmt/format.h>

void FillFacilityEffects(ui::Element& panel, int facility, const std::vector<FacilityEffect>& effects) {
    panel["Level"].text(
        fmt::format("{} {}", Translation::GetText("facility-level"), Facilities::GetFacilityLevel(facility)));
    for (auto [row, effect] : ui::rowsOf(panel["Rows"], effects)) {
        row["Name"].text(Facilities::GetUpgradeName(effect.upgrade));
        row["Value"].text(effect.value);
        row["Stars"].value(Facilities::GetUpgradeLevel(effect.upgrade)).shown(effect.value.empty());
    }
}
