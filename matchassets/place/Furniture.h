// What stands round the pitch: goals, nets, flags, boards, benches.
#pragma once

#include "Builder.h"

namespace place {

Model goals();  // both frames, the flags at the corners and the tunnel
Model net();    // of the right goal; a vertex's alpha is how far it gives, its u and v are metres of net
Model boards(); // Walls: u in metres along all boards, v their height
Model bench(int style); // 0 to 2, its back to +z

} // namespace place
