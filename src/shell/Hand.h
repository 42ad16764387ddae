// The fingers on the glass. The window knows one pointer, a mouse: it goes with whoever came down last, and
// stays with a finger that carries something. One that only rests blocks nobody, and has pressed nothing when
// it leaves; a palm is none.
#pragma once

#include "shell/Finger.h"

#include <QEventPoint>

#include <optional>

namespace shell {

class Hand : public QObject {
    Q_OBJECT

  public:
    Hand(QQuickWindow& window, Finger& pointer);

  private:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void follow(const QEventPoint& finger);
    void comeDown(const QEventPoint& finger);
    bool isPalm(const QEventPoint& finger) const;
    void letGo();
    void point(QEvent::Type type);

    QQuickWindow& window;
    Finger& pointer;
    std::optional<int> leader; // its number while it is down
    QPointF place, pressed;    // where the pointer is, and where it came down last
    quint64 time = 0, pressedAt = 0;
};

} // namespace shell
