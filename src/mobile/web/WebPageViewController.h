// The controller of a page that shows one address. What it shows may be set before there is a view.
#pragma once

#include <functional>
#include <string>

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class WebPageViewController : public TitledChildViewController {
public:
    explicit WebPageViewController(std::string_view viewId = "webPageView") : TitledChildViewController(viewId) {}

    std::string title, url;
    bool showsLogo = false;        // before the title
    std::function<void()> onBack;  // called once the trader has left the page and it has slid away

    void initialize() override;
    void finalize() override;
    void onRemoving() override;

protected:
    void activateView() override;
    void back() override;

private:
    bool mLeft = false;
};

}  // namespace mobile
