// An open message: its text, what it is about, the answers that it offers and the ways that lead on from it.
#pragma once

#include "inbox/Message.h"
#include "ui/Element.h"

void DrawMessage(ui::Element& panel, const Message& message);
void DrawMessageActions(ui::Element& panel, const Message& message); // its answers and buttons
void ShowAnswerPanel(const Message& question);                       // where the papers get theirs

// Whether there is anything to do: a report needs a match that is still known, a way its screen.
bool Leads(const Message& message, MessageButtonType type);
// Opens what a message of the world news or the inbox leads to.
void OpenMessageLink(MessageButtonType type, const Message& message);
// What stands for it in a list: a face, a crest, a competition
std::string PictureOf(const Message& message);
