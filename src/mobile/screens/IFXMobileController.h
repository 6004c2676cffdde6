// A sub-controller of a screen that pauses while the screen is not visible: a list, for example, stops following
// its table.
#pragma once

#include "ui/contracts/IFXController.h"

namespace mobile {

class IFXMobileController : public virtual ui::IFXController {
public:
    virtual void activate() = 0;
    virtual void deactivate() = 0;
};

}  // namespace mobile
