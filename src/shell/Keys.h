// What a key means, before anything in the window hears of it. A phone's key for the way back is Escape, for
// fields and lists as well. One that is held repeats, also where Qt takes that for new presses.
#pragma once

#include <QKeyEvent>
#include <QQuickWindow>

namespace shell {

class Keys : public QObject {
    Q_OBJECT

  public:
    explicit Keys(QQuickWindow& window);

  private:
    bool eventFilter(QObject* watched, QEvent* event) override;

    quint64 releasedAt = 0; // milliseconds, in the time of the events
};

} // namespace shell
