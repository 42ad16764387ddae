// For rules that are still to be written: whoever reaches one hears of it.
#pragma once

#include <stdexcept>
#include <string>

#pragma GCC diagnostic ignored "-Wunused-parameter" // of rules without a body

[[noreturn]] inline void notBuilt(const char* rule = __builtin_FUNCTION()) {
    throw std::logic_error("the match engine can't do this yet: " + std::string(rule));
}
