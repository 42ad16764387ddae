// A map that is walked in the order in which its keys were first stored. Every table of the career is one:
// draws pick by position, so the order of a walk is part of the game's rules.
#pragma once

#include <tsl/ordered_map.h>

#include <algorithm>
#include <initializer_list>
#include <iterator>
#include <stdexcept>
#include <utility>
#include <vector>

template <class Key, class Value>
class Dictionary {
    using Map = tsl::ordered_map<Key, Value>;

    // Gives `auto& [key, value]` with a value that can be changed; changing the key is an error.
    template <class Iterator, class Entry>
    class Walk {
      public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = std::pair<Key, Value>;
        using difference_type = std::ptrdiff_t;
        using pointer = Entry*;
        using reference = Entry&;

        Walk() = default;
        explicit Walk(Iterator place) : place(place) {}
        reference operator*() const { return const_cast<reference>(*place); }
        pointer operator->() const { return &**this; }
        Walk& operator++() { return ++place, *this; }
        Walk operator++(int) { return Walk(place++); }
        bool operator==(const Walk& other) const { return place == other.place; }

      private:
        Iterator place{};
    };

  public:
    using value_type = std::pair<Key, Value>;
    using iterator = Walk<typename Map::iterator, std::pair<Key, Value>>;
    using const_iterator = Walk<typename Map::const_iterator, const std::pair<Key, Value>>;

    Dictionary() = default;
    Dictionary(const Dictionary&) = default;
    Dictionary(Dictionary&&) = default;
    ~Dictionary() = default;
    Dictionary& operator=(const Dictionary& other) { return *this = Dictionary(other); } // quicker to compile
    Dictionary& operator=(Dictionary&&) = default;
    Dictionary(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) (*this)[key] = value;
    }

    iterator begin() { return iterator(map.begin()); }
    iterator end() { return iterator(map.end()); }
    const_iterator begin() const { return const_iterator(map.begin()); }
    const_iterator end() const { return const_iterator(map.end()); }

    int size() const { return static_cast<int>(map.size()); }
    bool empty() const { return map.empty(); }
    bool contains(const Key& key) const { return map.contains(key); }

    // The value of a key, made first when it is missing. References stay valid while others are added.
    Value& operator[](const Key& key) { return map[key]; }

    // The value of a key that must be there; throws std::out_of_range.
    Value& at(const Key& key) { return map.at(key); }
    const Value& at(const Key& key) const { return map.at(key); }

    // The value of a key, or null.
    Value* find(const Key& key) {
        auto found = map.find(key);
        return found == map.end() ? nullptr : &found.value();
    }
    const Value* find(const Key& key) const {
        auto found = map.find(key);
        return found == map.end() ? nullptr : &found->second;
    }

    // The value of a key, or the given one.
    Value get(const Key& key, Value otherwise = {}) const {
        const Value* found = find(key);
        return found ? *found : std::move(otherwise);
    }

    // The entry at a position of the walk, from 0.
    value_type& entry(int position) { return const_cast<value_type&>(*map.nth(position)); }
    const value_type& entry(int position) const { return *map.nth(position); }
    value_type& last() { return entry(size() - 1); }
    const value_type& last() const { return entry(size() - 1); }

    std::vector<Key> keys() const {
        std::vector<Key> all;
        all.reserve(map.size());
        for (const auto& entry : map) all.push_back(entry.first);
        return all;
    }

    bool remove(const Key& key) { return map.erase(key) > 0; }

    // Quick in a large table too, but the last entry takes the removed one's place in the walk.
    bool removeUnordered(const Key& key) { return map.unordered_erase(key) > 0; }

    // Removes every entry that the test accepts, in one walk.
    template <class Test>
    void removeIf(Test test) {
        Map kept;
        kept.reserve(map.size());
        for (auto it = map.begin(); it != map.end(); ++it) {
            if (!test(it.key(), it.value())) kept.emplace(it.key(), std::move(it.value()));
        }
        map = std::move(kept);
    }

    void clear() { map.clear(); }
    void reserve(int count) { map.reserve(count); }

    friend bool operator==(const Dictionary& a, const Dictionary& b) { return a.map == b.map; }

  private:
    Map map;
};
