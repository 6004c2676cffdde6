// The main screen of the phone. In landscape it shows only the page of the selected tab.
#pragma once

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/main/TabletMainView.h"

namespace mobile {

class PhoneMainView final : public TabletMainView {
public:
    PhoneMainView() { setTitle(base::localizedText(config::ViewResourceId::TitleShort)); }

protected:
    bool showsPageOnly() const override { return !base::DeviceClass::current().isPortrait(); }
};

}  // namespace mobile
