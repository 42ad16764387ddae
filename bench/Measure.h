// How a measuring program takes and prints its numbers: one `name value unit` a line.
#pragma once

#include "platform/ProcessorTime.h"

#include <cstdio>

template <class Work>
double Milliseconds(Work work) {
    const double start = ProcessorTime();
    work();
    return ProcessorTime() - start;
}

inline void Print(const char* name, double value, const char* unit) {
    std::printf("%s %.1f %s\n", name, value, unit);
}
