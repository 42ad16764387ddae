#include "commentary/cActionCommentary.h"

static CommentaryGroups& allLines() {
    static CommentaryGroups groups = cMakeCommentary::Load().Group();
    return groups;
}

const std::vector<cNewComm>& cActionCommentary::Lines(CommentaryGroup group) {
    return allLines()[static_cast<std::size_t>(group)];
}

void cActionCommentary::ReadLines() {
    allLines() = cMakeCommentary::Load().Group();
}
