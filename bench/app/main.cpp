// The client as a whole. The goals: under 90 ms from its start to the painted login page, under 8 ms for a batch
// of prices, under 50 ms of processor time for a minute without a session, under 50 ms to the painted order page
// and to the first painted chart, and no growth of memory from opening charts.
//
// "--first-page FOLDER" is the program that one of the benchmarks measures: the client on a
// device that keeps its files there, until its login page is painted.
#include <benchmark/benchmark.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QApplication>
#include <QTemporaryDir>
#include <chrono>
#include <string_view>

#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"

namespace {

const stage::Component* findVisible(const stage::DisplayObject& object, std::string_view id) {
    if (!object.visible()) return nullptr;
    const auto* component = const_cast<stage::DisplayObject&>(object).asComponent();
    if (component && component->id() == id) return component;
    for (const auto& child : object.children()) {
        if (const auto* found = findVisible(*child, id)) return found;
    }
    return nullptr;
}

class LoginPagePainted final : public QObject {
public:
    explicit LoginPagePainted(const stage::Stage& stage) : mStage(stage) {}

    bool eventFilter(QObject*, QEvent* event) override {
        if (event->type() == QEvent::Paint && findVisible(mStage, "loginEdit"))
            QMetaObject::invokeMethod(this, [] { _exit(0); }, Qt::QueuedConnection);  // when the window shows it
        return false;
    }

private:
    const stage::Stage& mStage;
};

int showFirstPage(int count, char** arguments) {
    const QApplication application(count, arguments);
    const QString folder = arguments[2];
    qt::QtPorts ports("resources", 320, qt::QtFileStore(folder, folder + "/cache"));
    const base::Context context;
    mobile::Client client(ports.all(), {.practiceBroker = "http://127.0.0.1:1"});
    qt::StageWidget window(client.stage(), ports.shaper, ports.images);
    LoginPagePainted watcher(client.stage());
    window.installEventFilter(&watcher);
    window.resize(640, 1136);
    window.show();
    client.start();
    return QApplication::exec();
}

// What the files of a device hold whose trader has accepted the agreement.
void acceptAgreementIn(const QString& folder) {
    shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
    shot::walkTo("login", client);
    client->activate(false);  // saves the options
    qt::QtFileStore device(folder, folder + "/cache");
    for (const auto& name : client.files.list(base::Folder::storage, "")) {
        if (!device.write(base::Folder::storage, name, *client.files.read(base::Folder::storage, name)))
            throw std::runtime_error("can't write " + name);
    }
}

double processorTimeOfChildren() {  // milliseconds
    rusage usage{};
    getrusage(RUSAGE_CHILDREN, &usage);
    const auto milliseconds = [](const timeval& time) {
        return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_usec) / 1000;
    };
    return milliseconds(usage.ru_utime) + milliseconds(usage.ru_stime);
}

void firstPage(benchmark::State& state) {
    const QTemporaryDir device;
    acceptAgreementIn(device.path());
    const auto folder = device.path().toStdString();
    const double before = processorTimeOfChildren();
    double fastest = 1e9;  // seconds; the machine is seldom all ours
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        const pid_t child = fork();
        if (child == 0) {
            execl("/proc/self/exe", "app_bench", "--first-page", folder.c_str(), nullptr);
            _exit(1);
        }
        int status = 0;
        waitpid(child, &status, 0);
        if (status != 0) state.SkipWithError("there was no login page");
        const double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        state.SetIterationTime(took);
        fastest = std::min(fastest, took);
    }
    state.counters["fastest_ms"] = fastest * 1000;
    state.counters["processor_ms"] = (processorTimeOfChildren() - before) / static_cast<double>(state.iterations());
}
BENCHMARK(firstPage)->Name("app_first_page")->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace

int main(int count, char** arguments) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    if (count == 3 && std::string_view(arguments[1]) == "--first-page") return showFirstPage(count, arguments);
    benchmark::Initialize(&count, arguments);
    const QApplication application(count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
