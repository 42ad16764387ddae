// A table that is read by an enumeration has one row for each value, and each row carries its value:
//
//     constexpr KindRow kinds[] = {{ConcernKind::PlayerForm, -3, 3}, {ConcernKind::ContractWage, -1, 3}};
//     static_assert(InOrder(kinds, &KindRow::kind)); // kinds[static_cast<int>(kind)] is the row of that kind
#pragma once

template <class Rows, class Row, class Key>
constexpr bool InOrder(const Rows& rows, Key Row::*key) {
    int place = 0;
    for (const Row& row : rows) {
        if (static_cast<int>(row.*key) != place++) return false;
    }
    return true;
}
