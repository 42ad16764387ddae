// How a measuring program takes and prints its numbers: one `name value unit` a line.
#pragma once

#include <chrono>
#include <cstdio>
#include <fstream>
#include <string>

template <class Work>
double Milliseconds(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

inline void Print(const char* name, double value, const char* unit) {
    std::printf("%s %.1f %s\n", name, value, unit);
}

inline double MemoryInMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        if (double kilobytes; word == "VmRSS:" && status >> kilobytes) return kilobytes / 1024;
    }
    return 0;
}
