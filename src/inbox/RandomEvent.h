// Media questions and other events that may turn up on a day; at most one for each press of Continue.
#pragma once

#include "competitions/FixtureRef.h"

namespace RandomEvent {
enum class QuestionType { LowBalance, Discipline, Cup, NextFixture, NewSigning, Goal, HighMorale };

// What the four numbers are depends on the type. True when the event was sent.
bool SendMediaQuestion(QuestionType type, FixtureRef fixture = {}, int one = 0, int two = 0, int three = 0,
                       int four = 0);
void ClearOldMessages(); // those about the match that has been played
} // namespace RandomEvent
