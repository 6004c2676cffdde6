// Runs the tests of the real web engine without a display. They are a program of their own because the engine does
// not free its global state and deletes objects with other sizes than it allocated, so those two checks must be
// off.
#include <gmock/gmock.h>

#include <QApplication>
#include <QDir>
#include <QStandardPaths>

#include "qt/QtWebBrowser.h"

extern "C" const char* __asan_default_options() { return "detect_leaks=0:new_delete_type_mismatch=0"; }

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qt::QtWebBrowser::prepareProcess();
    const QApplication application(count, arguments);
    QStandardPaths::setTestModeEnabled(true);
    QDir::setCurrent(SOURCE_FOLDER);
    return RUN_ALL_TESTS();
}
