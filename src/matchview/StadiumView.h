// Fills an element that a template shows with the scene's StadiumView: one stadium, which turns to a piece.
//
//     StadiumView view(screen["Stadium"]);
//     view.show(StadiumGenerator::GenerateStadium(club));
//     view.turnTo(piece);          // or view.preview(piece, level, roof)
//     view.onPiece([](int piece) { ... });
#pragma once

#include "matchview/StadiumLayout.h"
#include "ui/Element.h"

namespace matchview {

class StadiumView {
  public:
    explicit StadiumView(ui::Element& element) : element(element) {}

    void show(const StadiumLayout& layout, std::string_view name = {});
    void turnTo(int piece) { element.set("piece", static_cast<double>(piece)); } // -1: the whole stadium
    void preview(int piece, int level, bool roof); // how it would look; show() brings back what stands there
    void grassCut(int pattern) { element.set("grass", static_cast<double>(pattern)); }
    void night(bool value) { element.set("night", value); }
    void onPiece(std::function<void(int)> handler); // the person taps a stand or corner

  private:
    ui::Element& element;
};

} // namespace matchview
