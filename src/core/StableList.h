// A long list whose items stay where they are in memory while it grows.
#pragma once

#include <cstddef>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

template <class T>
class StableList {
    static constexpr std::size_t BlockSize = 256;

    struct Iterator {
        const StableList* list;
        std::size_t place;
        const T& operator*() const { return list->item(place); }
        Iterator& operator++() { return ++place, *this; }
        bool operator==(const Iterator&) const = default;
    };

  public:
    using value_type = T;

    StableList() = default;
    StableList(const StableList& other) {
        for (const T& item : other) emplace_back(item);
    }
    StableList(StableList&& other) noexcept
        : blocks(std::exchange(other.blocks, {})), count(std::exchange(other.count, 0)) {}
    StableList& operator=(StableList other) noexcept {
        blocks.swap(other.blocks);
        std::swap(count, other.count);
        return *this;
    }
    ~StableList() = default;

    std::size_t size() const { return count; }
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, count}; }
    T& at(std::size_t place) {
        if (place >= count) throw std::out_of_range("no item " + std::to_string(place));
        return item(place);
    }

    T& emplace_back(T value = {}) {
        if (count == blocks.size() * BlockSize) blocks.push_back(std::make_unique<T[]>(BlockSize));
        return item(count++) = std::move(value);
    }
    void clear() { *this = StableList(); }

  private:
    T& item(std::size_t place) const { return blocks[place / BlockSize][place % BlockSize]; }

    std::vector<std::unique_ptr<T[]>> blocks;
    std::size_t count = 0;
};
