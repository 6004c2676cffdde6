#include "ui/skins/lists/ListSkin.h"

#include "stage/controls/DataGroup.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"

namespace ui {

std::shared_ptr<stage::VerticalLayout> ListSkin::createLayout() {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setHorizontalAlign(stage::Align::stretch);
    layout->setRequestedMinCount(1);
    layout->setRequestedMaxCount(5);
    return layout;
}

std::shared_ptr<stage::VerticalLayout> NestedListSkin::createLayout() {
    auto layout = ListSkin::createLayout();
    layout->setPadding({0, 0, 0, stage::byDevice({.phone = {105, 105, 136}, .tablet = {105, 105, 210}})});
    return layout;
}

std::shared_ptr<stage::Scroller> ListSkin::createScroller() { return stage::make<stage::Scroller>(); }

void ListSkin::createChildren() {
    mRows = stage::make<stage::DataGroup>();
    mRows->setLayout(createLayout());
    if (isScrollerEnabled()) {
        mScroller = createScroller();
        mScroller->setViewport(mRows);
        addChild(mScroller);
    } else {
        addChild(mRows);
    }
    offerPart("dataGroup", mRows);
    if (mScroller) offerPart("scroller", mScroller);
}

stage::Component& ListSkin::content() const {
    return mScroller ? static_cast<stage::Component&>(*mScroller) : *mRows;
}

void ListSkin::measure() { setMeasuredSize(content().preferredWidth(), content().preferredHeight() + border()); }

void ListSkin::fillContent(stage::Rect area) {
    const double alpha = getStyle("contentBackgroundAlpha").number();
    if (alpha <= 0 || area.empty()) return;
    graphics().fill(getStyle("contentBackgroundColor").colour(), alpha);
    graphics().rect(area);
    graphics().endFill();
}

void ListSkin::drawBackground(double width, double height) {
    fillContent({0, 0, width, height});
    if (border() == 0) return;
    for (const double y : {0.0, height - 1}) {
        graphics().fill(getStyle("borderColor").colour(), getStyle("borderAlpha").number(1));
        graphics().rect({0, y, width, 1});
        graphics().endFill();
    }
}

void ListSkin::layoutParts(double width, double height) {
    content().setLayoutBounds({0, border(), width, height - 2 * border()});
}

}  // namespace ui
