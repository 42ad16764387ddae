#include "shell/Device.h"

#include "core/Translation.h"
#include "platform/Files.h"
#include "shell/LineBreaks.h"
#include "ui/Stage.h"

#include <QGuiApplication>
#include <QQuickItem>
#include <QQuickWindow>
#include <QScreen>

#include <algorithm>
#include <cmath>
#include <vector>

namespace shell {

QString Device::words(const QString& key, const QString&) const {
    return keepWordsWhole(QString::fromStdString(Translation::GetText(key.toStdString())));
}

bool Device::key(int key) {
    if (key == Qt::Key_F12) return ui::openTools(), true;
    if (key != Qt::Key_Escape && key != Qt::Key_Space) return false;
    ui::press(key == Qt::Key_Space ? ui::Key::Continue : ui::Key::Back);
    return true;
}

QUrl Device::templateFile(const QString& look) const {
    if (look.isEmpty()) return {};
    const auto file = Files::FindResource("templates/" + look.toStdString() + ".qml");
    if (!file) qWarning("There is no template %s", qPrintable(look));
    return file ? QUrl::fromLocalFile(QString::fromStdString(file->string())) : QUrl();
}

void Device::tap() const {
    ui::tap();
}

namespace {

struct DropTarget {
    QObject* element;
    double distance; // from the finger, in reference pixels
};

void collectTargets(QQuickItem* item, QPointF place, std::vector<DropTarget>& targets) {
    if (!item->isVisible()) return;
    QList<QQuickItem*> children = item->childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        collectTargets(*child, place, targets);
    if (!item->property("takesDrops").toBool()) return;
    const QPointF at = item->mapFromScene(place);
    const double beside = std::max({0.0, -at.x(), at.x() - item->width()});
    const double above = std::max({0.0, -at.y(), at.y() - item->height()});
    targets.push_back({item->property("element").value<QObject*>(), std::hypot(beside, above)});
}

} // namespace

// Who meets none means the nearest.
QList<QObject*> Device::dropTargets(QPointF place) const {
    constexpr double reach = 40;
    std::vector<DropTarget> targets;
    for (QWindow* window : QGuiApplication::topLevelWindows()) {
        if (auto* surface = qobject_cast<QQuickWindow*>(window))
            collectTargets(surface->contentItem(), place, targets);
    }
    std::ranges::stable_sort(targets, {}, &DropTarget::distance);
    const bool isMet = !targets.empty() && targets.front().distance == 0;
    QList<QObject*> elements;
    for (const DropTarget& target : targets) {
        if (target.distance <= (isMet ? 0 : reach)) elements << target.element;
    }
    return elements;
}

QQuickItem* Device::shower(QQuickItem* within, const QObject* element) {
    if (!within->isVisible()) return nullptr;
    if (within->property("element").value<QObject*>() == element) return within;
    for (QQuickItem* child : within->childItems()) {
        if (QQuickItem* found = shower(child, element)) return found;
    }
    return nullptr;
}

QRectF Device::placeOf(QObject* element, QQuickItem* seenFrom) const {
    QQuickItem* item = seenFrom->window() ? shower(seenFrom->window()->contentItem(), element) : nullptr;
    return item ? seenFrom->mapRectFromItem(item, item->boundingRect()) : QRectF();
}

bool Device::rightToLeft() const {
    return Translation::usingRTL();
}

QString Device::language() const {
    return shownLanguage;
}

void Device::followLanguage() {
    const QString now = QString::fromStdString(Translation::Language());
    if (std::exchange(shownLanguage, now) != now) Q_EMIT languageChanged();
}

// A phone's window has the whole screen, whatever is cut out of it. On a desktop these are bars, which it may
// cover.
void Device::followScreen(const QWindow& window) {
    static const bool isPhone = QStringList{"android", "ios"}.contains(QGuiApplication::platformName());
    if (!isPhone || !window.screen()) return;
    const QRect free = window.screen()->availableGeometry(), taken = window.geometry();
    setNotch(std::max({0, free.left() - taken.left(), taken.right() - free.right()}));
}

void Device::setNotch(double pixels) {
    if (std::exchange(notch, pixels) != pixels) Q_EMIT notchChanged();
}

} // namespace shell
