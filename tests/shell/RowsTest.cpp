#include "core/RNG.h"
#include "shell/Mirror.h"

#include <gtest/gtest.h>

using shell::Mirror;
using ui::Element;

namespace {
// A list that only believes what the model tells, as a ListView does.
struct Follower {
    std::vector<QString> rows;

    explicit Follower(QAbstractItemModel* model) {
        const auto name = [model](int row) {
            return model->data(model->index(row, 0), Qt::UserRole)
                .value<QObject*>()
                ->property("name")
                .toString();
        };
        QObject::connect(model, &QAbstractItemModel::rowsInserted,
                         [this, name](const QModelIndex&, int first, int last) {
                             for (int row = first; row <= last; ++row)
                                 rows.insert(rows.begin() + row, name(row));
                         });
        QObject::connect(model, &QAbstractItemModel::rowsRemoved,
                         [this](const QModelIndex&, int first, int last) {
                             rows.erase(rows.begin() + first, rows.begin() + last + 1);
                         });
        QObject::connect(model, &QAbstractItemModel::rowsMoved,
                         [this](const QModelIndex&, int from, int, const QModelIndex&, int to) {
                             ASSERT_LT(to, from);
                             std::rotate(rows.begin() + to, rows.begin() + from, rows.begin() + from + 1);
                         });
        QObject::connect(model, &QAbstractItemModel::dataChanged, [this, name] {
            for (int row = 0; row < static_cast<int>(rows.size()); ++row) rows[row] = name(row);
        });
    }
};
} // namespace

TEST(Rows, TemplatesFollowWhateverTheCodeDoesToAList) {
    Element list;
    Follower follower(Mirror::of(list)->rows());
    RNG random(7);
    int made = 0;
    for (int frame = 0; frame < 300; ++frame) {
        for (int change = random.GetRand(1, 6); change > 0; --change) {
            const int kind = random.GetRand(3);
            if (kind == 0 || list.count() < 3)
                list.add(std::to_string(++made));
            else if (kind == 1)
                list.child(random.GetRand(list.count())).remove();
            else
                list.child(random.GetRand(list.count())).moveTo(random.GetRand(list.count()));
        }
        ui::showChanges();
        ASSERT_EQ(static_cast<int>(follower.rows.size()), list.count());
        for (int row = 0; row < list.count(); ++row) {
            ASSERT_EQ(follower.rows[row].toStdString(), list.child(row).name()) << "frame " << frame;
        }
    }
}

TEST(Rows, MirrorOfADestroyedElementStaysHarmless) {
    Element screen;
    Mirror* title = Mirror::of(screen["Title"].text("League"));
    screen["Title"].remove();
    EXPECT_EQ(title->text(), "");
    EXPECT_FALSE(title->shown());
    title->click();
    EXPECT_EQ(title->at("Deeper"), title);
}

// Else a page that is hidden changes its shape, and is seen to change it back when it comes again.
TEST(Rows, WhatAPageShowsStaysWhileThePageIsHidden) {
    Element stage;
    Element& screen = stage["Screens"].add("Tactics").look("frame/Group");
    Element& page = screen.add("Tactics").look("screens/Tactics");
    const auto firstOf = [](Mirror* list) {
        return list->rows()->data(list->rows()->index(0, 0), Qt::UserRole).value<Mirror*>();
    };
    Mirror* group = firstOf(firstOf(Mirror::of(stage)));
    Mirror* shown = firstOf(group);
    Mirror* title = shown->at("Title");
    screen.shown(false);
    EXPECT_FALSE(group->shown());
    EXPECT_TRUE(title->shown());
    page["Title"].shown(false);
    EXPECT_FALSE(title->shown());
}
