#include "shell/Departures.h"

#include <QCoreApplication>
#include <QtQuick3D/QQuick3DObject>

#include <algorithm>
#include <iterator>

namespace shell {

namespace {

std::vector<QQuickItem*> viewsIn(QQuickItem& item) {
    std::vector<QQuickItem*> views;
    if (item.inherits("QQuick3DViewport")) views.push_back(&item);
    for (QQuickItem* const child : item.childItems())
        std::ranges::copy(viewsIn(*child), std::back_inserter(views));
    return views;
}

// Whether anything was there
bool clear(const std::vector<QQuickItem*>& views) {
    bool hadAny = false;
    for (const QQuickItem* const view : views) {
        const auto* const scene = qobject_cast<QQuick3DObject*>(view->property("scene").value<QObject*>());
        for (QQuick3DObject* const shown : scene->childItems()) {
            shown->setParentItem(nullptr);
            hadAny = true;
        }
    }
    return hadAny;
}

} // namespace

Departures::Departures(QQuickWindow& window) : QObject(&window), window(window) {
    qApp->installEventFilter(this);
    connect(&window, &QQuickWindow::afterSynchronizing, this, &Departures::beginFrame, Qt::DirectConnection);
}

Departures::~Departures() {
    window.hide(); // and nothing is drawn any more
    for (const Departure& departure : leaving) delete departure.item.data();
}

bool Departures::eventFilter(QObject* watched, QEvent* event) {
    if (event->type() != QEvent::DeferredDelete || !window.isExposed()) return false;
    auto* const item = qobject_cast<QQuickItem*>(watched);
    if (!item) return false;
    leave(*item);
    return true;
}

void Departures::leave(QQuickItem& item) {
    item.setParentItem(nullptr);
    const std::vector views = viewsIn(item);
    // The thread that draws tells each view when a frame ends, also one that is being deleted just then.
    for (const QQuickItem* const view : views)
        disconnect(&window, &QQuickWindow::afterFrameEnd, view, nullptr);
    const std::vector others = views.empty() ? views : viewsIn(*window.contentItem());
    const bool lingers = !others.empty() && clear(views);
    if (lingers) {
        item.setVisible(false);
        item.setParentItem(window.contentItem());
        // Qt forgets what has left one view only while it draws another, and one at rest wouldn't be drawn.
        for (QQuickItem* const view : others) view->update();
    }
    leaving.push_back({&item, lingers ? 2 : 1});
    window.update();
}

// In the thread that draws, while the main thread waits.
void Departures::beginFrame() {
    if (leaving.empty()) return;
    for (Departure& departure : leaving) --departure.frames;
    QMetaObject::invokeMethod(this, &Departures::remove, Qt::QueuedConnection);
}

void Departures::remove() {
    const auto due = std::ranges::partition(leaving, [](const Departure& it) { return it.frames > 0; });
    const std::vector<Departure> gone(due.begin(), due.end());
    leaving.erase(due.begin(), due.end());
    for (const auto& [item, frames] : gone)
        if (item && item->window())
            leave(*item);
        else
            delete item.data();
    if (!leaving.empty()) window.update();
}

} // namespace shell
