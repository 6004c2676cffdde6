// The logic of one field or list of a dialog. Its dialog starts, asks and stops all of them in one order.
//
// Further contracts of controllers extend it virtually (`class IRateController : public virtual IFXController`),
// so that a class can be a BaseController and fulfil several of them.
#pragma once

#include "base/EventDispatcher.h"
#include "ui/contracts/FXValidationResult.h"

namespace ui {

class IFXController : public base::EventDispatcher {
public:
    virtual void initialize() = 0;  // binds controls and data, fills defaults
    virtual void finalize() = 0;    // listens to nothing any more
    virtual FXValidationResult validate() = 0;
    virtual void enableAccess(bool enabled) = 0;  // to the controls that it drives
};

}  // namespace ui
