// Fills the inbox and the world news with whatever a career can send, to read it all at once.
#pragma once

namespace MockInbox {
void SendAll(); // needs a career with a match ahead of it
}
