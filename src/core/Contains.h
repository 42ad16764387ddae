#pragma once

#include <algorithm>
#include <functional>

// Whether a value is among the items, or among what the projection reads from them.
template <class Items, class Value, class Projection = std::identity>
bool Contains(const Items& items, const Value& value, Projection projection = {}) {
    return std::ranges::find(items, value, projection) != std::ranges::end(items);
}
