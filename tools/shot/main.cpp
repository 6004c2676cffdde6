// Draws screens of the client without a display, in front of a practice broker on simulated time:
// shot [--landscape | --tablet [--portrait]] [--density 160|240|320] [--language=de_DE] SCREEN FILE
// It prints the texts that do not fit their place or lie over another. Without SCREEN and FILE it visits all
// screens and only prints these.
#include <QApplication>
#include <QCommandLineParser>
#include <QDir>
#include <QLocale>
#include <iostream>
#include <set>

#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"

namespace {

// Gives the traders the long figures of a large account: a million, and a position that has lost some of it.
void enlargeAccounts(broker::Broker& broker) {
    for (const auto& account : std::vector(broker.book().accounts())) {
        broker.book().deposit(account.id, 100'000'000);
        std::ignore = broker.book().openTrade(account.id, 1, true, 1'200'000);
    }
    broker.market().setMiddle(1, 1.0712);
}

std::vector<std::string> unreadableTexts(const shot::PaintedClient& client) {
    std::vector<std::string> found;
    for (const auto& text : client.cutTexts()) found.push_back("cut: " + text);
    for (const auto& texts : client.overlappingTexts()) found.push_back("overlapping: " + texts);
    return found;
}

// Screens that lead to others are checked on the way.
int printUnreadableTexts(const QString& resources, const qt::DeviceScreen& screen, base::LayoutKind layout,
                         bool turned) {
    std::set<std::string> found;
    for (const auto& name : shot::lastScreens(layout)) {
        shot::PaintedClient client(resources, screen);
        if (turned) client.turn();
        shot::prepare(name, client.broker);
        enlargeAccounts(client.broker);
        try {
            shot::walkTo(name, client, [&](std::string_view reached) {
                for (const auto& text : unreadableTexts(client)) found.insert(std::string(reached) + ": " + text);
            });
        } catch (const std::exception& error) {
            std::cerr << name << " was not reached: " << error.what() << '\n';
            return 1;
        }
    }
    for (const auto& each : found) std::cout << each << '\n';
    return found.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addOption({"density", "160, 240 or 320", "density", "320"});
    parser.addOption({"tablet", "The tablet layout, in landscape; its densities are 160 and 320"});
    parser.addOption({"portrait", "Turns the tablet"});
    parser.addOption({"landscape", "Turns the phone"});
    parser.addOption({"language", "The device's language", "locale", "en_US"});
    parser.addOption({"resources", "The folder of texts, styles and images", "folder", "resources"});
    parser.process(application);
    const auto layout = parser.isSet("tablet") ? base::LayoutKind::tablet : base::LayoutKind::phone;
    const auto* screen = qt::DeviceScreen::find(parser.value("density").toInt(), layout);
    const auto wanted = parser.positionalArguments();
    if (!QDir(parser.value("resources")).exists("texts")) {
        std::cerr << "There are no resources in \"" << parser.value("resources").toStdString()
                  << "\": start it in the project's folder, or name theirs with --resources\n";
        return 2;
    }
    QLocale::setDefault(QLocale(parser.value("language")));
    const bool turned = parser.isSet("tablet") && parser.isSet("portrait");
    if (screen && wanted.empty()) return printUnreadableTexts(parser.value("resources"), *screen, layout, turned);
    if (!screen || wanted.size() != 2 || !shot::findScenario(wanted[0].toStdString(), layout)) {
        std::cerr << "usage: shot [--landscape | --tablet [--portrait]] [--density 160|240|320] [--language=de_DE] "
                     "SCREEN FILE\nscreens:";
        for (const auto& scenario : shot::scenarios()) std::cerr << ' ' << scenario.screen;
        std::cerr << "\nonly on the tablet:";
        for (const auto& scenario : shot::tabletScenarios()) {
            if (!shot::findScenario(scenario.screen, base::LayoutKind::phone) && scenario.steps)
                std::cerr << ' ' << scenario.screen;
        }
        std::cerr << '\n';
        return 2;
    }

    shot::PaintedClient client(parser.value("resources"), *screen);
    if (turned) client.turn();
    shot::prepare(wanted[0].toStdString(), client.broker);
    int result = 0;
    try {
        shot::walkTo(wanted[0].toStdString(), client);
        // Last, because a phone in landscape hides the tabs and buttons that lead to most screens.
        if (!parser.isSet("tablet") && parser.isSet("landscape")) client.turn();
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        result = 1;  // the picture shows how far it went
    }
    QCoreApplication::processEvents();  // pages that the device draws itself
    client.window().grab().save(wanted[1], "PNG");
    for (const auto& text : unreadableTexts(client)) std::cout << text << '\n';
    return result;
}
