// Fills the inbox and the world news with whatever a career can send, to read it all at once.
#pragma once

#include <string>

namespace MockInbox {
// Needs a career with a match ahead of it. Tells which group of messages has failed, and goes on.
std::string SendAll();
} // namespace MockInbox
