#include "platform/ProcessorTime.h"

#include <fstream>
#include <string>

#include <ctime>
#ifdef __GLIBC__
#include <malloc.h>
#endif

double ProcessorTime() {
    timespec used;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return static_cast<double>(used.tv_sec) * 1e3 + static_cast<double>(used.tv_nsec) / 1e6;
}

double MemoryInMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        if (double kilobytes; word == "VmRSS:" && status >> kilobytes) return kilobytes / 1024;
    }
    return 0;
}

void GiveBackMemory() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}
