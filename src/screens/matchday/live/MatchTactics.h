// Changes during the match: the tactics screens in front of the picture, with a bar of their own.
#pragma once

#include "engine/team/cTactics.h"
#include "ui/Element.h"

#include <string_view>

class LiveMatch;

// The title of a break, as a key of the translation
const char* WhyMatchRests(std::string_view reason, const char* otherwise);

class MatchTactics {
  public:
    MatchTactics(ui::Element& match, LiveMatch& live);
    ~MatchTactics();

    void Open();
    void Close();
    void StateReached(float time); // the match may have taken over what was confirmed
    void DrawReset();

  private:
    ui::Element& bar;
    LiveMatch& live;
    cTactics ordered;    // when the page opened
    float changedAt = 0; // when his side began to play as it does
    bool hasSubstituted = false;

    void mark(); // who was hurt, booked or sent off
};
