// What a tool of the developers has to say: some lines, and a table that leads on.
#pragma once

#include <functional>
#include <string>
#include <vector>

struct Finding {
    struct Row {
        std::vector<std::string> cells;
        std::string line{};    // that a tap on it runs; one that ends with a blank waits for the rest
        std::string picture{}; // before its cells
    };

    bool passed = true;
    std::string text;
    std::vector<std::string> heads{};
    std::vector<Row> rows{};
    std::string page{};              // the line that only shows these rows; empty: the one that ran
    std::function<Finding()> next{}; // while it is still being worked at: tells how far it is
};
Finding Whole(Finding finding); // waits for it

std::string WithoutTags(const std::string& text); // "<color=red>FAIL</color>" -> "FAIL"
std::string Printed(const Finding& finding);      // plain text, the columns below each other
