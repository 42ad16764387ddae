#include "shell/Hand.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QPointingDevice>
#include <QScreen>
#include <QStyleHints>
#include <QTouchEvent>

#include <algorithm>

namespace shell {

Hand::Hand(QQuickWindow& window, Finger& pointer) : QObject(&window), window(window), pointer(pointer) {
    window.installEventFilter(this);
}

bool Hand::eventFilter(QObject* watched, QEvent* event) {
    switch (event->type()) {
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
        for (const QEventPoint& finger : static_cast<QTouchEvent*>(event)->points()) follow(finger);
        break;
    case QEvent::TouchCancel: // the system wants the fingers for itself
        letGo();
        break;
    default:
        return QObject::eventFilter(watched, event);
    }
    event->accept();
    return true;
}

void Hand::follow(const QEventPoint& finger) {
    time = finger.timestamp();
    if (finger.state() == QEventPoint::State::Pressed) return comeDown(finger);
    if (finger.id() != leader) return;
    if (isPalm(finger)) return letGo(); // it comes down little by little
    place = finger.position();
    if (finger.state() == QEventPoint::State::Updated) point(QEvent::MouseMove);
    if (finger.state() != QEventPoint::State::Released) return;
    leader.reset();
    point(QEvent::MouseButtonRelease);
}

void Hand::comeDown(const QEventPoint& finger) {
    if (isPalm(finger) || (leader && pointer.carries(place))) return;
    letGo();
    leader = finger.id();
    place = finger.position();
    point(QEvent::MouseButtonPress);
    const QStyleHints& hints = *QGuiApplication::styleHints();
    const bool isNear =
        (place - std::exchange(pressed, place)).manhattanLength() < hints.touchDoubleTapDistance();
    const quint64 pause = time - std::exchange(pressedAt, time);
    if (isNear && pause < static_cast<quint64>(hints.mouseDoubleClickInterval()))
        point(QEvent::MouseButtonDblClick);
}

bool Hand::isPalm(const QEventPoint& finger) const {
    constexpr double longestThumb = 20; // millimetres that it covers
    const double pixels = window.screen()->physicalDotsPerInch() / 25.4 * longestThumb;
    return std::max(finger.ellipseDiameters().width(), finger.ellipseDiameters().height()) > pixels;
}

void Hand::letGo() {
    if (!leader) return;
    leader.reset();
    if (QQuickItem* held = window.mouseGrabberItem()) held->ungrabMouse();
    point(QEvent::MouseButtonRelease);
}

void Hand::point(QEvent::Type type) {
    const bool isMove = type == QEvent::MouseMove;
    QMouseEvent event(type, place, window.mapToGlobal(place), isMove ? Qt::NoButton : Qt::LeftButton,
                      type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
    event.setTimestamp(time);
    QCoreApplication::sendEvent(&window, &event);
    if (type != QEvent::MouseButtonRelease) return;
    QEvent leave(QEvent::Leave); // nothing is pointed at any more
    QCoreApplication::sendEvent(&window, &leave);
}

} // namespace shell
