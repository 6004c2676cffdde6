// The view of a dialog that floats over the application: message boxes, notices and the forms of the tablet.
#pragma once

#include "stage/SkinnableContainer.h"
#include "ui/controls/views/BusyOverlay.h"
#include "ui/controls/views/ViewMeasures.h"

namespace ui {

class TradingDialogView : public stage::SkinnableContainer {
public:
    TradingDialogView();

    bool isBusy() const { return mBusy.shown(); }
    virtual void setBusy(bool busy);  // nothing on it can be touched meanwhile

    virtual std::string title() const { return {}; }  // for views with a title line
    virtual void setTitle(std::string) {}

    double maxLineWidth() const;  // of a row of controls, on this screen
    double maxTextWidth() const;  // of a message that wraps

protected:
    const ViewMeasures& measures() const { return mMeasures; }

    void updateDisplayList(double width, double height) override;

private:
    const ViewMeasures mMeasures = ViewMeasures::ofTradingDialog();
    BusyOverlay mBusy{*this};
};

}  // namespace ui
