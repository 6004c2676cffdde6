// A real stage for the tests of all folders: a simulated loop, fixed text (each character half its size wide, each
// line a quarter higher than its size), images of given sizes, the plain skins.
//
//     TestStage stage{{.density = 160, .width = 320, .height = 480}};
//     auto list = stage.show(make<List>());
//     stage.tap(*list->rendererAt(2));
//
// Exceptions from listeners and passes reach the test.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/fakes/FakeDevice.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/FixedTextMeasurer.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemoryResources.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "stage/Group.h"
#include "stage/SkinnableContainer.h"
#include "stage/fakes/StageDriver.h"
#include "stage/skins/StageStyles.h"

namespace stage {

// What a test stage is made of, for tests that hand the ports to others as well.
struct TestPorts {
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    base::FakeSockets sockets{loop};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
    base::MemoryResources resources;
    base::FixedTextMeasurer measurer;
    base::FakeDevice device;
    base::Ports ports{loop, http, sockets, files, secrets, resources, measurer, device, device};
};

struct TestStageBase {  // there before the driver, which needs the loop
    TestPorts mPorts;
};

class TestStage : private TestStageBase, public StageDriver {
public:
    struct Options {
        int density = 160;
        double width = 320, height = 480;
        bool phone = true;
    };

    TestStage() : TestStage(Options{}) {}
    explicit TestStage(const Options& options) : StageDriver(mPorts.loop) {
        if (!base::Context::exists()) mContext.emplace();
        device.dpi = options.density;
        addStageStyles(styles);
        const auto stage = make<Stage>(mPorts.ports, texts, styles);
        stage->setPhoneLayout(options.phone);
        drive(stage);
        stage->resize({options.width, options.height});
        application = make<SkinnableContainer>();
        application->setId("application");
        stage->setApplication(application);
        frame();
    }
    ~TestStage() { end(); }

    // Into the application, no larger than it, then a frame.
    template <class T>
    std::shared_ptr<T> show(std::shared_ptr<T> component) {
        if (!component->maxWidth()) component->setMaxWidth((*this)->width());
        if (!component->maxHeight()) component->setMaxHeight((*this)->height());
        application->addElement(component);
        frame();
        return component;
    }

private:
    std::optional<base::Context> mContext;

public:
    base::FakeDevice& device = mPorts.device;
    std::map<std::string, base::Size, std::less<>>& images = mPorts.measurer.images;
    TestPorts& ports = mPorts;
    base::ResourceManager texts;
    StyleSheet styles;
    std::shared_ptr<SkinnableContainer> application;
};

}  // namespace stage
