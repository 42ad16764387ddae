// The eight pieces of a stadium by level. A piece stands with its front at z = 0 and grows towards +z; a
// corner has the corner flag as its origin.
#pragma once

#include "Section.h"

namespace place {

enum class PieceKind { Side, End, Corner };

// `main` has the desks of the press and the seats of honour.
Model stand(PieceKind kind, int level, bool main);

} // namespace place
