#include "mobile/main/split/EmptyView.h"

namespace mobile {

namespace {

struct EmptyViewText : base::EventDispatcher {
    explicit EmptyViewText(std::string text) : text(std::move(text)) {}
    const std::string text;
};

}  // namespace

EmptyView::EmptyView() {
    setActionBarVisible(false);
    mLabel->setStyleName("listEmptyLabel");
    mLabel->setMaxDisplayedLines(0);
}

stage::ViewData EmptyView::dataOf(std::string text) { return std::make_shared<EmptyViewText>(std::move(text)); }

void EmptyView::setData(stage::ViewData data) {
    const auto* given = dynamic_cast<const EmptyViewText*>(data.get());
    mLabel->setText(given ? given->text : "");
    View::setData(std::move(data));
}

void EmptyView::createChildren() {
    View::createChildren();
    addChild(mLabel);
}

void EmptyView::updateDisplayList(double width, double height) {
    View::updateDisplayList(width, height);
    const double textWidth = mLabel->preferredWidth(), textHeight = mLabel->preferredHeight();
    mLabel->setLayoutBounds({(width - textWidth) / 2, (height - textHeight) / 2, textWidth, textHeight});
}

}  // namespace mobile
