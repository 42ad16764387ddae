// The football world from its files: how long it takes, and how much memory it holds.
#include "Measure.h"
#include "driver/Career.h"

int main() {
    Print("ready", Milliseconds(driver::LoadWorld), "ms");
    Print("memory", MemoryInMegabytes(), "MB");
}
