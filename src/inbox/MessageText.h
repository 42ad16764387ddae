// Writes what a message says: the texts of its template, with the names of what it is about.
#pragma once

#include "inbox/MessageTemplate.h"

namespace MessageText {
// Title, text, answers and the newspaper that writes. The message knows already what it is about.
void Write(Message& message, const MessageTemplate& letter);

void Translate(); // all mail and news of the career, into the language of today
} // namespace MessageText
