#include "mobile/publicRates/LoginRatesView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/publicRates/PublicLogin.h"

namespace mobile::phone {

LoginRatesView::LoginRatesView() : ratesList(makeMember<ui::DetailedList>("ratesList")) {
    setTitle(base::localizedText(config::ViewResourceId::TitleShort));
    setActionContent(PublicLogin::makeActionContent(false));
}

void LoginRatesView::createChildren() {
    TradingViewBase::createChildren();
    addChild(ratesList);
}

void LoginRatesView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    ratesList->setLayoutBounds({0, 0, width, height});
}

}  // namespace mobile::phone
