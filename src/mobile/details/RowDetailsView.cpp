#include "mobile/details/RowDetailsView.h"

#include "mobile/details/CommandButton.h"
#include "mobile/tables/TradingListItemRenderer.h"

namespace mobile {

class RowDetailsView::Layout final : public stage::Layout {
public:
    explicit Layout(RowDetailsView& view) : mView(view) {}  // which holds it

    void measure() override { target()->setMeasured(0, 0); }
    void updateDisplayList(double width, double height) override { mView.layoutContent(width, height); }

private:
    RowDetailsView& mView;
};

RowDetailsView::RowDetailsView(std::string layoutStyleName, std::shared_ptr<TradingListItemRenderer> renderer)
    : rowRenderer(std::move(renderer)) {
    addStyleType("RowDetailsView");
    rowRenderer->setAdvancedStyleName(std::move(layoutStyleName));
    setLayout(std::make_shared<Layout>(*this));
}

RowDetailsView::~RowDetailsView() = default;

void RowDetailsView::createChildren() {
    TradingViewBase::createChildren();
    addElement(rowRenderer);
}

void RowDetailsView::invalidateContent() {
    if (auto* content = contentGroup()) content->invalidateDisplay();
}

}  // namespace mobile
