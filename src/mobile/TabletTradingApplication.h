// The application on a tablet. It shows a status bar while a session is bound.
#pragma once

#include "mobile/login/InvokeProcessor.h"
#include "mobile/main/AppStatusBarController.h"
#include "mobile/pages/ViewFactory.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

// Without a session the view factory works from the configuration alone; binding replaces that
// environment.
class TabletTradingApplication final : public TradingApplication {
public:
    // The view must already have its status bar, because the constructor dereferences it.
    TabletTradingApplication(MobileApplicationBase& view, const base::Ports& ports, const ScreenRegistry& screens,
                             const ApplicationMoments& moments);

    IViewFactory& viewFactory() override { return mViewFactory; }
    IInvokeProcessor& invokeProcessor() override { return mInvokeProcessor; }
    void bindConnection(const LoggedInSession& login) override;
    void logout() override;

private:
    // A login without a session clears and hides the bar.
    void showStatusOf(const LoggedInSession& login);

    ViewFactory mViewFactory;
    InvokeProcessor mInvokeProcessor{*this};
    // Holds a reference into the view, so the view must outlive it.
    AppStatusBarController mStatusBar;
};

}  // namespace mobile
