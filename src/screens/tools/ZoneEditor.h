// The ground that a role covers around its place: pull its corners, and take the text into the engine's
// table.
#pragma once

#include "engine/ball/v3d.h"
#include "ui/Window.h"

#include <vector>

class ZoneEditor {
  public:
    ZoneEditor(ui::Element& place, ui::Point at);

    ui::Window window;

  private:
    ui::Element& place;
    int role = 0; // a place in the list of all
    bool attacking = true;
    std::vector<v2d> corners;

    void load();
    void draw();
    void move(std::size_t corner, const ui::Drag& drag);
};
