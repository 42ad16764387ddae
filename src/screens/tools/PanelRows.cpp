#include "screens/tools/PanelRows.h"

void ShowRows(ui::Element& list, const std::vector<PanelRow>& rows) {
    for (auto [row, entry] : ui::rowsOf(list, rows)) {
        row["Name"].text(entry.name);
        row["Value"].text(entry.value).colour(std::nullopt);
        if (entry.colour) row["Value"].colour(*entry.colour);
        row.selected(entry.isChosen).set("indent", static_cast<double>(entry.indent));
        row.set("heading", entry.isHeading)
            .set("faint", entry.isFaint)
            .set("leads", static_cast<bool>(entry.tap));
        row.onClick(entry.tap);
        const auto step = [change = entry.change](int by) {
            return [change, by] {
                if (change) change(by);
            };
        };
        row["Less"].shown(static_cast<bool>(entry.change)).onClick(step(-1));
        row["More"].shown(static_cast<bool>(entry.change)).onClick(step(1));
        row["Undo"].shown(static_cast<bool>(entry.undo)).onClick(entry.undo);
    }
}
