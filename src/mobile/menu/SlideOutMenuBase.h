// The base of the menu that slides in from the left edge: its width, and a busy state.
#pragma once

#include "stage/Component.h"
#include "ui/controls/views/BusyOverlay.h"

namespace mobile {

class SlideOutMenuBase : public stage::Component {
public:
    bool isBusy() const { return mBusy.shown(); }
    void setBusy(bool busy);  // a busy menu is disabled and dimmed

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;  // an override calls it last

private:
    ui::BusyOverlay mBusy{*this};
};

}  // namespace mobile
