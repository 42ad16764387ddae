#include "ui/Graphs.h"

#include "core/DateText.h"
#include "core/Money.h"

#include <algorithm>
#include <cmath>

namespace {

// 1, 2 or 5 with zeros, so that a few marks span the graph.
double StepBetweenMarks(double span) {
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
        least = std::min(least, std::ranges::min(line.values));
        greatest = std::max(greatest, std::ranges::max(line.values));
        months = std::max(months, line.values.size());
    }
    const double step = StepBetweenMarks(greatest - least);
    const double from = std::floor(least / step) * step,
                 to = std::max(from + step, std::ceil(greatest / step) * step);

    std::vector<std::string> marks, labels;
    for (double mark = from; mark <= to; mark += step) marks.push_back(Helpers::GetValueTextPrecise(mark));
    for (std::size_t i = 0; i < months; ++i)
        labels.push_back(Helpers::GetShortMonthName(start.addMonths(static_cast<int>(i)).month()));
    chart.set("marks", marks).set("labels", labels).set("from", from).set("to", to);
    chart.set("known", 1.0 * known).set("series", std::move(series));
}
