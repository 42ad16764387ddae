// What a finger means: a tap, or a swipe along one axis. Until that is sure nothing moves, and what is tapped
// with an unsteady finger stays tapped. Things that are lifted or slid follow it at once. The second tap of a
// double tap is never for what the first one has opened.
#pragma once

#include <QMouseEvent>
#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>

#include <memory>

namespace shell {

class Finger : public QObject {
    Q_OBJECT

  public:
    explicit Finger(QQuickWindow& window);
    bool carries(QPointF place) const; // something, as far as this place

  private:
    enum class Way { Unsure, Horizontal, Vertical, Free };

    bool eventFilter(QObject* watched, QEvent* event) override;
    bool press(const QMouseEvent& event);
    bool isSecondTap(const QMouseEvent& event, const QQuickItem* met) const; // and meets something else
    bool move(const QMouseEvent& event);
    bool release(const QMouseEvent& event);
    bool holdsSomething() const; // that is lifted or slid, or text that is being marked
    Way wayTo(QPointF place) const;
    bool opensNothing(QPointF end) const;   // but scrolls or stops a list, or turns a page
    double distanceTo(QPointF place) const; // from where it came down, in reference pixels
    void measure(const QMouseEvent& event);
    void passBeginning(const QMouseEvent& event, quint64 from);
    bool pass(const QMouseEvent& event); // on to the window, straight along the way

    QQuickWindow& window;
    Way way = Way::Unsure;
    QPointF start;
    QPointer<QQuickItem> touched; // where it came down last
    quint64 touchedAt = 0;        // in the time of the events
    quint64 quietUntil = 0;
    double speed = 0; // to the right, reference pixels in a sixtieth of a second
    QPointF last;     // where and when it was heard of
    quint64 lastAt = 0;
    std::unique_ptr<QMouseEvent> heldBack; // a press that may be no tap, until it is a swipe
    bool stopsList = false;                // comes down where one still moves
    bool isPassing = false;
    bool isDown =
        false; // once there was a scene in 3D, a field that was tapped is held for Qt until the next tap
};

} // namespace shell
