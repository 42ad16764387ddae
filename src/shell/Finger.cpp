#include "shell/Finger.h"

#include "ui/DoubleTap.h"

#include <QCoreApplication>

#include <algorithm>
#include <array>
#include <cmath>

namespace shell {

namespace {
constexpr double DeadZone = 25;    // reference pixels
constexpr double MostAside = 0.5;  // of the whole way: 30 degrees
constexpr quint64 Quiet = 83;      // milliseconds after a swipe in which nothing is tapped: five frames
constexpr quint64 DoubleTap = 350; // milliseconds from the first touch to the second

double scaleOf(const QQuickWindow& window) { // to reference pixels
    return std::min(window.width() / 1920.0, window.height() / 1080.0);
}

bool liesInList(const QQuickItem* item) { // or on a page
    while (item && !item->inherits("QQuickFlickable")) item = item->parentItem();
    return item;
}

bool liesInMovingList(const QQuickItem* item) {
    while (item && !(item->inherits("QQuickFlickable") && item->property("moving").toBool()))
        item = item->parentItem();
    return item;
}

// What a finger that comes down at a place of the window would press.
QQuickItem* pressedAt(QQuickItem* item, QPointF place) {
    const bool isMet = item->contains(item->mapFromScene(place));
    if (!item->isVisible() || !item->isEnabled() || (item->clip() && !isMet)) return nullptr;
    QList<QQuickItem*> children = item->childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (QQuickItem* met = pressedAt(*child, place)) return met;
    }
    const bool takesFingers = std::ranges::any_of(
        std::array{"QQuickMouseArea", "QQuickFlickable", "QQuickTextInput", "QQuickTextEdit"},
        [item](const char* kind) { return item->inherits(kind); });
    return isMet && takesFingers ? item : nullptr;
}
} // namespace

Finger::Finger(QQuickWindow& window) : QObject(&window), window(window) {
    window.installEventFilter(this);
    ui::onTakenAway([this] { touched = nullptr; }); // the same button is another one now
}

bool Finger::eventFilter(QObject* watched, QEvent* event) {
    if (isPassing) return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        return press(*static_cast<QMouseEvent*>(event));
    case QEvent::MouseButtonDblClick: // follows the second press
        return heldBack != nullptr;
    case QEvent::MouseMove:
        return move(*static_cast<QMouseEvent*>(event));
    case QEvent::MouseButtonRelease:
        return release(*static_cast<QMouseEvent*>(event));
    case QEvent::KeyPress:
        return isDown; // keys wait until it has left
    case QEvent::FocusOut:
        isDown = false; // nobody tells when it leaves a window that is put away
        return false;
    default:
        return QObject::eventFilter(watched, event);
    }
}

bool Finger::press(const QMouseEvent& event) {
    isDown = true;
    QQuickItem* met = pressedAt(window.contentItem(), event.position());
    const bool isDead = event.timestamp() < quietUntil || isSecondTap(event, met);
    heldBack.reset(isDead ? event.clone() : nullptr);
    start = last = event.position();
    lastAt = event.timestamp();
    speed = 0;
    way = Way::Unsure;
    stopsList = liesInMovingList(met);
    if (isDead) return true;
    touched = met;
    touchedAt = event.timestamp();
    return false;
}

bool Finger::isSecondTap(const QMouseEvent& event, const QQuickItem* met) const {
    return event.timestamp() < touchedAt + DoubleTap && distanceTo(event.position()) <= 2 * DeadZone
           && met != touched;
}

// By the time of the events: a weak phone hears of a finger ten times a second.
void Finger::measure(const QMouseEvent& event) {
    const double passed = static_cast<double>(event.timestamp() - lastAt) * 60 / 1000;
    if (passed <= 0) return;
    const double newest = (event.position().x() - last.x()) / scaleOf(window) / passed;
    speed = newest + (speed - newest) * std::exp2(-passed);
    last = event.position();
    lastAt = event.timestamp();
}

bool Finger::move(const QMouseEvent& event) {
    if (!(event.buttons() & Qt::LeftButton)) return false;
    const quint64 heardAt = lastAt;
    measure(event);
    if (heldBack) {
        if (distanceTo(event.position()) <= DeadZone) return true;
        pass(*std::exchange(heldBack, nullptr));
    }
    if (holdsSomething()) way = Way::Free;
    if (way == Way::Unsure) {
        way = wayTo(event.position());
        if (way == Way::Unsure) return true;
        passBeginning(event, heardAt);
    }
    touchedAt = 0; // no tap
    return pass(event);
}

// Where a list lies on a page, nothing follows before the third move. A quick finger makes only one or two.
void Finger::passBeginning(const QMouseEvent& event, quint64 from) {
    for (const double share : {1 / 3.0, 2 / 3.0}) {
        const QPointF at = start + share * (event.position() - start);
        QMouseEvent early(event.type(), at, at, window.mapToGlobal(at), event.button(), event.buttons(),
                          event.modifiers(), event.pointingDevice());
        early.setTimestamp(from
                           + static_cast<quint64>(share * static_cast<double>(event.timestamp() - from)));
        pass(early);
    }
}

bool Finger::carries(QPointF place) const {
    return isDown && holdsSomething() && !window.mouseGrabberItem()->property("springsBack").toBool()
           && distanceTo(place) > DeadZone;
}

bool Finger::holdsSomething() const {
    const QQuickItem* held = window.mouseGrabberItem();
    return held && held->keepMouseGrab() && !held->inherits("QQuickFlickable");
}

bool Finger::release(const QMouseEvent& event) {
    isDown = false;
    if (heldBack) return true;
    QQuickItem* held = window.mouseGrabberItem();
    if (held && held->inherits("QQuickFlickable")) {
        quietUntil = event.timestamp() + Quiet;
        measure(event);
        held->setProperty("fingerSpeed", speed); // pages turn by it
    } else if (held && opensNothing(event.position())) {
        // A button that he has left hasn't heard of it: its window knows only the straight way.
        const bool hasLeft = !held->contains(held->mapFromScene(event.position()));
        if (hasLeft || liesInList(held)) held->ungrabMouse(); // also where there is no page beside this one
    }
    return pass(event);
}

bool Finger::opensNothing(QPointF end) const {
    return way == Way::Unsure ? stopsList || distanceTo(end) > DeadZone : way != Way::Free;
}

double Finger::distanceTo(QPointF place) const {
    return std::hypot(place.x() - start.x(), place.y() - start.y()) / scaleOf(window);
}

Finger::Way Finger::wayTo(QPointF place) const {
    if (distanceTo(place) <= DeadZone) return Way::Unsure;
    const QPointF moved = place - start;
    const double far = std::hypot(moved.x(), moved.y());
    if (std::abs(moved.x()) < MostAside * far) return Way::Vertical;
    if (std::abs(moved.y()) >= MostAside * far) return Way::Unsure;
    if (QQuickItem* list = window.mouseGrabberItem()) list->setKeepMouseGrab(false); // it may still be moving
    return Way::Horizontal;
}

bool Finger::pass(const QMouseEvent& event) {
    QPointF at = event.position();
    if (way == Way::Horizontal) at.setY(start.y());
    if (way == Way::Vertical) at.setX(start.x());
    QMouseEvent straight(event.type(), at, at, window.mapToGlobal(at), event.button(), event.buttons(),
                         event.modifiers(), event.pointingDevice());
    straight.setTimestamp(event.timestamp());
    isPassing = true;
    QCoreApplication::sendEvent(&window, &straight);
    isPassing = false;
    return true;
}

} // namespace shell
