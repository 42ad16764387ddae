// All pages that a career's manager can open at his desk, for those who look at every one of them.
#pragma once

#include "ui/Element.h"

#include <vector>

namespace driver {

void SitDown();           // after days without a person: at a fresh desk, with nothing to answer
std::vector<int> Pages(); // by their numbers
ui::Element& Open(int page);

// Calls it for everything that can be seen.
template <class Visit>
void ForAllShown(ui::Element& element, const Visit& visit) {
    if (!element.shown()) return;
    visit(element);
    for (int i = 0; i < element.count(); ++i) ForAllShown(element.child(i), visit);
}

} // namespace driver
