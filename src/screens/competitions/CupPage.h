// What the pages of a country's cups have in common: all show the same one, chosen in the filters above them.
#pragma once

#include "competitions/cups/Cup.h"
#include "ui/Screen.h"

class CupPage : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions& options) override; // for the id of a cup, or none
    ScreenOptions AsItStands() const override;

  protected:
    virtual void DrawCup(const Cup& cup) = 0;
};
