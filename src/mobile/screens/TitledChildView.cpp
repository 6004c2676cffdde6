/*
 * Shows the action bar without the logo and puts a Back button, also declared as a member, into
 * it.
 */
#include "mobile/screens/TitledChildView.h"

#include "mobile/screens/BackButton.h"

namespace mobile {

TitledChildView::TitledChildView() : backButton(makeBackButton()) {
    declareMember("backButton", backButton.get());
    setActionBarVisible(true);
    setLogoVisible(false);
    setNavigationContent({backButton});
}

}  // namespace mobile
