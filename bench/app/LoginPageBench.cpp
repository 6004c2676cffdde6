// The way to the login page, and what it costs to stay there. The goals: under 250 ms from nothing to the painted
// page, under 50 ms of processor time for a minute of waiting.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <ctime>

#include "base/Context.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "config/OptionId.h"
#include "config/Options.h"
#include "config/Version.h"
#include "mobile/shell/Client.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "qt/QtPorts.h"
#include "qt/QtSurface.h"
#include "stage/Stage.h"

namespace {

// The client on the largest screen with the real painter, after its first start.
struct Phone {
    // The files belong to the caller, so a new phone can start with what an earlier one has saved.
    explicit Phone(base::MemoryFileStore& files)
        : ports{loop, http, sockets, files, secrets, qt.resources, qt.measurer, qt.device, qt.links},
          client(ports, {.practiceBroker = "http://broker"}) {
        surface.setTarget(pixels, 1);
        client.stage().resize({640, 1136});
        client.stage().setSurface(&surface);
        client.start();
        wait(1000);
    }
    // Runs before the members are destroyed, so the surface is detached while the client and the
    // surface both still exist.
    ~Phone() { client.stage().setSurface(nullptr); }

    // Time passes in steps of 50 ms with a frame after each, so a minute is 1200 frames. Other
    // lengths are rounded up: 60 ms takes two steps, which is 100 ms.
    void wait(int milliseconds) {
        for (int passed = 0; passed < milliseconds; passed += 50) {
            loop.advance(std::chrono::milliseconds(50));
            loop.frame();
        }
    }

    // The order of these members matters: they are built from top to bottom, and ports and client
    // come last because they are made from the ones above.
    qt::QtPorts qt{"resources", 320};
    base::Context context;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemorySecretStore secrets{loop};
    QImage pixels{640, 1136, QImage::Format_RGB32};
    qt::QtSurface surface{qt.shaper, qt.images};
    base::Ports ports;
    mobile::Client client;
};

// Every call returns the same store. Only a call that finds it empty starts a phone, accepts the
// agreement and saves the options; later calls skip that.
base::MemoryFileStore& filesOfAnAcceptedAgreement() {
    static int count = 1;
    static char name[] = "bench";
    // QApplication keeps using the count and the arguments it was given, so they are static like
    // the application itself. The platform has to be set before it is created.
    static char* arguments[] = {name, nullptr};
    qputenv("QT_QPA_PLATFORM", "offscreen");
    static const auto* application = new QApplication(count, arguments);
    static base::MemoryFileStore files;
    if (application && files.list(base::Folder::storage, "").empty()) {
        const Phone phone(files);
        config::Options::setValue(config::OptionId::AcceptedEULA, 1);
        config::Options::setValue(config::OptionId::Version, config::Version::text());
        mobile::TradingApplication::instance().options().save();
    }
    return files;
}

void startToLoginPage(benchmark::State& state) {
    auto& files = filesOfAnAcceptedAgreement();
    for (auto _ : state) {
        auto phone = std::make_unique<Phone>(files);
        // Taking the phone down is not part of the start, so the timer stands still meanwhile.
        state.PauseTiming();
        phone.reset();
        state.ResumeTiming();
    }
}

void aMinuteOnTheLoginPage(benchmark::State& state) {
    Phone phone(filesOfAnAcceptedAgreement());
    // Read after the phone has started, so the counter holds only the waiting, divided by the
    // number of simulated minutes.
    const auto before = std::clock();
    for (auto _ : state) phone.wait(60'000);
    state.counters["processor_ms"] = static_cast<double>(std::clock() - before) * 1000 / CLOCKS_PER_SEC /
                                     static_cast<double>(state.iterations());
}

}  // namespace

BENCHMARK(startToLoginPage)->Unit(benchmark::kMillisecond);
BENCHMARK(aMinuteOnTheLoginPage)->Unit(benchmark::kMillisecond);
