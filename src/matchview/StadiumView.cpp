#include "matchview/StadiumView.h"

namespace matchview {

void StadiumView::show(const StadiumLayout& layout, std::string_view name) {
    std::vector<double> levels, roofs;
    double building = -1;
    for (std::size_t i = 0; i < layout.pieces.size(); ++i) {
        levels.push_back(layout.pieces[i].level);
        roofs.push_back(layout.pieces[i].roof);
        if (layout.pieces[i].isBuilding) building = static_cast<double>(i);
    }
    element.set("levels", levels).set("roofs", roofs).set("building", building);
    element.set("seats", layout.seats)
        .set("club", layout.club)
        .set("benches", static_cast<double>(layout.benches));
    element.set("grass", static_cast<double>(layout.grassCut)).set("name", std::string(name));
    element.options({"0", "1", "2", "3", "4", "5", "6", "7"}).chosen(-1);
}

void StadiumView::preview(int piece, int level, bool roof) {
    const auto change = [&](const char* what, double value) {
        const auto* shown = std::get_if<std::vector<double>>(&element.get(what));
        if (!shown) return;
        std::vector<double> values = *shown;
        values.at(static_cast<std::size_t>(piece)) = value;
        element.set(what, values);
    };
    change("levels", piece % 2 && level == 1 ? 0 : level); // corners have no level 1
    change("roofs", roof);
}

void StadiumView::onPiece(std::function<void(int)> handler) {
    element.onChange([this_ = &element, handler = std::move(handler)] {
        const int piece = this_->chosen();
        this_->chosen(-1); // the same piece may be tapped again
        if (piece >= 0) handler(piece);
    });
}

} // namespace matchview
