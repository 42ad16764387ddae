// What leaves the window is deleted only once a frame without it is begun: the thread that draws may still be
// at work on it, and Qt Quick 3D deletes what a scene shows together with its view.
#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>

#include <vector>

namespace shell {

class Departures final : public QObject {
  public:
    explicit Departures(QQuickWindow& window);

  protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

  private:
    void beginFrame();

    QQuickWindow& window;
    std::vector<QPointer<QQuickItem>> leaving, gone;
};

} // namespace shell
