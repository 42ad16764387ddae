#include "ui/parts/Graphs.h"

#include "core/Money.h"

#include <gtest/gtest.h>

namespace {

struct Scale {
    std::vector<double> values;
    double from, to;
    std::vector<std::string> marks;
};

double number(const ui::Element& chart, const char* property) {
    return std::get<double>(chart.get(property));
}

} // namespace

TEST(Graphs, ShowALittleMoreThanTheValues) {
    Helpers::SetCurrency(Currency::Pound);
    const Scale scales[] = {
        {{0, 830}, 0, 900, {"", "£200", "£400", "£600", "£800"}},
        {{-200, 100}, -210, 140, {"- £200", "- £100", "£0", "£100"}},
        {{}, 0, 5, {"", "£1", "£2", "£3", "£4", "£5"}},
    };
    for (const Scale& scale : scales) {
        ui::Element chart;
        Graphs::DrawLineGraph(chart, {{"balance", scale.values}}, DateTime(2020, 12, 1), 0);
        EXPECT_DOUBLE_EQ(number(chart, "from"), scale.from);
        EXPECT_DOUBLE_EQ(number(chart, "to"), scale.to);
        std::vector<std::string> marks;
        for (const ui::Series& mark : std::get<std::vector<ui::Series>>(chart.get("marks")))
            marks.push_back(mark.name);
        EXPECT_EQ(marks, scale.marks);
    }
}
