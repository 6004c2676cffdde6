// The largest screen, 640 x 1136 pixels, painted into a picture by the real painter, with simulated time.
#pragma once

#include <QApplication>
#include <algorithm>
#include <chrono>
#include <memory>
#include <vector>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "qt/QtPorts.h"
#include "qt/QtSurface.h"
#include "stage/SkinnableContainer.h"
#include "stage/Stage.h"
#include "stage/skins/StageStyles.h"
#include "stage/styles/XMLStyleManagerFactory.h"
#include "ui/skins/UiStyles.h"

namespace bench {

// Built on the first call and shared by all screens, as Qt allows one application object at a
// time. The count and the arguments are static because QApplication keeps referring to them.
inline QApplication& application() {
    static int count = 1;
    static char name[] = "bench";
    static char* arguments[] = {name, nullptr};
    qputenv("QT_QPA_PLATFORM", "offscreen");
    static auto* application = new QApplication(count, arguments);  // it lives as long as the process
    return *application;
}

// Members are built in the order of declaration: the application and the context come before the
// ports, the stage and the content, and are destroyed after them.
class BenchScreen {
public:
    BenchScreen() {
        texts.load(device.resources);
        stage::XMLStyleManagerFactory::load(device.resources);
        stage::addStageStyles(styles);
        ui::addUiStyles(styles);
        // All ports are those of the device except the loop, which is simulated: its time moves
        // only when frames() or a benchmark advances it.
        theStage =
            stage::make<stage::Stage>(base::Ports{loop, device.http, device.sockets, device.files, device.secrets,
                                                  device.resources, device.measurer, device.device, device.links},
                                      texts, styles);
        content->setStyle("backgroundColor", stage::look::ground);
        theStage->resize({640, 1136});
        theStage->setApplication(content);
        surface.setTarget(pixels, 1);
        theStage->setSurface(&surface);
        frames(5);
    }
    // The surface is declared after the stage and so is destroyed first; the stage must let go of
    // it before that.
    ~BenchScreen() { theStage->setSurface(nullptr); }

    void fill(const std::shared_ptr<stage::Component>& component) {
        for (auto side : {&stage::Component::setLeft, &stage::Component::setRight, &stage::Component::setTop,
                          &stage::Component::setBottom})
            ((*component).*side)(0);
        content->addElement(component);
        frames(5);
    }
    void frames(int count) {
        for (; count > 0; --count) {
            // The time moves before the frame is run, so each frame sees a clock 16 ms later than
            // the last; five frames make 80 ms.
            loop.advance(std::chrono::milliseconds(16));
            loop.frame();
        }
    }
    // How long it takes, in milliseconds.
    template <class Call>
    static double timeOf(const Call& call) {
        // Reads the real clock, so advancing the simulated loop inside the call adds nothing but
        // the work it causes.
        const auto start = std::chrono::steady_clock::now();
        call();
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }
    // Takes a copy because nth_element reorders it. The list must not be empty. For an even count
    // it gives the upper of the two middle values: of 100 times, the one at index 50.
    static double median(std::vector<double> times) {
        std::ranges::nth_element(times, times.begin() + std::ssize(times) / 2);
        return times[times.size() / 2];
    }

private:
    QApplication& mApplication = application();
    base::Context mContext;

public:
    qt::QtPorts device{"resources", 320};
    base::SimulatedLoop loop;
    base::ResourceManager& texts = base::ResourceManager::instance();
    stage::StyleSheet styles;
    std::shared_ptr<stage::Stage> theStage;
    std::shared_ptr<stage::SkinnableContainer> content = stage::make<stage::SkinnableContainer>();
    QImage pixels{640, 1136, QImage::Format_RGB32};
    qt::QtSurface surface{device.shaper, device.images};
};

}  // namespace bench
