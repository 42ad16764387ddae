// The person says where a free kick, a corner or a penalty of his side goes. The match rests meanwhile.
#pragma once

#include "matchview/live/SetPieceTargetController.h"
#include "ui/Element.h"

#include <optional>

class LiveMatch;

class MatchAim {
  public:
    MatchAim(ui::Element& match, LiveMatch& live);
    ~MatchAim() { Overlay(false); }
    void Draw(float seconds);
    bool IsAiming() const { return marker.IsShown(); }

  private:
    ui::Element& match;
    LiveMatch& live;
    SetPieceTargetController marker;
    std::optional<v3d> planned; // by the taker: a marker that stays there changes nothing

    void Begin();
    v3d foresee() const;
    void showMarker();
    void End(bool isTaken);
    void Overlay(bool isShown); // the camera behind the taker, and the marker over the picture
    void Steer(const ui::Drag& finger);
};
