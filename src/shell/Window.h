// The game's window: shows the stage through its templates, and lets the game take one step a frame.
#pragma once

#include "shell/Departures.h"
#include "shell/Device.h"

#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

#include <optional>

namespace shell {

class Window : public QObject {
    Q_OBJECT

  public:
    Window();

    QQuickWindow* surface() const { return window; }
    Device& screen() { return device; }
    // One frame of the game: its routines run, then the templates hear what has changed.
    void frame(double seconds);
    void hold() { held = true; } // from now on frames come from outside
    static void keepScreenOn();
    void takePlace(); // as the person left it; at first as large as the screen allows
    void keepPlace() const;

  protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

  private:
    void drawEvenly();
    void step();

    Device device;
    QQmlApplicationEngine engine;
    QQuickWindow* window = nullptr;
    std::optional<Departures> departures; // end before the engine, and the window with it
    double lastStep = 0;                  // seconds
    QTimer idle;
    bool held = false;
};

} // namespace shell
