// The phone that a tour plays on: its glass, its keyboard and its system tell the program what a real one's
// tell.
#pragma once

#include <QEventPoint>
#include <QPointF>
#include <QQuickWindow>

namespace shell {

class TourPhone {
  public:
    explicit TourPhone(QQuickWindow& window) : window(window) {}

    struct Touch {
        int finger; // its number
        QEventPoint::State state;
        QPointF at;              // in the window
        double millimetres = 10; // that it covers
    };
    void touch(const QList<Touch>& fingers, quint64 time) const; // milliseconds
    void takeTouchesAway(quint64 time) const;                    // for a gesture of the system's own
    static void putAway();                                       // another program takes the screen
    static void comeBack();
    static void openKeyboard(QRectF place); // in the window; empty closes it

  private:
    QQuickWindow& window;
};

} // namespace shell
