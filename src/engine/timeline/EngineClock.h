// The present moment of one match, in seconds of engine time. States of play are generated ahead of the
// picture, and some work looks back: whoever starts it sets the clock. Runs, flights and histories take their
// times relative to it.
#pragma once

struct EngineClock {
    float simTime = 0;
};
