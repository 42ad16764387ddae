// All matches of the career, where schedule, cups and messages find them by number.
#pragma once

#include "competitions/Fixture.h"
#include "core/StableList.h"
#include "platform/Fields.h"

#include <vector>

class FixtureTable {
  public:
    FixtureRef Add(Fixture fixture = {});
    Fixture& operator[](int index) { return fixtures.at(index); }
    int size() const { return static_cast<int>(fixtures.size() - unused.size()); }

    // Drops every other match. Matches that stay keep their numbers; those of the dropped ones are given
    // anew.
    void KeepOnly(const std::vector<FixtureRef>& inUse);

    FIELDS(fixtures, unused)

  private:
    StableList<Fixture> fixtures;
    std::vector<int> unused;
};
