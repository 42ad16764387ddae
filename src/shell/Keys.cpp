#include "shell/Keys.h"

#include <QCoreApplication>

namespace shell {

Keys::Keys(QQuickWindow& window) : QObject(&window) {
    window.installEventFilter(this);
}

bool Keys::eventFilter(QObject* watched, QEvent* event) {
    const bool isPress = event->type() == QEvent::KeyPress;
    if (!isPress && event->type() != QEvent::KeyRelease) return false;
    auto& key = static_cast<QKeyEvent&>(*event);
    // X lets a held key go and come down at the same moment. Qt overlooks it when it hears of the two apart.
    const bool isOverlooked = isPress && !key.isAutoRepeat() && key.timestamp() == releasedAt;
    if (!isPress) releasedAt = key.timestamp();
    const bool isBack = key.key() == Qt::Key_Back;
    if (!isBack && !isOverlooked) return false;

    QKeyEvent meant(key.type(), isBack ? Qt::Key_Escape : key.key(), key.modifiers(), key.text(),
                    isOverlooked || key.isAutoRepeat());
    meant.setTimestamp(key.timestamp());
    QCoreApplication::sendEvent(watched, &meant);
    key.setAccepted(meant.isAccepted()); // else a phone closes the game
    return true;
}

} // namespace shell
