// What work costs, whatever else the machine is doing.
#pragma once

// The processor time that this thread has used, in milliseconds.
double ProcessorTime();

double MemoryInMegabytes(); // that this program has in use
void GiveBackMemory();      // what it no longer uses, to the other programs: takes some milliseconds
