// Runs the tests of qt/ inside an application without a display.
#include <gmock/gmock.h>

#include <QApplication>
#include <QDir>
#include <QStandardPaths>

// What libproxy loses is reported as glib's, which none of our code calls. libcurl 8.14 loses the name of a server,
// some 20 bytes, when its look-up is repeated.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libcurl.so\nleak:libdbus-1.so\nleak:libglib-2.0.so\nleak:libpulse.so\n";
}
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    qputenv("TZ", "Asia/Kathmandu");
    qputenv("QT_QPA_PLATFORM", "offscreen:configfile=" SOURCE_FOLDER "/tests/qt/data/screens.json");
    qputenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere");  // never the key ring of whoever runs the tests
    const QApplication application(count, arguments);
    QStandardPaths::setTestModeEnabled(true);
    QDir::setCurrent(SOURCE_FOLDER);
    return RUN_ALL_TESTS();
}
