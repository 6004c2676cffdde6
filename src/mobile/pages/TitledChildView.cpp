/*
 * Puts a Back button and a separator into the action bar and declares the button as "backButton",
 * the id TitledChildViewController listens to.
 */
#include "mobile/pages/TitledChildView.h"

#include "mobile/screens/BackButton.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

TitledChildView::TitledChildView() : backButton(makeBackButton()) {
    declareMember("backButton", backButton.get());
    setActionBarVisible(true);
    setLogoVisible(false);
    setNavigationContent({backButton, stage::make<ui::ActionBarSeparator>()});
}

}  // namespace mobile
