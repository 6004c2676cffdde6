/*
 * Builds a dialog page around a finished form, taking its title and named fields from the form and
 * scrolling the form as the page's content.
 */
#include "mobile/pages/FormDialogView.h"

#include "ui/controls/SafeScroller.h"

namespace mobile {

// Keeps only a view of `submitTextId`, so the characters behind it must outlive the page.
FormDialogView::FormDialogView(const std::shared_ptr<FormColumn>& form, std::string_view submitTextId)
    : mSubmitTextId(submitTextId) {
    setTitle(form->title());
    // Declared on the page itself, so that fields inside the scroller can be looked up there by
    // id.
    for (const auto& [id, component] : form->members()) declareMember(id, component);
    auto scroller = makeMember<ui::SafeScroller>("content");
    scroller->setViewport(form);
    addElement(std::move(scroller));
}

void FormDialogView::setBusy(bool busy) {
    PhoneActionDialogView::setBusy(busy);
    // Must follow the base call, so that the page ends up enabled whatever that call did.
    setEnabled(true);
}

}  // namespace mobile
