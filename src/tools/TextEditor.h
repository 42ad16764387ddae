// Finds and changes what the game says, in the language that it speaks at the moment.
#pragma once

#include "tools/Finding.h"

#include <string>

namespace TextEditor {
Finding FindTexts(const std::string& part);                      // whose key or wording holds it
Finding Change(const std::string& key, const std::string& text); // in the language's own file, at once

// The messages of the inbox, by the names of their templates
Finding ListMessages(const std::string& part = "");
Finding ShowMessage(const std::string& name); // every wording of it
// A member is Type, SubType or HasResponses, or the text keys of one wording: TitleStrings_1, TextStrings_2.
// Written into the file of all messages, in force at once.
Finding ChangeMessage(const std::string& name, const std::string& member, const std::string& value);
} // namespace TextEditor
