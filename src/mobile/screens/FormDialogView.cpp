/*
 * Puts the form column into a scroller as the page's content and overrides how the page behaves
 * while busy.
 */
#include "mobile/screens/FormDialogView.h"

#include "base/LocalizedText.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/SafeScroller.h"

namespace mobile {

FormDialogView::FormDialogView() {
    auto scroller = makeMember<ui::SafeScroller>("content");
    scroller->setViewport(form);
    addElement(std::move(scroller));
}

std::shared_ptr<stage::Component> FormDialogView::checkBox(std::string_view id, std::string_view labelId) {
    auto check = makeMember<ui::FXCheckBox>(id);
    check->setLabel(base::localizedText(labelId));
    return check;
}

void FormDialogView::setBusy(bool busy) {
    PhoneActionDialogView::setBusy(busy);
    // Must follow the base call: whatever that does to the view's enabled state, the page ends up
    // enabled.
    setEnabled(true);
}

}  // namespace mobile
