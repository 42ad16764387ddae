// The pieces of a run or a turn, by time. Plans are made and dropped by the thousand, and most have few
// pieces: those stand in the plan itself and cost no memory of their own.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <utility>
#include <vector>

template <class Section, std::size_t FEW>
class Sections {
  public:
    std::size_t size() const { return many.empty() ? count : many.size(); }
    bool empty() const { return size() == 0; }
    const Section* begin() const { return many.empty() ? few.data() : many.data(); }
    const Section* end() const { return begin() + size(); }
    Section* begin() { return many.empty() ? few.data() : many.data(); }
    Section* end() { return begin() + size(); }
    const Section& operator[](std::size_t index) const { return begin()[index]; }
    Section& operator[](std::size_t index) { return begin()[index]; }
    const Section& back() const { return end()[-1]; }

    void push_back(const Section& section) {
        if (many.empty() && count < FEW) {
            few[count++] = section;
            return;
        }
        const Section added = section; // it may be one of these
        if (many.empty()) many.assign(few.begin(), few.begin() + std::exchange(count, 0));
        many.push_back(added);
    }
    void pop_back() {
        if (many.empty())
            --count;
        else
            many.pop_back();
    }
    void dropFirst(std::size_t number) {
        std::copy(begin() + number, end(), begin());
        while (number-- > 0) pop_back();
    }

  private:
    std::size_t count = 0; // of the few
    std::array<Section, FEW> few;
    std::vector<Section> many; // all of them, once they are more
};
