// The figures of an account side by side. If they do not fit, they scroll over the background.
#pragma once

#include "mobile/accounts/IAccountListItemRenderer.h"
#include "ui/controls/ISimpleViewport.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

class IAccountListItemLayout;

// A scroller drives this renderer through the viewport methods, and the account's controller
// reaches the margin bars through the other interface.
class AccountBarRenderer final : public ui::DetailedListItemRenderer,
                                 public IAccountListItemRenderer,
                                 public ui::ISimpleViewport {
public:
    explicit AccountBarRenderer(bool hasMaintenanceMargin);
    ~AccountBarRenderer() override;

    ui::ProgressBar* marginBar() const override { return mMarginBar.get(); }
    // Null if the renderer was made without a maintenance margin, and, like the other bar, until
    // createChildren has run.
    ui::ProgressBar* maintenanceMarginBar() const override { return mMaintenanceMarginBar.get(); }

    // The position is the x of the content: 0 shows the start, and negative values show what lies
    // further right.
    double horzScrollPosition() const override { return mContent->x(); }
    void setHorzScrollPosition(double position) override { mContent->setX(position); }
    double minHorzScrollPosition() const override;
    double contentWidth() const override { return mContentWidth; }
    bool isScrollControl(const stage::DisplayObject&) const override { return false; }
    bool canStartScroll(base::Point) const override { return true; }
    // The scroll hooks are empty because the position is the only scroll state kept here.
    void startScroll(std::optional<base::Point>) override {}
    void onScrolled() override {}
    void stopScroll() override {}
    void cancelScroll() override {}

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void renderBackground(double width, double height) override;
    // Gives the base class the moving layer, so what it puts there scrolls with the separators.
    stage::DisplayObject& contentLayer() override { return *mContent; }

private:
    IAccountListItemLayout* sections() const;
    // Returns the width of the measured item and, as a side effect, gives the layout its label
    // template.
    double measureSections();
    double drawSeparators();  // returns the end of the last section

    const bool mHasMaintenanceMargin;
    // Made in the constructor, since contentLayer and the scroll methods dereference it unchecked.
    const std::shared_ptr<stage::DisplayObject> mContent;
    std::shared_ptr<ui::ProgressBar> mMarginBar, mMaintenanceMarginBar;
    std::shared_ptr<ui::StyleableTextLabel> mValueTemplate;
    // Set by each full display update; 0 before the first, so nothing scrolls until then.
    double mContentWidth = 0;
};

}  // namespace mobile
