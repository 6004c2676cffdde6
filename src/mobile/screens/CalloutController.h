// The base of controllers that fill a button's callout when it opens and clean up when it closes.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"

namespace stage {
class Callout;
class CalloutButton;
}  // namespace stage

namespace mobile {

class CalloutController : public ui::BaseController {
public:
    explicit CalloutController(std::shared_ptr<stage::CalloutButton> button) : mButton(std::move(button)) {}

    void initialize() override;
    void finalize() override;  // closes an open callout first

    void close();

protected:
    virtual void initializeCallout() {}
    virtual void finalizeCallout() {}  // the callout has left the display, but `callout()` still returns it
    const std::shared_ptr<stage::Callout>& callout() const { return mCallout; }  // null while closed

private:
    const std::shared_ptr<stage::CalloutButton> mButton;
    std::shared_ptr<stage::Callout> mCallout;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
