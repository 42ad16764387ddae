// Adverts on the boards round the pitch, while one match is watched. The game's server says whose they are:
// its own, or those of a service that wants to know how often each was seen. preferences.json names that
// service: "pitch-adverts": "https://adverts.example", and "pitch-adverts-key", by which it knows the game.
#pragma once

#include "platform/Routine.h"

#include <string>
#include <vector>

class PitchAdverts {
  public:
    using Picture = std::shared_ptr<const std::string>; // a file; null: the boards say what they always say

    PitchAdverts() { Start(Show(), routines); }

    // For each frame in which the boards are seen: the seconds that count for the advert. In a quick match
    // they change sooner.
    void Watch(double seconds, bool isQuickMatch);
    const Picture& Shown() const { return shown; }
    void MatchEnded();

  private:
    struct Advert {
        std::string id, address;
        Picture picture = {};
        int views = 0;
    };
    std::vector<Advert> adverts;
    std::string session; // of the service
    Picture shown;
    bool isSeen = false, isQuick = false;
    double shownFor = 0; // seconds
    RoutineOwner routines;

    Routine Show();
    Routine AskService(int count);
};
