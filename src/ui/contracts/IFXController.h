// The controller of one field or list of a dialog. The dialog initializes, validates and finalizes all of them in
// the same order.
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
    virtual void finalize() = 0;    // ends all subscriptions
    virtual FXValidationResult validate() = 0;
    virtual void enableAccess(bool enabled) = 0;  // to the controls that it drives
};

}  // namespace ui
