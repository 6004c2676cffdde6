// The main screen of the phone. In landscape it shows only the page of the selected tab.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/main/TabletMainView.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

class PhoneMainView final : public TabletMainView {
public:
    PhoneMainView() { setTitle(base::localizedText(config::ViewResourceId::TitleShort)); }

protected:
    bool showsPageOnly() const override { return !TradingApplication::instance().isPortraitOrientation(); }
};

}  // namespace mobile
