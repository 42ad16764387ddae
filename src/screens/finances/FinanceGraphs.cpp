// The page of the finances that looks at the whole season.
#include "screens/finances/Finances.h"
#include "ui/Screen.h"

namespace {
class FinanceGraphs : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions&) override { DrawSeasonFinances(screen); }
};

const ScreenIs<FinanceGraphs> financeGraphs(Constants::FINANCE_GRAPHS_SCREEN, "screens/FinanceGraphs",
                                            "graphs");
} // namespace
