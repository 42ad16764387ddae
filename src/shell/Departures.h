// What leaves the window is deleted only once a frame without it is begun: the thread that draws may still be
// at work on it, and Qt Quick 3D deletes what a scene shows together with its view.
// Beside another scene, one lingers for a frame with nothing in it: Qt knows meshes and pictures by their
// address, forgets only what leaves a view in the window, and would show the rest in the next scene.
#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>

#include <vector>

namespace shell {

class Departures final : public QObject {
  public:
    explicit Departures(QQuickWindow& window);
    ~Departures() override; // nobody may outlive the window that he has left

  protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

  private:
    struct Departure {
        QPointer<QQuickItem> item;
        int frames; // that are still to begin
    };

    void leave(QQuickItem& item);
    void beginFrame();
    void remove();

    QQuickWindow& window;
    std::vector<Departure> leaving;
};

} // namespace shell
