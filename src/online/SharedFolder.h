// Devices could once share a folder for accounts, players and copies of careers: "accounts" in
// preferences.json. This brings all of it home, and can go when nobody comes from such a version any more.
#pragma once

namespace SharedFolder {
// Once, and before anybody asks for an account. Of two accounts of a person, or two copies of a career, the
// more complete one counts; the other account lies beside it. Nothing changes in the folder; one that is out
// of reach is tried again at the next start.
void BringHome();
} // namespace SharedFolder
