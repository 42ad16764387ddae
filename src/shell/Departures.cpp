#include "shell/Departures.h"

#include <QCoreApplication>

#include <algorithm>
#include <iterator>
#include <utility>

namespace shell {

Departures::Departures(QQuickWindow& window) : QObject(&window), window(window) {
    qApp->installEventFilter(this);
    connect(&window, &QQuickWindow::afterSynchronizing, this, &Departures::beginFrame, Qt::DirectConnection);
}

bool Departures::eventFilter(QObject* watched, QEvent* event) {
    if (event->type() != QEvent::DeferredDelete || !window.isExposed()) return false;
    auto* const item = qobject_cast<QQuickItem*>(watched);
    if (!item) return false;
    item->setParentItem(nullptr);
    leaving.emplace_back(item);
    window.update();
    return true;
}

// In the thread that draws, while the main thread waits.
void Departures::beginFrame() {
    if (leaving.empty()) return;
    std::ranges::move(std::exchange(leaving, {}), std::back_inserter(gone));
    const auto remove = [this] {
        for (const auto& item : std::exchange(gone, {})) delete item.data();
    };
    QMetaObject::invokeMethod(this, remove, Qt::QueuedConnection);
}

} // namespace shell
