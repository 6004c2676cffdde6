#include "mobile/trading/orders/OrderConfirmationView.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "stage/HorizontalLayout.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/TradingDialogLayout.h"

namespace mobile {

OrderConfirmationView::OrderConfirmationView() {
    addStyleType("OrderConfirmationView");
    setTitle(screenText(config::ViewResourceId::TitleOrderConfirmation));

    auto label = stage::make<ui::FXLabel>();
    label->setId("textLabel");
    label->setMaxDisplayedLines(0);
    label->setPercentWidth(100);
    declareMember("textLabel", label.get());
    auto content = stage::make<ui::TradingDialogContent>();
    content->addChild(label);
    setContent(content);

    auto buttons = stage::make<stage::Group>();
    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(measures().columnGap);
    row->setPadding({measures().actionPadding, 0, measures().actionPadding, 0});
    row->setVerticalAlign(stage::Align::center);
    buttons->setLayout(std::move(row));
    for (const auto* id : {"buttonLeft", "buttonRight"}) {
        auto button = stage::make<ui::FXButton>(id, "");
        button->setPercentWidth(100);
        declareMember(id, button.get());
        buttons->addChild(button);
    }
    setActionContent(buttons);
}

}  // namespace mobile
