/*
 * Follows another selector: at each of its changes, `resolve` looks up the matching row in the
 * target table and passes the change on. The choice can't be made here, so the setters do nothing.
 */
#include "ui/fields/selection/LinkedRowSelectionController.h"

#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"

namespace ui {

LinkedRowSelectionController::LinkedRowSelectionController(std::shared_ptr<IRowSelectionController> source,
                                                           std::string sourceField, model::Table* table,
                                                           std::string targetField)
    : mSource(std::move(source)),
      mSourceField(std::move(sourceField)),
      mTargetField(std::move(targetField)),
      mTable(table) {}

void LinkedRowSelectionController::initialize() {
    BaseController::initialize();
    mChange = mSource->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { resolve(); });
    resolve();
}

void LinkedRowSelectionController::finalize() {
    mChange.end();
    BaseController::finalize();
}

void LinkedRowSelectionController::resolve() {
    const auto source = mSource->row();
    // Without a source row the last found row stays, and no change is dispatched. A source row
    // without a match does clear it.
    if (!source) return;
    mRow = mTable ? mTable->findRow(mTargetField, source->getString(mSourceField)) : nullptr;
    dispatchChange(false);
}

}  // namespace ui
