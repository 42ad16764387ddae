// The game's window: shows the stage through its templates, and lets the game take one step a frame.
#pragma once

#include <QElapsedTimer>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

namespace shell {

// What the templates ask of the device; they know it as `device`.
class Device final : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool rightToLeft READ rightToLeft NOTIFY languageChanged)
    Q_PROPERTY(QString language READ language NOTIFY languageChanged)

  public:
    // The text of a key in the language of the game.
    Q_INVOKABLE QString words(const QString& key, const QString& language) const;
    Q_INVOKABLE bool key(int key);                            // true when it meant something
    Q_INVOKABLE QUrl templateFile(const QString& look) const; // empty, with a warning, when there is none
    Q_INVOKABLE void tap() const;                             // the sound of a button

    bool rightToLeft() const;
    QString language() const;

  Q_SIGNALS:
    void languageChanged();
};

class Window : public QObject {
    Q_OBJECT

  public:
    Window();

    QQuickWindow* surface() const { return window; }
    // One frame of the game: its routines run, then the templates hear what has changed.
    void frame(double seconds);
    void hold() { held = true; } // from now on frames come from outside

  private:
    void step();

    Device device;
    QQmlApplicationEngine engine;
    QQuickWindow* window = nullptr;
    QElapsedTimer sinceLast;
    QTimer idle;
    bool held = false;
};

} // namespace shell
