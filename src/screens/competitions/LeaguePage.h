// What the pages of a league have in common: all show the same one, chosen in the filters above them.
#pragma once

#include "competitions/leagues/ChosenLeague.h"
#include "ui/Screen.h"

class LeaguePage : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions& options) override; // for the id of a league, or none
    ScreenOptions AsItStands() const override;

  protected:
    virtual void DrawLeague(const ChosenLeague& league) = 0;

  private:
    void StartFrom(const ScreenOptions& options);
};
