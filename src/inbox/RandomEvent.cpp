#include "inbox/RandomEvent.h"

bool RandomEvent::SendMediaQuestion(QuestionType, FixtureRef, int, int, int, int) {
    return false;
}

void RandomEvent::ClearOldMessages() {}
