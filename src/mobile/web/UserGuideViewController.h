// Opens the user guide: there is one for phones and one for tablets, and each describes what the trader may do.
#pragma once

#include "mobile/web/WebPageViewController.h"

namespace mobile {

class UserGuideViewController final : public WebPageViewController {
public:
    UserGuideViewController() : WebPageViewController("userGuide") {}

    static std::string getUserGuideURL(model::FXDataModel& dataModel);  // empty where the broker names none

    void initialize() override;
};

}  // namespace mobile
