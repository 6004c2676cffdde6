// The whole client as one object. It needs only a device's ports, so it runs in a window or in a test.
//
//     base::Context context;
//     Client client(ports, {.practiceBroker = "http://127.0.0.1:8011"});
//     client.stage().resize({640, 1136});
//     client.start();
#pragma once

#include <memory>
#include <string>

#include "base/ports/Ports.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/shell/ApplicationMoments.h"
#include "mobile/shell/StartArguments.h"
#include "stage/styles/StyleSheet.h"

namespace stage {
class Stage;
}

namespace mobile {

class KeyboardNavigation;
class MobileApplicationBase;
class SplashView;
class TradingApplication;

class Client {
public:
    explicit Client(const base::Ports& ports, StartArguments arguments = {});
    ~Client();

    stage::Stage& stage() const { return *mStage; }
    void start();                                // once the stage has its size
    void reportError(std::exception_ptr error);  // receives the uncaught errors of the loop and the stage
    void launch(std::string url);  // a launch URL (see InvokeAction); before `start` it is kept until then

private:
    std::unique_ptr<TradingApplication> createApplication() const;
    void reportFirstCrash();

    const base::Ports mPorts;
    stage::StyleSheet mStyles;
    ScreenRegistry mScreens;
    ApplicationMoments mMoments;
    std::shared_ptr<stage::Stage> mStage;
    std::unique_ptr<KeyboardNavigation> mKeyboardNavigation;
    std::shared_ptr<SplashView> mSplash;
    std::shared_ptr<MobileApplicationBase> mView;
    std::unique_ptr<TradingApplication> mApplication;
    std::string mLaunchUrl;
    bool mCrashed = false;
};

}  // namespace mobile
