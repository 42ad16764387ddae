// A Dictionary for a handful of entries: one block of memory, searched from the front. It is saved like its
// big sister. Adding an entry moves the others.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

template <class Key, class Value>
class SmallDictionary {
  public:
    using value_type = std::pair<Key, Value>;

    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    int size() const { return static_cast<int>(entries.size()); }
    bool empty() const { return entries.empty(); }
    bool contains(const Key& key) const { return find(key) != nullptr; }

    // The value of a key, made first when it is missing.
    Value& operator[](const Key& key) {
        Value* found = find(key);
        return found ? *found : entries.emplace_back(key, Value{}).second;
    }
    // The value of a key that must be there
    const Value& at(const Key& key) const {
        const Value* found = find(key);
        return found ? *found : throw std::out_of_range("SmallDictionary::at");
    }
    // The value of a key, or null
    const Value* find(const Key& key) const {
        const auto entry = std::ranges::find(entries, key, &value_type::first);
        return entry == entries.end() ? nullptr : &entry->second;
    }
    Value* find(const Key& key) { return const_cast<Value*>(std::as_const(*this).find(key)); }

    std::vector<Key> keys() const {
        std::vector<Key> all;
        for (const auto& [key, value] : entries) all.push_back(key);
        return all;
    }
    void remove(const Key& key) {
        std::erase_if(entries, [&](const value_type& entry) { return entry.first == key; });
    }
    void clear() { entries.clear(); }
    value_type& emplace_back() { return entries.emplace_back(); } // for whoever reads a saved one

    friend bool operator==(const SmallDictionary&, const SmallDictionary&) = default;

  private:
    std::vector<value_type> entries;
};
