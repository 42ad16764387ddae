// What the templates ask of the device; they know it as `device`.
#pragma once

#include <QObject>
#include <QPointF>
#include <QQuickItem>
#include <QRectF>
#include <QUrl>

namespace shell {

class Device final : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool rightToLeft READ rightToLeft NOTIFY languageChanged)
    Q_PROPERTY(QString language READ language NOTIFY languageChanged)
    // What a notch and rounded corners take of each side of the window, in its pixels. 0 on a desktop
    Q_PROPERTY(double notch MEMBER notch WRITE setNotch NOTIFY notchChanged)

  public:
    // The text of a key in the language of the game.
    Q_INVOKABLE QString words(const QString& key, const QString& language) const;
    // True when the key means something everywhere: Escape goes back, Space continues.
    Q_INVOKABLE bool key(int key);
    // Empty, with a warning, when there is none.
    Q_INVOKABLE QUrl templateFile(const QString& look) const;
    // The sound of a button.
    Q_INVOKABLE void tap() const;
    // The elements of all items at a place of the window that take drops, the topmost first; else of those
    // close to it, the nearest first.
    Q_INVOKABLE QList<QObject*> dropTargets(QPointF place) const;

    // Where an element is shown, in the coordinates of an item; empty when it isn't in sight.
    Q_INVOKABLE QRectF placeOf(QObject* element, QQuickItem* seenFrom) const;
    static QQuickItem* shower(QQuickItem* within, const QObject* element); // null for none

    bool rightToLeft() const;
    QString language() const;
    void followLanguage(); // tells the templates when the game has changed it
    void followScreen(const QWindow& window);
    void setNotch(double pixels);

  Q_SIGNALS:
    void languageChanged();
    void notchChanged();

  private:
    QString shownLanguage;
    double notch = 0;
};

} // namespace shell
