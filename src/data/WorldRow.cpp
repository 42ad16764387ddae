/*
 * Cuts a row into fields and turns them into numbers on request. The fields are views, so the
 * row's text must outlive the object.
 */
#include "data/WorldRow.h"

#include "core/Numbers.h"

WorldRow::WorldRow(std::string_view row) {
    constexpr char fieldEnd = '\x03';
    for (std::size_t start = 0;;) {
        const std::size_t end = row.find(fieldEnd, start);
        fields.push_back(row.substr(start, end - start));
        if (end == std::string_view::npos) return;
        start = end + 1;
    }
}

int WorldRow::number(int column) const {
    // Unsigned, so that too many digits wrap around instead of overflowing a signed int, and the
    // lowest int can be read too.
    std::uint32_t value = 0;
    bool negative = false;
    for (char c : fields.at(column)) {
        if (c == '-') {
            negative = true;
        } else {
            value = value * 10 + (c - '0');
        }
    }
    return static_cast<int>(negative ? -value : value);
}

float WorldRow::fraction(int column) const {
    float value = 0, divisor = 10;
    bool negative = false, isFraction = false;
    for (char c : fields.at(column)) {
        if (c == '-') {
            negative = true;
        } else if (c < '0' || c > '9') { // a point or a comma
            isFraction = true;
        } else if (!isFraction) {
            value = value * 10 + static_cast<float>(c - '0');
        } else {
            // "3,25" gives 3, then adds 2 / 10 and 5 / 100.
            value += static_cast<float>(c - '0') / divisor;
            divisor *= 10;
        }
    }
    return negative ? -value : value;
}
