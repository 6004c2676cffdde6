/*
 * Lays a list over the full page and a group with one clear button along its bottom edge. The
 * constructor configures both, createChildren() adds them and updateDisplayList() places them.
 */
#include "mobile/notifications/PhoneActionsView.h"

#include <string>

#include "config/texts/ViewResourceId.h"
#include "mobile/notifications/ActionListPhoneItemRenderer.h"
#include "ui/controls/FXButton.h"

namespace mobile {

PhoneActionsView::PhoneActionsView() {
    setActionBarVisible(false);
    setPercentHeight(100);
    mActionsList->setId("actionsList");
    mActionsList->setStyleName("listWithActions");
    mActionsList->setItemRenderer(stage::factory<ActionListPhoneItemRenderer>());
    mActionGroup->setDataProvider({{"clear", std::string(config::ViewResourceId::BtnClearAll)}});
    declareMember("actionsList", mActionsList.get());
    // The button is fetched by the key given to the data provider, so the provider is set before
    // this.
    declareMember("clearButton", mActionGroup->getButton("clear").get());
}

void PhoneActionsView::createChildren() {
    TradingViewBase::createChildren();
    addChild(mActionsList);
    addChild(mActionGroup);
}

void PhoneActionsView::measure() {
    // Only the list counts: the buttons overlap it and add no height.
    setMeasuredSize(mActionsList->preferredWidth(), mActionsList->preferredHeight());
}

// The list's skin leaves room for the buttons after its last row.
void PhoneActionsView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    const double buttons = mActionGroup->preferredHeight();
    // With a height of 600 and buttons of 50, the list spans 0 to 600 and the buttons start at
    // 550.
    mActionsList->setLayoutBounds({0, 0, width, height});
    mActionGroup->setLayoutBounds({0, height - buttons, width, buttons});
}

}  // namespace mobile
