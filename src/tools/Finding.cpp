#include "tools/Finding.h"

#include <algorithm>
#include <chrono>
#include <thread>

namespace {

std::size_t widthOf(const std::string& text) { // of UTF-8, in letters
    return static_cast<std::size_t>(std::ranges::count_if(text, [](char c) { return (c & 0xC0) != 0x80; }));
}

void printCells(std::string& text, const std::vector<std::string>& cells,
                const std::vector<std::size_t>& widths) {
    if (cells.empty()) return;
    if (!text.empty()) text += "\n";
    for (std::size_t i = 0; i < cells.size(); ++i) {
        text += cells[i];
        if (i + 1 < cells.size()) text.append(widths[i] - widthOf(cells[i]) + 2, ' ');
    }
}

} // namespace

Finding Whole(Finding finding) {
    while (finding.next) {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        finding = finding.next();
    }
    return finding;
}

std::string WithoutTags(const std::string& text) {
    std::string plain;
    bool inTag = false;
    for (std::size_t at = 0; at < text.size(); ++at) {
        if (text.compare(at, 7, "<color=") == 0 || text.compare(at, 8, "</color>") == 0) inTag = true;
        if (!inTag) plain += text[at];
        if (text[at] == '>') inTag = false;
    }
    return plain;
}

std::string Printed(const Finding& finding) {
    std::vector<std::size_t> widths;
    const auto measure = [&](const std::vector<std::string>& cells) {
        widths.resize(std::max(widths.size(), cells.size()));
        for (std::size_t i = 0; i < cells.size(); ++i) widths[i] = std::max(widths[i], widthOf(cells[i]));
    };
    measure(finding.heads);
    for (const Finding::Row& row : finding.rows) measure(row.cells);

    std::string text = WithoutTags(finding.text);
    printCells(text, finding.heads, widths);
    for (const Finding::Row& row : finding.rows) printCells(text, row.cells, widths);
    return text;
}
