/*
 * Binds one renderer to settings made for the current view, and feeds it the row. The renderer is
 * shared and can outlive this object, while the settings belong to it, so the two are parted
 * before either is replaced or destroyed. View and renderer must be set before `initialize`, which
 * otherwise does no more than its base.
 */
#include "mobile/tables/RowDetailsController.h"

#include <stdexcept>

#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/RowListHeaderController.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

RowDetailsController::RowDetailsController(std::shared_ptr<ui::DetailedListHeader> header)
    : mHeader(std::move(header)) {}

RowDetailsController::~RowDetailsController() { unbindRenderer(); }

// Pages hand their row on: when one ends, the next may have bound it to its own settings already.
void RowDetailsController::unbindRenderer() {
    if (mRenderer && mRenderer->settings() == mSettings.get()) mRenderer->unbind();
}

void RowDetailsController::setView(stage::Component& view) {
    mView = &view;
    // The assignment below destroys the old settings, so the renderer must let go of them first.
    unbindRenderer();
    mSettings = createViewSettings(view);
}

void RowDetailsController::setRenderer(std::shared_ptr<ui::DetailedListItemRenderer> renderer) {
    // Setting the same renderer again keeps its binding.
    if (mRenderer != renderer) unbindRenderer();
    mRenderer = std::move(renderer);
}

void RowDetailsController::setRow(model::RowRef row) {
    SingleRowViewController::setRow(std::move(row));
    if (mRenderer) mRenderer->setData(this->row());
}

// The renderer is set up as the first row of a list.
void RowDetailsController::initialize() {
    SingleRowViewController::initialize();
    if (!mRenderer || !mSettings) return;
    mRenderer->setSelected(false);
    mRenderer->setItemIndex(0);
    mRenderer->setData(row());
    mRenderer->bindToList(*mSettings);

    if (!mHeader) return;
    mHeader->setLayout(mSettings->sharedItemLayout());
    // A subclass that is given a header must override this method, as the base version throws.
    mHeaderController = createHeaderController(mHeader);
    mHeaderController->setRow({std::shared_ptr<void>(), this});  // not owning: this object owns the controller
    mHeaderController->initialize();
}

std::shared_ptr<RowListHeaderController> RowDetailsController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader>) {
    throw std::logic_error("this kind of row has no column heads");
}

void RowDetailsController::finalize() {
    // The member is emptied first, so a second call finds no header to finalize.
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    unbindRenderer();
    SingleRowViewController::finalize();
}

void RowDetailsController::updateContent() {
    if (!mRenderer) return;
    // The data is set only for another row, but the update always follows, since the same row may
    // have changed its values.
    if (mRenderer->data() != row()) mRenderer->setData(row());
    mRenderer->update();
}

}  // namespace mobile
