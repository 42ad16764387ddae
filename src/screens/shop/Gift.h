// The gift that comes every few hours, as the shop and the office offer it.
#pragma once

#include <functional>
#include <string>

struct Gift {
    std::string state; // "Open now", or how long it takes
    std::string brief; // the same in a few letters
    bool isReady = false;
    std::function<void()> open; // or says why not yet
};
Gift GetGift();
