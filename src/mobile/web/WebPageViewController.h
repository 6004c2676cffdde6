// The controller of a page that shows one address. Title and address may be set before there is a view.
#pragma once

#include "mobile/screens/TitledChildViewController.h"

namespace mobile {

class WebPageViewController : public TitledChildViewController {
public:
    explicit WebPageViewController(std::string_view viewId = "webPageView") : TitledChildViewController(viewId) {}

    std::string title, url;

    void initialize() override;
    void onRemoving() override;

protected:
    void activateView() override;
};

}  // namespace mobile
