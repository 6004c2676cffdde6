// The client in a window that plays a phone or a tablet:
// client [--tablet] [--practice ADDRESS] [--density 160|240|320] [--debug]
#include <QApplication>
#include <QCommandLineParser>
#include <QDir>
#include <QFileInfo>
#include <QIcon>
#include <QPixmap>
#include <QScreen>
#include <algorithm>
#include <iostream>

#include "base/Context.h"
#include "base/Log.h"
#include "mobile/Client.h"
#include "qt/DeviceScreen.h"
#include "qt/LaunchSocket.h"
#include "qt/QtFileStore.h"
#include "qt/QtPorts.h"
#include "qt/QtWebBrowser.h"
#include "qt/ResourceFolder.h"
#include "qt/StageWidget.h"
#include "qt/StartToken.h"
#include "stage/Stage.h"

namespace {

// A launch URL may hold a password, and other users can read a process's arguments.
void hideArgument(int count, char** arguments, const std::string& secret) {
    for (int i = 1; i < count; ++i) {
        if (arguments[i] == secret) std::fill_n(arguments[i], secret.size(), '*');
    }
}

// The settings' folder was once named after the program's file, which is "client" in a build folder.
void adoptOldFolder() {
    const QFileInfo folder(qt::QtFileStore::standardFolder());
    if (folder.exists() || !folder.dir().exists("client/AmbrelProfile.store")) return;
    folder.dir().rename("client", folder.fileName());
}

// Qt's own icon of an SVG file needs one more package from Debian 13 on.
QIcon iconOf(qt::ImageStore& images) {
    QIcon icon;
    for (const int size : {16, 24, 32, 48, 64, 128})
        icon.addPixmap(QPixmap::fromImage(images.raster("application", {size, size})));
    return icon;
}

}  // namespace

int main(int count, char** arguments) {
    qt::QtWebBrowser::prepareProcess();
    const auto startToken = qt::startToken();
    QApplication::setApplicationName(
        "trading-client");  // its folders have this name, whatever the program's file has
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"practice", "The address of a practice broker: adds the practice connections", "address"});
    parser.addOption({"tablet", "Uses the tablet layout, which has the densities 160 and 320"});
    parser.addOption({"density",
                      "The screen that the window plays: 160, 240 or 320; by default the largest that fits",
                      "density"});
    parser.addOption({"resources", "The folder of texts, styles and images", "folder"});
    parser.addOption({"debug", "Prints the debug trace, with the properties of the server, to the terminal"});
    parser.addPositionalArgument("url", "A launch URL; a client that is already running gets it instead", "[url]");
    parser.process(application);
    const auto launchUrl = parser.positionalArguments().value(0).toStdString();
    hideArgument(count, arguments, launchUrl);
    adoptOldFolder();
    qt::LaunchSocket launches;
    if (!launches.open(qt::LaunchSocket::pathFor(qt::QtFileStore::standardFolder()), {launchUrl, startToken})) {
        std::cerr << "The client is running already.\n";
        return 0;
    }

    const auto* monitor = application.primaryScreen();
    // Wayland counts the desktop's own bars as available.
    const double room = std::min(monitor->availableSize().height() * 0.95, monitor->size().height() * 0.9);
    const auto layout = parser.isSet("tablet") ? base::LayoutKind::tablet : base::LayoutKind::phone;
    const auto* screen = parser.isSet("density") ? qt::DeviceScreen::find(parser.value("density").toInt(), layout)
                                                 : &qt::DeviceScreen::largestWithin(room, layout);
    if (!screen) parser.showHelp(2);
    const auto resources = qt::findResourceFolder(parser.value("resources"), QApplication::applicationDirPath());
    if (!resources) {
        std::cerr << resources.error().text << '\n';
        return 1;
    }

    qt::QtPorts ports(*resources, screen->density);
    if (parser.isSet("practice")) ports.push.token = "practice";
    const base::Context context;
    const auto print = [](std::string_view line) { std::cerr << line << '\n'; };
    base::Log::setErrorSink(print);
    if (parser.isSet("debug")) base::Log::setSink(print);
    mobile::Client client(ports.all(),
                          {.practiceBroker = parser.value("practice").toStdString(), .layout = layout});

    const auto place = screen->windowWithin(room);
    qt::StageWidget window(client.stage(), ports.shaper, ports.images, place.scale);
    window.setWindowTitle("Trading");
    window.setWindowIcon(iconOf(ports.images));
    // Under Wayland, Qt would keep to it even in a smaller tile, and the page would be cut off.
    if (!QApplication::platformName().startsWith("wayland"))
        window.setMinimumSize(QSizeF(place.shortestWidth, place.shortestHeight).toSize());
    window.resize(QSizeF(place.width, place.height).toSize());
    qt::showInFront(window, startToken);
    client.launch(launchUrl);
    const auto start = ports.all().loop.nextFrame([&client] { client.start(); });  // a splash is drawn first

    launches.receive([&](const qt::Launch& launch) {
        qt::showInFront(window, launch.startToken);
        if (!launch.url.empty()) ports.all().loop.defer([&client, url = launch.url] { client.launch(url); });
    });
    return QApplication::exec();
}
