// A logout or a shutdown ends programs by a signal: to the game that is a window that closes.
#pragma once

#include <QObject>

namespace shell {
void quitOnSignals(QObject& application);
} // namespace shell
