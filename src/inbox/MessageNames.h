// The names, amounts and dates that the texts of a message may use, from what it is about: {Player Name},
// {Cup Name}, {Prize Money} ...
#pragma once

#include "core/Translation.h"
#include "inbox/Message.h"

namespace MessageNames {
// Only what is known has a name: a text that asks for anything else keeps its braces, and a test finds it.
// People and clubs are remembered in the message: they keep the names of the day on which it was written.
Translation::Placeholders Of(Message& about);

short WinnerOf(const MessageFixture& match); // also of two legs together; the home side's club after a draw

std::string TransferKeyPoints(int playerID); // what a buyer should know of him, in a few lines

// The newspapers and channels that write to the manager, by number.
const Dictionary<int, std::string>& MediaPartners();
} // namespace MessageNames
