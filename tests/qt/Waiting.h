// Lets Qt's event loop turn until something has happened, or the time has passed.
#pragma once

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTimer>

template <class Condition>
bool happens(Condition condition, int milliseconds = 5000) {
    QTimer wake;  // else a turn without events would never end
    wake.start(50);
    for (const QDeadlineTimer deadline(milliseconds); !condition();) {
        if (deadline.hasExpired()) return false;
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    return true;
}
