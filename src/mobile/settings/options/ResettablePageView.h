// A titled page with a Reset button in its action bar.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/TitledChildView.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

class ResettablePageView : public TitledChildView {
public:
    const std::shared_ptr<ui::FXButton> resetButton =
        stage::make<ui::FXButton>("reset", base::localizedText(config::ViewResourceId::BtnDefaultOrder));

protected:
    ResettablePageView() {
        resetButton->setStyleName("actionBarButton");
        setActionContent({stage::make<ui::ActionBarSeparator>(), resetButton});
    }
};

}  // namespace mobile
