// What one state of play tells the next, and a plan its execution: a bag of named, typed values. The names
// and their types stand in InfoKeys.h:
//
//     Info info{{key::type, "shot"}, {key::shotPos, ball}};
//     if (const v3d* target = info.find(key::passPos)) ...
//     info.set(key::takerNum, taker.playerNum);
//
// An Info is a handle: copies share their entries, so that a bag handed on keeps growing for everybody who
// holds it. `copy()` makes a bag of its own; an empty handle is "none".
#pragma once

#include "engine/ball/p3d.h"
#include "engine/officials/cFoul.h"
#include "engine/people/TurnResults.h"
#include "engine/people/cPlayerID.h"
#include "engine/timeline/Side.h"

#include <array>
#include <initializer_list>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

template <class T>
struct Key {
    std::string_view name;
};

struct InfoEntry;

class Info {
  public:
    Info() = default; // none
    Info(std::initializer_list<InfoEntry> values);

    explicit operator bool() const { return entries != nullptr; }
    Info copy() const; // a nested bag stays shared

    template <class T>
    bool has(Key<T> key) const {
        return findEntry(key.name) != nullptr;
    }
    // To read, or to change in place; null when it is missing. Enumerations have no place, only a value.
    template <class T>
    T* find(Key<T> key) const;
    template <class T>
    T get(Key<T> key, std::type_identity_t<T> otherwise = {}) const;
    template <class T>
    T at(Key<T> key) const; // what must be there; throws std::out_of_range with the name
    template <class T>
    void set(Key<T> key, std::type_identity_t<T> value);
    template <class T>
    void remove(Key<T> key) {
        removeEntry(key.name);
    }
    // Takes a value over from another bag when that has it
    template <class T>
    void take(Key<T> key, const Info& from) {
        if (from.has(key)) set(key, from.at(key));
    }

    const std::vector<InfoEntry>& all() const; // for whoever shows a bag

  private:
    std::shared_ptr<std::vector<InfoEntry>> entries;

    InfoEntry* findEntry(std::string_view name) const;
    void setEntry(InfoEntry entry); // makes the bag when there is none
    void removeEntry(std::string_view name);
};

struct InfoEntry {
    // Enumerations are kept as their number; texts are literals of the program.
    using Value = std::variant<bool, int, float, std::string_view, v3d, cRange, cPlayer*, cFoul, cFootTurnRes,
                               cCollisionInfo::Boundary, std::array<int, 2>, std::array<Side, 2>,
                               std::array<cPlayerID, 2>, std::vector<int>, Info>;
    template <class T>
    using Kept = std::conditional_t<std::is_enum_v<T>, int, T>;

    std::string_view name;
    Value value;

    template <class T>
    InfoEntry(Key<T> key, std::type_identity_t<T> value)
        : name(key.name), value(std::in_place_type<Kept<T>>, static_cast<Kept<T>>(std::move(value))) {}
};

template <class T>
T* Info::find(Key<T> key) const {
    static_assert(!std::is_enum_v<T>, "use get()");
    InfoEntry* entry = findEntry(key.name);
    return entry ? &std::get<T>(entry->value) : nullptr;
}

template <class T>
T Info::get(Key<T> key, std::type_identity_t<T> otherwise) const {
    const InfoEntry* entry = findEntry(key.name);
    return entry ? static_cast<T>(std::get<InfoEntry::Kept<T>>(entry->value)) : otherwise;
}

template <class T>
T Info::at(Key<T> key) const {
    const InfoEntry* entry = findEntry(key.name);
    if (!entry) throw std::out_of_range("the match info lacks " + std::string(key.name));
    return static_cast<T>(std::get<InfoEntry::Kept<T>>(entry->value));
}

template <class T>
void Info::set(Key<T> key, std::type_identity_t<T> value) {
    setEntry(InfoEntry(key, std::move(value)));
}
