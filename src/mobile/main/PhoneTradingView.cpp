#include "mobile/main/PhoneTradingView.h"

#include "stage/text/Label.h"

namespace mobile {

PhoneTradingView::PhoneTradingView() : detailedList(stage::make<ui::DetailedList>()) {
    setActionBarVisible(false);
    declareMember("detailedList", detailedList.get());
}

void PhoneTradingView::createChildren() {
    TradingViewBase::createChildren();
    addChild(detailedList);
}

std::string PhoneTradingView::text() const { return mEmptyLabel ? mEmptyLabel->text() : ""; }

void PhoneTradingView::setText(std::string text) {
    if (!mEmptyLabel && !text.empty()) {
        mEmptyLabel = stage::make<stage::Label>();
        mEmptyLabel->setStyleName("listEmptyLabel");
        mEmptyLabel->setPointerEnabled(false);
        addChild(mEmptyLabel);
    }
    if (mEmptyLabel) {
        mEmptyLabel->setIncludeInLayout(!text.empty());
        mEmptyLabel->setText(std::move(text));
    }
    invalidateDisplay();
}

void PhoneTradingView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    detailedList->setLayoutBounds({0, 0, width, height});
    if (!mEmptyLabel) return;
    const double textWidth = mEmptyLabel->preferredWidth(), textHeight = mEmptyLabel->preferredHeight();
    mEmptyLabel->setLayoutBounds({(width - textWidth) / 2, (height - textHeight) / 2, textWidth, textHeight});
}

}  // namespace mobile
