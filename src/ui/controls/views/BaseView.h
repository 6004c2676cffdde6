// The base of all pages of the application: it can be busy, and says whether the action bar carries the logo.
#pragma once

#include "stage/navigation/View.h"
#include "ui/controls/views/BusyOverlay.h"
#include "ui/controls/views/ViewMeasures.h"

namespace ui {

class BaseView : public stage::View {
public:
    BaseView();

    // While it is busy, nothing on it can be touched.
    bool isBusy() const { return mBusy.shown(); }
    virtual void setBusy(bool busy);

    bool isLogoVisible() const { return mLogoVisible; }
    void setLogoVisible(bool visible) { mLogoVisible = visible; }

protected:
    const ViewMeasures& measures() const { return mMeasures; }

    void updateDisplayList(double width, double height) override;

private:
    const ViewMeasures mMeasures = ViewMeasures::ofPage();
    BusyOverlay mBusy{*this};
    bool mLogoVisible = true;
};

}  // namespace ui
