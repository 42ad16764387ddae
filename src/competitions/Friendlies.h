// Friendlies that the user arranges himself, in the first two weeks of a season.
#pragma once

#include "core/DateTime.h"
#include "game/FixtureRef.h"

namespace Friendlies {
bool IsPossibleOn(DateTime day); // as far as the calendar goes; his other matches are the caller's matter
bool Arrange(short opponent, DateTime day); // false: that club has a serious match then, or his has any
bool Cancel(FixtureRef friendly);           // false: its day has come
} // namespace Friendlies
