// What the pages of the continental competitions have in common: all show the same one, chosen in the filter
// above them.
#pragma once

#include "competitions/continental/ContinentalComp.h"
#include "ui/Screen.h"

class ContinentalPage : public Screen {
  public:
    using Screen::Screen;
    ~ContinentalPage() override;
    void Draw(const ScreenOptions& options) override; // for the id of a competition, or none
    ScreenOptions AsItStands() const override;

  protected:
    virtual void DrawCompetition(const ContinentalComp& competition) = 0;
};
