// The client in a window that plays a phone: client [--practice ADDRESS] [--density 160|240|320]
#include <QApplication>
#include <QCommandLineParser>
#include <QScreen>
#include <algorithm>
#include <iostream>

#include "base/Context.h"
#include "base/Log.h"
#include "mobile/Client.h"
#include "qt/PhoneScreen.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"
#include "stage/Stage.h"

int main(int count, char** arguments) {
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"practice", "The address of a practice broker: adds the connection \"Practice\"", "address"});
    parser.addOption({"density", "The screen that the window plays: 160, 240 or 320", "density", "320"});
    parser.addOption({"resources", "The folder of texts, styles and images", "folder", "resources"});
    parser.process(application);
    const auto* screen = qt::PhoneScreen::find(parser.value("density").toInt());
    if (!screen) parser.showHelp(2);

    qt::QtPorts ports(parser.value("resources"), screen->density);
    const base::Context context;
    base::Log::setSink([](std::string_view line) { std::cerr << line << '\n'; });
    mobile::Client client(ports.all(), {.practiceBroker = parser.value("practice").toStdString()});

    const double room = application.primaryScreen()->availableSize().height() * 0.95;
    const double scale = std::min(1.0, room / screen->height);
    qt::StageWidget window(client.stage(), ports.shaper, ports.images, scale);
    window.setWindowTitle("Trading");
    window.resize(QSizeF(screen->width * scale, screen->height * scale).toSize());
    window.show();
    client.start();
    return QApplication::exec();
}
