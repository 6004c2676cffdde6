// What a frame costs with the real painter, on the largest screen: 640 x 1136 pixels.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <algorithm>
#include <vector>

#include "base/Context.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "qt/QtPorts.h"
#include "qt/QtSurface.h"
#include "stage/SkinnableContainer.h"
#include "stage/Stage.h"
#include "stage/controls/List.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/skins/StageStyles.h"
#include "stage/text/Label.h"

namespace {

constexpr int textsOfARow = 8;

class BenchRow final : public stage::Component, public stage::ItemRenderer {
public:
    // The labels are made once and stay. setData() changes just their texts, so a row can take
    // another item without new children.
    BenchRow() {
        for (auto& each : mTexts) addChild(each = stage::make<stage::Label>());
    }
    void setData(base::ItemRef data) override {
        // The base class gets the item first, because label() is asked for its text right after.
        // Item "Row 5" fills the labels with "Row 5.0" to "Row 5.7".
        ItemRenderer::setData(std::move(data));
        for (int i = 0; i < textsOfARow; ++i)
            mTexts[static_cast<std::size_t>(i)]->setText(label() + "." + std::to_string(i));
    }
    stage::Label& text(int index) { return *mTexts[static_cast<std::size_t>(index)]; }

protected:
    void measure() override { setMeasuredSize(640, 100); }
    void updateDisplayList(double width, double height) override {
        // Two lines of four labels. The division i / 4 is one of integers and gives the line:
        // label 5 is at x = 20 + 150 = 170 and y = 10 + 44 = 54.
        for (int i = 0; i < textsOfARow; ++i)
            text(i).setLayoutBounds({20 + i % 4 * 150.0, 10 + i / 4 * 44.0, 140, 36});
        // Without this, each new layout would add another line to the drawing of the last one.
        graphics().clear();
        graphics().fill(stage::look::line);
        graphics().rect({0, height - 1, width, 1});
        graphics().endFill();
    }

private:
    std::array<std::shared_ptr<stage::Label>, textsOfARow> mTexts;
};

// Makes a list of BenchRow items over records that have a label and nothing else.
std::shared_ptr<stage::List> listOf(int rows) {
    auto list = stage::make<stage::List>();
    list->setItemRenderer(stage::factory<BenchRow>());
    auto data = std::make_shared<base::ObservableList>();
    for (int i = 0; i < rows; ++i)
        data->add(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", "Row " + std::to_string(i)}}));
    list->setDataProvider(data);
    // Distances of 0 on all four sides tie the list to the edges of its parent, so it takes the
    // parent's size.
    for (auto side : {&stage::Component::setLeft, &stage::Component::setRight, &stage::Component::setTop,
                      &stage::Component::setBottom})
        ((*list).*side)(0);
    return list;
}

// Something that fills the screen, painted into a picture.
struct Screen {
    explicit Screen(std::shared_ptr<stage::Component> content) {
        stage::addStageStyles(styles);
        application->setStyle("backgroundColor", stage::look::ground);
        application->addElement(std::move(content));
        theStage->resize({640, 1136});
        theStage->setApplication(application);
        surface.setTarget(pixels, 1);
        theStage->setSurface(&surface);
        // Some frames pass before the measuring, so that the first layout and painting do not
        // count.
        frames(5);
    }
    // The surface is declared after the stage and thus destroyed before it, so the stage has to
    // let go of it here.
    ~Screen() { theStage->setSurface(nullptr); }
    void frames(int count) {
        for (; count > 0; --count) {
            loop.advance(std::chrono::milliseconds(16));
            loop.frame();
        }
    }

    // The stage is made from the members above it, and so is the surface from the ports. Keep this
    // order when adding one.
    base::Context context;
    qt::QtPorts device{"resources", 320};
    base::SimulatedLoop loop;
    base::ResourceManager texts;
    stage::StyleSheet styles;
    std::shared_ptr<stage::Stage> theStage =
        stage::make<stage::Stage>(base::Ports{loop, device.http, device.sockets, device.files, device.secrets,
                                              device.resources, device.measurer, device.device, device.links},
                                  texts, styles);
    std::shared_ptr<stage::SkinnableContainer> application = stage::make<stage::SkinnableContainer>();
    QImage pixels{640, 1136, QImage::Format_RGB32};
    qt::QtSurface surface{device.shaper, device.images};
};

// Makes the application at the first call and returns the same one later, since Qt allows one at a
// time. The benchmarks call it before they make a Screen.
QApplication& application() {
    // QApplication keeps a reference to the count and the pointer to the arguments, which must
    // live as long as it does. That is why they are static.
    static int count = 1;
    static char name[] = "bench";
    static char* arguments[] = {name, nullptr};
    // Has to be set before the application is made, because the platform is chosen then. With
    // "offscreen" no display is needed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    static QApplication application(count, arguments);
    return application;
}

// One finger stays down and drags the list up and down. Handling the move and the frame that
// follows are timed by hand, which gives a median and a worst case besides the mean of the
// library.
void scrolledList(benchmark::State& state) {
    application();
    Screen screen(listOf(static_cast<int>(state.range(0))));
    double y = 900, step = -23;
    screen.theStage->touch({1, stage::Touch::Phase::begin, {300, y}, {}});
    std::vector<double> times;
    double area = 0;
    screen.surface.onPainted = [&area](const QRect& rect) { area += rect.width() * rect.height(); };
    for (auto _ : state) {
        // Turns before the finger would leave the range from 20 to 1100. From 900 it moves up to
        // 26, where the next step would reach 3, and then down to 1084, where the next would reach
        // 1107.
        if (y + step < 20 || y + step > 1100) {  // the finger goes back: the other way round
            step = -step;
        }
        y += step;
        screen.loop.advance(std::chrono::milliseconds(16));
        const auto start = std::chrono::steady_clock::now();
        screen.theStage->touch({1, stage::Touch::Phase::move, {300, y}, {}});
        screen.loop.frame();
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::sort(times);
    // Needs at least one frame. With the 400 iterations set below, this is the 201st fastest.
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["worst_ms"] = times.back();
    // The mean share per frame: 1 means that as much as the whole screen was painted each time.
    // Areas painted twice count twice.
    state.counters["painted"] =
        area / static_cast<double>(times.size()) / (640 * 1136);  // of the screen, each time
}
BENCHMARK(scrolledList)
    ->Name("stage_scrolled_list")
    ->Arg(100)
    ->Arg(10'000)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(400);

// Measures the smallest change: one label in one row gets a new text, and one frame brings it to
// the screen.
void changedText(benchmark::State& state) {
    application();
    const auto list = listOf(100);
    Screen screen(list);
    // The cast to a reference throws if the row is of another type, so the benchmark cannot go on
    // with a wrong one.
    auto& row = dynamic_cast<BenchRow&>(*list->rendererAt(4));
    int count = 0;
    for (auto _ : state) {
        // The number rises each time, because setting the same text again could leave nothing to
        // paint.
        row.text(3).setText(std::to_string(++count));
        screen.loop.frame();
    }
}
BENCHMARK(changedText)->Name("stage_changed_text")->Unit(benchmark::kMillisecond);

// A page with a list of its own. The navigator gets the class and not an instance, so each
// replacement builds 100 records and their list anew.
class RowsPage final : public stage::View {
public:
    RowsPage() {
        setTitle("Rows");
        addElement(listOf(100));
    }
};

// Each frame of one full page after another that slides in.
void slidingPage(benchmark::State& state) {
    application();
    const auto navigator = stage::make<stage::ViewNavigator>();
    navigator->setPercentWidth(100);
    navigator->setPercentHeight(100);
    navigator->setFirstView(stage::viewClass<RowsPage>());
    Screen screen(navigator);
    std::vector<double> starts, times;
    for (auto _ : state) {
        // A loop that wants no frame has finished the last slide, so the next page is started. The
        // frame that follows goes to `starts`, since it also bears the making of the page; the
        // frames of the slide itself go to `times`.
        const bool still = !screen.loop.wantsFrame();
        if (still) navigator->replace(stage::viewClass<RowsPage>());
        screen.loop.advance(std::chrono::milliseconds(16));
        const auto start = std::chrono::steady_clock::now();
        screen.loop.frame();
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        (still ? starts : times).push_back(time.count());
    }
    std::ranges::sort(times);
    std::ranges::sort(starts);
    // Both lists must have entries, so the run has to include at least one start and one frame of
    // a slide.
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["start_ms"] = starts[starts.size() / 2];  // the new page is made and both are painted
}
BENCHMARK(slidingPage)->Name("stage_sliding_page")->Unit(benchmark::kMillisecond)->Iterations(400);

}  // namespace
