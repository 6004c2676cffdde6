// Draws screens of the client without a display, in front of a practice broker on simulated time:
// shot [--density 160|240|320] SCREEN FILE
#include <QApplication>
#include <QCommandLineParser>
#include <iostream>

#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"

int main(int count, char** arguments) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addOption({"density", "160, 240 or 320", "density", "320"});
    parser.addOption({"resources", "The folder of texts, styles and images", "folder", "resources"});
    parser.process(application);
    const auto* screen = qt::PhoneScreen::find(parser.value("density").toInt());
    const auto wanted = parser.positionalArguments();
    if (!screen || wanted.size() != 2 || !shot::findScenario(wanted[0].toStdString())) {
        std::cerr << "usage: shot [--density 160|240|320] SCREEN FILE\nscreens:";
        for (const auto& scenario : shot::scenarios()) std::cerr << ' ' << scenario.screen;
        std::cerr << '\n';
        return 2;
    }

    shot::PaintedClient client(parser.value("resources"), *screen);
    shot::prepare(wanted[0].toStdString(), client.broker);
    int result = 0;
    try {
        shot::walkTo(wanted[0].toStdString(), client);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        result = 1;  // the picture shows how far it went
    }
    QCoreApplication::processEvents();  // pages that the device draws itself
    client.window().grab().save(wanted[1], "PNG");
    return result;
}
