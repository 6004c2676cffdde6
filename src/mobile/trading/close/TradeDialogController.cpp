/*
 * Connects a position to the header and renderer that a dialog's view may offer, and returns the
 * controller for the caller to register. The parts are looked up by name, so a view without them
 * simply gets no row.
 */
#include "mobile/trading/close/TradeDialogController.h"

#include "mobile/tables/trades/TradeDetailsController.h"
#include "stage/Component.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

namespace {

// Null if the view is not a component, has no member of that name, or has one of another type.
// Otherwise the result shares ownership of the member.
template <class Kind>
std::shared_ptr<Kind> memberOf(const stage::DisplayObject* view, std::string_view id) {
    const auto* component = dynamic_cast<const stage::Component*>(view);
    auto* member = component ? component->member(id) : nullptr;
    return member ? std::dynamic_pointer_cast<Kind>(member->shared_from_this()) : nullptr;
}

}  // namespace

std::shared_ptr<ui::IFXController> TradeDialogController::create(const ui::IFXDialog& dialog,
                                                                 const model::RowRef& position,
                                                                 model::FXDataModel& model) {
    const auto view = dialog.view();
    auto header = memberOf<ui::DetailedListHeader>(view.get(), "header");
    auto renderer = memberOf<ui::DetailedListItemRenderer>(view.get(), "renderer");
    if (!header || !renderer || !position) return nullptr;
    auto row = std::make_shared<TradeDetailsController>(true, model, std::move(header));
    // Must come before setRenderer, which moves the pointer away and leaves nothing to
    // dereference.
    row->setView(*renderer);
    row->setRenderer(std::move(renderer));
    row->setRow(position);
    row->setUpdatePeriod(
        SingleRowViewController::Milliseconds(0));  // the rate that is shown is the one that is sent
    return row;
}

}  // namespace mobile
