/*
 * Calls the closing function of each kind of overlay in turn, then tells the stage's taps that the
 * view is uncovered.
 */
#include "mobile/shell/FloatingParts.h"

#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/PopupDialogImpl.h"
#include "mobile/shell/TradingDialogImpl.h"
#include "stage/Stage.h"
#include "stage/controls/Callout.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"

namespace mobile {

void closeFloatingParts(MobileApplicationBase& view) {
    if (auto* stage = view.stage()) stage::Callout::closeAll(*stage);
    ui::ComboBoxPopupList::closeAll();
    PopupDialogImpl::closeAll();
    TradingDialogImpl::closeMessages();
    // Comes before the menu is closed, so that it jumps shut. Animation stays off afterwards.
    view.setAnimationEnabled(false);
    view.closeLeftMenu();
    if (auto* stage = view.stage()) stage->taps().uncovered(view);
}

}  // namespace mobile
