// A studied match in the 3D picture, at any moment of it. The study must keep its match.
#pragma once

#include "competitions/Fixture.h"
#include "matchview/MatchScene.h"
#include "matchview/PitchView.h"
#include "ui/Element.h"

#include <memory>
#include <optional>

class LiveMatch;
class MatchPeople;
struct MatchStudy;

class MatchFilm {
  public:
    MatchFilm(std::shared_ptr<const MatchStudy> study, const Fixture& fixture,
              const matchview::MatchScene::Place& place);
    ~MatchFilm();

    void Show(std::shared_ptr<const MatchStudy> changed); // from the next moment on
    // `seconds` have passed on this side of the picture, at this speed; 0 while it rests
    void ShowTime(float time, float seconds, float speed);

    // The editor's camera turns round this place.
    matchview::Anchor target;
    matchview::MatchCamera& camera();
    // Where a place of the pitch appears: 0 to 1 from the left and from above; nothing behind the camera
    std::optional<ui::Point> PlaceOf(float x, float y, float height);

  private:
    std::shared_ptr<const MatchStudy> study, before; // people still look back at the match before
    std::unique_ptr<LiveMatch> live;                 // holds the match that the study lends it
    matchview::PitchView view;
    matchview::PitchView* viewBefore; // of a match that waits behind the editor
    matchview::MatchScene* sceneBefore;
    matchview::MatchScene scene;
    std::unique_ptr<MatchPeople> people;

    void lend();
};
