// What turns up on a day by chance: the papers before a big game, a warning when money runs low. At most one
// counts for each press of Continue.
#pragma once

#include "competitions/FixtureRef.h"

namespace RandomEvent {
enum class QuestionType { LowBalance, Discipline, Cup, NextFixture, NewSigning, Goal, HighMorale };

inline bool MEDIA_QUESTIONS_ON = true;
inline bool MEDIA_QUESTION_SENT_TODAY = false; // since Continue was last pressed

// True when an event has been sent since then. The numbers are known for a cup draw only.
bool SendMediaQuestion(QuestionType type, FixtureRef fixture = {}, int association = -1, int round = -1,
                       int userClub = -1, int opponent = -1);
} // namespace RandomEvent
