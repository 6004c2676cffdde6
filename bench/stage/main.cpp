// Runs the benchmarks; "--first-frame" is the program that one of them measures: a window with one label.
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QApplication>
#include <chrono>
#include <string_view>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"
#include "stage/SkinnableContainer.h"
#include "stage/Stage.h"
#include "stage/skins/StageStyles.h"
#include "stage/text/Label.h"

namespace {

// Ends the process as soon as the window's first paint is done, so the parent that waits for this
// process measures up to that moment.
class FirstPaint final : public QObject {
public:
    bool eventFilter(QObject* window, QEvent* event) override {
        if (event->type() != QEvent::Paint) return false;
        window->removeEventFilter(this);
        // The filter sees the event before the window does, so it hands it over itself; leaving
        // without this call would end the process with nothing painted.
        window->event(event);
        _exit(0);  // what counts is the picture
    }
};

int showFirstFrame(int count, char** arguments) {
    // Has to come before the QApplication, which chooses its platform plugin when it is
    // constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(count, arguments);
    const base::Context context;
    qt::QtPorts ports("resources", 320);
    auto& texts = base::ResourceManager::instance();
    texts.load(ports.resources);
    stage::StyleSheet styles;
    stage::addStageStyles(styles);
    const auto stage = stage::make<stage::Stage>(ports.all(), texts, styles);
    const auto container = stage::make<stage::SkinnableContainer>();
    container->addElement(stage::make<stage::Label>("Hello"));
    stage->setApplication(container);
    qt::StageWidget window(*stage, ports.shaper, ports.images);
    FirstPaint watcher;
    // Installed before show(), so the first paint cannot slip past the filter.
    window.installEventFilter(&watcher);
    window.resize(640, 1136);
    window.show();
    return QApplication::exec();
}

void firstFrame(benchmark::State& state) {
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        const pid_t child = fork();
        if (child == 0) {
            // Starts this same program again, and main() then takes the branch for the single
            // window.
            execl("/proc/self/exe", "stage_bench", "--first-frame", nullptr);
            // Reached only if execl fails. Without it the child would go on running the parent's
            // benchmark loop.
            _exit(1);
        }
        int status = 0;
        waitpid(child, &status, 0);
        // The status is 0 only after a normal exit with code 0; a crash or the code 1 from above
        // counts as a failure.
        if (status != 0) state.SkipWithError("the window did not open");
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(firstFrame)->Name("stage_first_frame")->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
    if (count == 2 && std::string_view(arguments[1]) == "--first-frame") return showFirstFrame(count, arguments);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
