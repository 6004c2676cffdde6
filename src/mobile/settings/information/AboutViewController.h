// Shows the version of the application and its copyright.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class AboutViewController final : public TitledChildViewController {
public:
    AboutViewController() : TitledChildViewController("aboutView") {}

    void initialize() override;
};

}  // namespace mobile
