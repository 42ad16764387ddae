// The map of the club's grounds: the person turns it, and taps the stadium or a facility to fly there. A
// screen shows it with the template's ClubMap and keeps one object for the career:
//
//     Facilities3D::instance = std::make_unique<Facilities3D>();
//     Facilities3D::instance->ChangeFacility(Facilities3D::TRAINING); // opens the facility's screen on
//     arrival
#pragma once

#include "core/DateTime.h"
#include "matchview/GroundsLook.h"
#include "matchview/MatchCamera.h"

#include <functional>
#include <memory>
#include <optional>

namespace matchview {

class Facilities3D {
  public:
    enum Type { OVERVIEW, STADIUM, TRAINING, YOUTH_ACADEMY, SCOUTING, CLUB_ZONE, NumTypes };

    Facilities3D();

    void ChangeFacility(Type facility); // the flight begins with the next frame
    void GiveUpFlight();                // whoever goes elsewhere meanwhile stays there
    void InstantlyJumpToPosition(Type facility);
    void ResetCamera();           // to the overview as it was at first
    void CheckForUpdatedModels(); // after something has been built, or another club is managed
    bool PreventScreenChange() const { return movingCamera; }
    bool ChangingFacility() const { return currentFacility != nextFacility; }
    void night(bool value) { isNight = value; }
    void night(DateTime now) { night(now.hour() >= 19 || now.hour() < 6); } // as it is then

    // Whoever arrives at a facility finds its screen, at the page that was open last; with a handler, that
    // decides.
    void onArrival(std::function<void(Type)> handler) { arrived = std::move(handler); }

    ViewSize view; // told by the window
    // A finger on the overview, in pixels of the view
    void press(float x, float y, Type name = OVERVIEW); // and the name of a place that it meets
    void move(float x, float y);
    void release();
    void update(float seconds); // every frame

    // What the window shows
    ShownCamera camera() const;
    const GroundsLook& look() const { return picture; }
    bool labelsShown() const { return currentFacility == OVERVIEW && !movingCamera; }
    struct Label {
        Type type;
        Vec3 place;        // above the roofs
        std::string name;  // translated
        int stars;         // level of the facility; -1 for the stadium
        int capacity;      // of the stadium
        std::string works; // when what is being built there is ready; empty for nothing
    };
    const std::vector<Label>& labels() const { return headings; }

    static int GetTreeIDFromSection(Type facility); // -1 for the overview
    // Where a ray from the camera meets a facility
    static std::optional<Type> facilityAt(Vec3 from, Vec3 way);

    static std::unique_ptr<Facilities3D> instance; // null without a career

  private:
    struct Pose {
        Vec3 position;
        Angles angles;
        float fieldOfView = 30;
    };
    Pose poseOf(Type facility) const;
    bool isNavigationAllowed(float seconds);
    void smoothCameraMovement();
    void moveCamera(float seconds);
    void openScreen(Type facility);
    void updateHeadings();
    void tap();

    Type currentFacility = OVERVIEW, nextFacility = OVERVIEW;
    Pose shown, start, end;
    float rotation = 0; // of the overview, degrees
    float acceleration = 0;
    float fingerX = 0, fingerY = 0, startX = 0, startY = 0, deltaX = 0;
    int still = 0; // frames since the finger moved
    bool isDown = false, isSwiping = false, needsSmoothing = false;
    bool movingCamera = false;
    float cameraLerp = 0;
    float delayAfterInhibiting = 0, screenDelay = -1; // seconds
    Type screenToOpen = OVERVIEW, named = OVERVIEW;
    bool isNight = false;
    std::function<void(Type)> arrived;
    GroundsLook picture;
    std::vector<Label> headings;
};

} // namespace matchview
