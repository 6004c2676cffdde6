/*
 * Builds the public rates pages for phone and tablet, which share one action bar. The phone's list
 * is made in the constructor, added to the page in `createChildren` and stretched over the whole
 * page at each layout.
 */
#include "mobile/publicRates/LoginRatesView.h"

#include "base/LocalizedText.h"
#include "mobile/publicRates/PublicLogin.h"

namespace mobile {

namespace {
void showPublicActionBar(TradingViewBase& page) {
    page.setActionBarVisible(true);
    page.setTitle(base::localizedText("TitlePublicRates"));
    // False means that this button opens the login page without logging in by a saved password.
    page.setActionContent(PublicLogin::makeActionContent(false));
}
}  // namespace

phone::LoginRatesView::LoginRatesView() : ratesList(makeMember<ui::DetailedList>("ratesList")) {
    showPublicActionBar(*this);
}

void phone::LoginRatesView::createChildren() {
    TradingViewBase::createChildren();
    addChild(ratesList);
}

void phone::LoginRatesView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    ratesList->setLayoutBounds({0, 0, width, height});
}

tablet::LoginRatesView::LoginRatesView() { showPublicActionBar(*this); }

}  // namespace mobile
