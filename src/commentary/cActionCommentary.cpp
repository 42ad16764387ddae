#include "commentary/cActionCommentary.h"

const std::vector<cNewComm>& cActionCommentary::Lines(CommentaryGroup group) {
    static const CommentaryGroups groups = cMakeCommentary::Load().Group();
    return groups[static_cast<std::size_t>(group)];
}
