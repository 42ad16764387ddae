// What a check of the developers has to say.
#pragma once

#include <string>

struct Finding {
    bool passed = true;
    std::string text;
};

std::string WithoutTags(const std::string& text); // "<color=red>FAIL</color>" -> "FAIL"
