// The header above a list that is pulled down: what releasing will do, and when the news was last updated.
#pragma once

#include "stage/Bitmap.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/text/Label.h"
#include "ui/lists/PullDownRefreshScroller.h"

namespace mobile {

class RefreshItemRenderer final : public stage::Component, public ui::IRefreshItemRenderer {
public:
    RefreshItemRenderer();

    std::string_view state() const override { return mState; }
    void setState(std::string_view state) override;

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    std::string mState;
    const std::shared_ptr<stage::Label> mStatus, mLastUpdate;
    const std::shared_ptr<stage::Bitmap> mDirection;
    std::shared_ptr<stage::BusyIndicator> mBusy;  // only while refreshing
};

}  // namespace mobile
