// The conditions under which the commentator says a line about a save, a goal, a shot, a miss, a pass or a
// foul.
#pragma once

#include "tools/Finding.h"

#include <string>

namespace CommentaryEditor {
Finding ShowGroups();
Finding ShowLines(const std::string& group);
Finding ShowLine(const std::string& group, int line); // from 1, with every condition that it could ask for
// "+Dive -Catch", "*" for always; written into the game's table, in force at once
Finding SetCondition(const std::string& group, int line, const std::string& condition);
} // namespace CommentaryEditor
