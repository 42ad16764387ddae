// Heads and what grows on them.
#pragma once

#include "Field.h"

namespace matchview {

float head(Vec3 p);          // with ears and neck
float aboveHairline(Vec3 p); // metres above the lowest line where hair grows; left half
enum class Hair { Crop = 1, Parting, Wavy, Curls, Knot, Locks, Tail, Afro, Mohican, Long, Styles };
float hair(Vec3 p, Hair style);
float hairDepth(Vec3 p, Hair style); // how thick it stands on the skull; sinks below the skin outside of it
enum class Beard { Full = 1, Moustache, Goatee, Long, Styles };
float beard(Vec3 p, Beard style);

} // namespace matchview
