// Asks the user of each new version to accept the agreement, then shows the risk notice, then opens the login.
#pragma once

#include "mobile/web/WebPageViewController.h"

namespace mobile {

class EULAViewController final : public WebPageViewController {
public:
    EULAViewController();

    // Whether the page can be left without an answer; true when it is opened from the settings.
    void setCloseEnabled(bool enabled) { mCloseEnabled = enabled; }

    void initialize() override;
    void finalize() override;

protected:
    bool canClose() override { return mCloseEnabled; }

private:
    void showText(const std::string& fragment);
    void confirm();

    bool mCloseEnabled = false, mSecondPage = false;
    base::Subscription mAccept, mOK;
};

}  // namespace mobile
