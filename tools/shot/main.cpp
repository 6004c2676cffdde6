// Draws screens of the client without a display, in front of a practice broker on simulated time:
// shot [--density 160|240|320] SCREEN FILE
#include <QApplication>
#include <QCommandLineParser>
#include <iostream>

#include "base/Context.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "mobile/shell/Client.h"
#include "qt/PhoneScreen.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"
#include "shot/Roads.h"
#include "stage/fakes/StageDriver.h"

namespace {

class Trader final : public stage::StageDriver {
public:
    Trader(base::SimulatedLoop& loop, mobile::Client& client) : StageDriver(loop) {
        drive(std::static_pointer_cast<stage::Stage>(client.stage().shared_from_this()));
    }
    ~Trader() { end(); }
};

}  // namespace

int main(int count, char** arguments) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addOption({"density", "160, 240 or 320", "density", "320"});
    parser.addOption({"resources", "The folder of texts, styles and images", "folder", "resources"});
    parser.process(application);
    const auto* screen = qt::PhoneScreen::find(parser.value("density").toInt());
    const auto wanted = parser.positionalArguments();
    if (!screen || wanted.size() != 2) {
        std::cerr << "usage: shot [--density 160|240|320] SCREEN FILE\nscreens:";
        for (const auto& road : shot::roads()) std::cerr << ' ' << road.screen;
        std::cerr << '\n';
        return 2;
    }

    qt::QtPorts device(parser.value("resources"), screen->density);
    base::SimulatedLoop loop;
    broker::Broker broker(loop);
    base::FakeHttpClient http(loop, broker.server());
    base::FakeSockets sockets(loop, broker.sockets());
    base::MemoryFileStore files;
    base::MemorySecretStore secrets(loop);
    auto ports = device.all();
    const base::Ports simulated{loop,           http,         sockets,     files,         secrets, ports.resources,
                                ports.measurer, ports.device, ports.links, ports.webViews};
    const base::Context context;
    mobile::Client client(simulated, {.practiceBroker = "http://broker"});
    Trader trader(loop, client);
    qt::StageWidget window(client.stage(), device.shaper, device.images);
    window.resize(screen->width, screen->height);
    window.show();
    shot::prepare(wanted[0].toStdString(), broker);
    client.start();
    int result = 0;
    try {
        if (!shot::walkTo(wanted[0].toStdString(), trader)) {
            std::cerr << "Nobody knows the way to " << wanted[0].toStdString() << '\n';
            result = 2;
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        result = 1;  // the picture shows how far it went
    }
    QCoreApplication::processEvents();  // pages that the device draws itself
    window.grab().save(wanted[1], "PNG");
    return result;
}
