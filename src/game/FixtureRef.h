// How everybody names a fixture: schedule, cups and messages hold the same match, which lives in one table of
// the career (Game::g_fixtures). A FixtureRef is a plain number that reads like a pointer.
#pragma once

#include "platform/Fields.h"

struct Fixture;

class FixtureRef {
  public:
    FixtureRef() = default; // none
    explicit FixtureRef(int index) : place(index) {}

    Fixture& operator*() const;
    Fixture* operator->() const { return &**this; }
    explicit operator bool() const { return place >= 0; }
    int index() const { return place; }

    FIELDS(place)

    friend bool operator==(FixtureRef, FixtureRef) = default; // the very same match

  private:
    int place = -1;
};
