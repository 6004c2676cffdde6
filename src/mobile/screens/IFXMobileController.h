// A part of a screen's logic that rests while nobody sees the screen: a list stops following its table.
#pragma once

#include "ui/contracts/IFXController.h"

namespace mobile {

class IFXMobileController : public virtual ui::IFXController {
public:
    virtual void activate() = 0;
    virtual void deactivate() = 0;
};

}  // namespace mobile
