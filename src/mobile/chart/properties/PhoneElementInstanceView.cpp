/*
 * Adds a Back button and a Delete bar to the list's page. A click on a check mark invalidates the
 * properties, `commitProperties` then shows or hides the bar, and the new layout gives the list
 * the height that is left.
 */
#include "mobile/chart/properties/PhoneElementInstanceView.h"

#include "mobile/screens/BackButton.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace mobile {

PhoneElementInstanceView::PhoneElementInstanceView() {
    const auto back = makeBackButton();
    // The phone's controller gets both buttons by these declared names.
    declareMember("backButton", back.get());
    setNavigationContent({back, stage::make<ui::ActionBarSeparator>()});
    mActionGroup->setDataProvider({{"deleteButton", std::string(config::ViewResourceId::BtnDelete)}});
    declareMember("deleteButton", mActionGroup->getButton("deleteButton").get());
    keep(subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { invalidateProperties(); }));
}

void PhoneElementInstanceView::createChildren() {
    ElementInstanceView::createChildren();
    addChild(mActionGroup);
}

void PhoneElementInstanceView::commitProperties() {
    ElementInstanceView::commitProperties();
    mActionGroup->setVisible(list() && list()->hasCheckedItems());
    invalidateDisplay();
}

void PhoneElementInstanceView::layoutListControl(double width, double height) {
    const double barHeight = mActionGroup->preferredHeight();
    mActionGroup->setLayoutBounds({0, height - barHeight, width, barHeight});
    // With a height of 800 and a bar of 60, the list gets 740 while the bar is visible and 800
    // otherwise; the bar's place at 740 stays the same.
    ElementInstanceView::layoutListControl(width, mActionGroup->visible() ? height - barHeight : height);
}

}  // namespace mobile
