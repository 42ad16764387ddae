// Finds and changes what the game says, in the language that it speaks at the moment.
#pragma once

#include "tools/Finding.h"

#include <string>

namespace TextEditor {
Finding FindTexts(const std::string& part);                      // whose key or wording holds it
Finding Change(const std::string& key, const std::string& text); // in the language's own file, at once
Finding ShowMessages(const std::string& part); // every wording of the messages whose name holds it
} // namespace TextEditor
