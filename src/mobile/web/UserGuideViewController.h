// Opens the user guide. There is one for each layout and set of the trader's permissions.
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
