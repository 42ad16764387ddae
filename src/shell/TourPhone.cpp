#include "shell/TourPhone.h"

#include <QGuiApplication>
#include <QPointingDevice>
#include <QScreen>
#include <private/qinputmethod_p.h>
#include <qpa/qwindowsysteminterface.h>

namespace shell {

using System = QWindowSystemInterface;
using AtOnce = System::SynchronousDelivery;

static QPointingDevice* glass() {
    static QPointingDevice* const glass = [] {
        constexpr int number = 77, mostFingers = 10, buttons = 0;
        const auto tells = QInputDevice::Capability::Position | QInputDevice::Capability::Area;
        auto* device = new QPointingDevice("glass", number, QInputDevice::DeviceType::TouchScreen,
                                           QPointingDevice::PointerType::Finger, tells, mostFingers, buttons);
        System::registerInputDevice(device);
        return device;
    }();
    return glass;
}

void TourPhone::touch(const QList<Touch>& fingers, quint64 time) const {
    const double pixels = window.screen()->physicalDotsPerInch() / 25.4;
    QList<System::TouchPoint> points;
    for (const Touch& finger : fingers) {
        System::TouchPoint& point = points.emplaceBack();
        point.id = finger.finger;
        point.state = finger.state;
        point.pressure = finger.state == QEventPoint::State::Released ? 0 : 1;
        point.area = QRectF({}, QSizeF(1, 1) * finger.millimetres * pixels);
        point.area.moveCenter(window.mapToGlobal(finger.at));
    }
    System::handleTouchEvent<AtOnce>(&window, static_cast<ulong>(time), glass(), points);
}

void TourPhone::takeTouchesAway(quint64 time) const {
    System::handleTouchCancelEvent<AtOnce>(&window, static_cast<ulong>(time), glass());
}

void TourPhone::putAway() {
    System::handleApplicationStateChanged<AtOnce>(Qt::ApplicationSuspended, true);
}

void TourPhone::comeBack() {
    System::handleApplicationStateChanged<AtOnce>(Qt::ApplicationActive, true);
}

// It only lies there: letters come as keys.
class Keyboard final : public QPlatformInputContext {
  public:
    QRectF place;
    bool isValid() const override { return true; }
    bool isInputPanelVisible() const override { return !place.isEmpty(); }
    QRectF keyboardRect() const override { return place; }
};

void TourPhone::openKeyboard(QRectF place) {
    static Keyboard keyboard;
    QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = &keyboard;
    keyboard.place = place;
    keyboard.emitKeyboardRectChanged();
    keyboard.emitInputPanelVisibleChanged();
}

} // namespace shell
