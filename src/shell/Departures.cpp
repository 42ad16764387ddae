#include "shell/Departures.h"

#include <QCoreApplication>
#include <QtQuick3D/QQuick3DObject>

#include <algorithm>
#include <iterator>

namespace shell {

namespace {

std::vector<QQuick3DObject*> scenesIn(const QQuickItem& item) {
    std::vector<QQuick3DObject*> scenes;
    if (item.inherits("QQuick3DViewport"))
        scenes.push_back(qobject_cast<QQuick3DObject*>(item.property("scene").value<QObject*>()));
    for (const QQuickItem* const child : item.childItems())
        std::ranges::copy(scenesIn(*child), std::back_inserter(scenes));
    return scenes;
}

// Whether anything was there
bool clear(const std::vector<QQuick3DObject*>& scenes) {
    bool hadAny = false;
    for (const QQuick3DObject* const scene : scenes)
        for (QQuick3DObject* const shown : scene->childItems()) {
            shown->setParentItem(nullptr);
            hadAny = true;
        }
    return hadAny;
}

} // namespace

Departures::Departures(QQuickWindow& window) : QObject(&window), window(window) {
    qApp->installEventFilter(this);
    connect(&window, &QQuickWindow::afterSynchronizing, this, &Departures::beginFrame, Qt::DirectConnection);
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
    const std::vector scenes = scenesIn(item);
    const bool lingers = !scenes.empty() && !scenesIn(*window.contentItem()).empty() && clear(scenes);
    if (lingers) {
        item.setVisible(false);
        item.setParentItem(window.contentItem());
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
