// Fonts, windows and sockets need an application object around all tests.
#include <QApplication>
#include <gtest/gtest.h>

#include <memory>

namespace {

class QtApplication final : public testing::Environment {
public:
    void SetUp() override {
        if (!qApp) mApplication = std::make_unique<QApplication>(mCount, mArguments);
    }
    void TearDown() override { mApplication.reset(); }

private:
    int mCount = 1;
    char mName[6] = "tests";
    char* mArguments[2] = {mName, nullptr};
    std::unique_ptr<QApplication> mApplication;
};

[[maybe_unused]] const auto* const application = testing::AddGlobalTestEnvironment(new QtApplication);

}  // namespace
