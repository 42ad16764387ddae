// What a finger means: a tap, or a swipe along one axis. Until that is sure nothing moves, and what is tapped
// with an unsteady finger stays tapped. Things that are lifted or slid follow it at once.
#pragma once

#include <QMouseEvent>
#include <QQuickWindow>

namespace shell {

class Finger : public QObject {
    Q_OBJECT

  public:
    explicit Finger(QQuickWindow& window);

  private:
    enum class Way { Unsure, Horizontal, Vertical, Free };

    bool eventFilter(QObject* watched, QEvent* event) override;
    bool press(const QMouseEvent& event);
    bool move(const QMouseEvent& event);
    bool release(const QMouseEvent& event);
    Way wayTo(QPointF place) const;
    bool hasSwiped(QPointF end) const;
    double distanceTo(QPointF place) const; // from where it came down, in reference pixels
    bool pass(const QMouseEvent& event);    // on to the window, straight along the way

    QQuickWindow& window;
    Way way = Way::Unsure;
    QPointF start;
    quint64 quietUntil = 0; // in the time of the events
    bool isIgnored = false;
    bool isPassing = false;
};

} // namespace shell
