// The history of a value that changes at moments of engine time: form, confidence, what keeps a figure busy.
// Each section holds from its start until the next one begins; there is always one. Times count from the
// engine clock.
#pragma once

#include "engine/timeline/EngineClock.h"

#include <algorithm>
#include <utility>
#include <vector>

struct cMatchSection {
    float t = 0; // engine time
};

template <class Section>
class cMatchList {
  public:
    cMatchList(const EngineClock& clock, Section first) : clock(&clock), sections{std::move(first)} {}

    const Section& getSection(float time) const {
        std::size_t i = sections.size() - 1;
        while (i > 0 && sections[i].t > clock->simTime + time) --i;
        return sections[i];
    }
    const Section& last() const { return sections.back(); }
    void add(Section section) { sections.push_back(std::move(section)); }

    // Forgets what starts at that time or later
    void chopEnd(float time) {
        while (sections.size() > 1 && sections.back().t >= clock->simTime + time) sections.pop_back();
    }
    template <class Test>
    void removeIf(Test test) { // but for the first one
        sections.erase(std::remove_if(sections.begin() + 1, sections.end(), test), sections.end());
    }
    // Forgets what started before that time; true when there was something
    bool chopStart(float time) {
        std::size_t gone = 0;
        while (gone + 1 < sections.size() && sections[gone].t < clock->simTime + time) ++gone;
        sections.erase(sections.begin(), sections.begin() + gone);
        return gone > 0;
    }

  private:
    const EngineClock* clock;
    std::vector<Section> sections; // by time
};
