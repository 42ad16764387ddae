// The land round the stadium: streets, houses, trees and hills.
#pragma once

#include "Builder.h"

namespace place {

Model town();
Model car(int kind); // points along +z

} // namespace place
