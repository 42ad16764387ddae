#include "ui/parts/Graphs.h"

#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace {

// The part of the scale that is shown: a little more than the values need, in steps that suit its size.
struct Range {
    double from, to;
};
Range rangeOf(double least, double greatest) {
    const double from = least * 1.05;
    const double size = std::nearbyint(greatest * 1.05 - from);
    const int digits = static_cast<int>(fmt::formatted_size("{:.0f}", size));
    const double step = 5 * std::pow(10, std::max(0, digits - 2));
    return {from, from + std::max(step, std::ceil(size / step) * step)};
}

// 1, 2 or 5 with zeros, so that a few marks span the graph.
double stepBetweenMarks(double span) {
    constexpr int mostSteps = 5;
    double step = std::pow(10, std::floor(std::log10(std::max(1.0, span / mostSteps))));
    for (double larger : {2.0, 2.5, 2.0}) {
        if (step * mostSteps >= span) break;
        step *= larger;
    }
    return step;
}

} // namespace

void Graphs::DrawLineGraph(ui::Element& chart, std::vector<ui::Series> series, DateTime start, int known) {
    double least = 0, greatest = 0;
    std::size_t months = 0;
    for (const ui::Series& line : series) {
        for (const double value : line.values) {
            least = std::min(least, value);
            greatest = std::max(greatest, value);
        }
        months = std::max(months, line.values.size());
    }
    const auto [from, to] = rangeOf(least, greatest);
    const double rate = Helpers::InUserCurrency(1); // the marks are round amounts on the screen
    const double step = stepBetweenMarks((to - from) * rate);

    std::vector<ui::Series> marks;
    for (double mark = std::ceil(from * rate / step) * step; mark <= to * rate; mark += step) {
        const bool isFoot = mark == 0 && from == 0; // the line below says it all
        marks.push_back({isFoot ? "" : Helpers::GetValueTextPrecise(mark, false), {mark / rate}});
    }
    std::vector<std::string> labels;
    for (std::size_t i = 0; i < months; ++i) {
        const DateTime month = start.addMonths(static_cast<int>(i));
        labels.push_back(
            Translation::GetText("month-and-year", {{"Month", Helpers::GetShortMonthName(month.month())},
                                                    {"Year", std::to_string(month.year())}}));
    }
    chart.set("marks", std::move(marks)).set("labels", labels).set("from", from).set("to", to);
    chart.set("known", 1.0 * known).set("series", std::move(series));
}
