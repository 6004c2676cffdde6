// Asks each new version's user to accept the agreement, then shows the note on risk, then lets them log in.
#pragma once

#include "mobile/web/WebPageViewController.h"

namespace mobile {

class EULAViewController final : public WebPageViewController {
public:
    EULAViewController();

    // Whether the page can be left without an answer: when it is only read again.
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
