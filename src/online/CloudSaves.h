// Copies of careers with the game's server: who changes his phone takes them along.
#pragma once

#include "persistence/SaveMetadata.h"

#include <functional>
#include <map>

namespace CloudSaves {
using Copies = std::map<int, SaveMetadata>; // by their place with the server
using WhenAnswered = std::function<void(bool success)>;

// Null: the server keeps none. Whoever doesn't wait for them isn't told that it can't be reached.
void List(std::function<void(const Copies* copies)> whenAnswered, bool isAwaited = true);
// In the place of the last copy of the same career. False: every place is taken, or it can't be read.
void Upload(int slot, WhenAnswered whenAnswered);
void Download(int copy, int freeSlot, WhenAnswered whenAnswered);
void Delete(int copy, WhenAnswered whenAnswered);
} // namespace CloudSaves
