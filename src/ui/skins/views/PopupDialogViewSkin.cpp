#include "ui/skins/views/PopupDialogViewSkin.h"

#include <algorithm>
#include <utility>

#include "config/ApplicationConfig.h"
#include "stage/Bitmap.h"
#include "stage/Group.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/views/PopupDialogView.h"

namespace ui {

namespace {

// The skin places everything itself; this layout only notifies it that a layout is needed.
class PlacedBySkin final : public stage::Layout {
public:
    void measure() override {
        stage::Size size;
        for (std::size_t i = 0; i < target()->elementCount(); ++i) {
            const auto* element = target()->elementAt(i);
            size = {std::max(size.width, element->preferredWidth()), size.height + element->preferredHeight()};
        }
        target()->setMeasured(size.width, size.height);
    }
    void updateDisplayList(double, double) override {}
    void elementsChanged() override { target()->invalidateParent(); }
};

}  // namespace

PopupDialogViewSkin::Measures PopupDialogViewSkin::measuresOfScreen() {
    const double width240 = config::ApplicationConfig::usePhoneLayout() ? 0 : 300;
    return stage::byDevice<Measures>({.phone = {{5, 10, 44, 0, 16, 3, 9, 16},
                                                {3, 10, 72, width240, 33, 7, 17, 15},
                                                {9, 20, 88, 0, 33, 7, 18, 32}},
                                      .tablet = {{4, 4, 73, 500, 16, 12, 12, 20},
                                                 {3, 10, 72, width240, 33, 7, 17, 15},
                                                 {8, 8, 146, 1000, 32, 24, 24, 40}}});
}

PopupDialogViewSkin::PopupDialogViewSkin() = default;

void PopupDialogViewSkin::createChildren() {
    auto& popup = host<PopupDialogView>();
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mSeparator = stage::Bitmap::of(getStyle("separatorImage"));
    if (mSeparator) addChild(mSeparator);
    mContentGroup = stage::make<stage::Group>();
    mContentGroup->setId("contentGroup");
    mContentGroup->setLayout(std::make_shared<PlacedBySkin>());
    addChild(mContentGroup);
    if (!popup.title().empty()) {
        mTitle = stage::make<stage::Label>();
        mTitle->setId("dialogTitle");
        mTitle->setStyleName("alertTitle");
        mContentGroup->addChild(mTitle);
        offerPart("titleLabel", mTitle);
    }
    offerPart("contentGroup", mContentGroup);
}

double PopupDialogViewSkin::actionHeight() const {
    const auto& actions = host<PopupDialogView>().actionContent();
    return actions ? std::max(mMeasures.actionHeight, actions->preferredHeight()) : 0;
}

double PopupDialogViewSkin::titleHeight() const {
    return mTitle ? mMeasures.titleTop + mTitle->preferredHeight() + mMeasures.titleBottom : 0;
}

double PopupDialogViewSkin::maxHeight() const { return stage()->height() - 2 * mMeasures.margin; }

void PopupDialogViewSkin::measure() {
    const auto& content = host<PopupDialogView>().content();
    const double contentWidth = content ? content->preferredWidth() : 0;
    const double contentHeight = content ? content->preferredHeight() : 0;

    if (std::exchange(mScreenWidth, stage()->width()) != stage()->width()) mWidthLimit = 0;
    mWidthLimit = std::max(mWidthLimit, std::min(stage()->width(), stage()->height()) - 2 * mMeasures.margin);
    const double wanted = std::max(contentWidth + 2 * mMeasures.side, mMeasures.minWidth);
    const double bottom = std::max(actionHeight(), mMeasures.top);
    setMeasuredSize(mMeasures.minWidth > 0 ? std::min(wanted, mWidthLimit) : mWidthLimit,
                    std::min(mMeasures.top + titleHeight() + contentHeight + bottom, maxHeight()));
}

void PopupDialogViewSkin::layoutParts(double width, double height) {
    auto& popup = host<PopupDialogView>();
    const double side = mMeasures.side, actions = actionHeight();
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    mContentGroup->setLayoutBounds({0, 0, width, height});
    if (mTitle) {
        mTitle->setLayoutBounds({mMeasures.titleLeft, mMeasures.top + mMeasures.titleTop,
                                 width - mMeasures.titleLeft - side, mTitle->preferredHeight()});
    }

    const double y = mMeasures.top + titleHeight(), bottom = std::max(actions, mMeasures.top);
    if (const auto& content = popup.content()) {
        content->setMaxHeight(maxHeight() - bottom - y);
        content->setLayoutBounds({contentSide(), y, width - 2 * contentSide(), std::max(0.0, height - y - bottom)});
    }
    if (actions > 0) popup.actionContent()->setLayoutBounds({side, height - actions, width - 2 * side, actions});
    if (!mSeparator) return;
    mSeparator->setVisible(actions > 0);
    mSeparator->setLayoutBounds({1, height - actions, width - 2, mSeparator->preferredHeight()});
}

}  // namespace ui
