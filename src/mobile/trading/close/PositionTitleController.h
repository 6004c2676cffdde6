// Names the position that a dialog closes in the dialog's title, with the amount that is open now.
#pragma once

#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "model/rows/IRowsCollectionListener.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class IFXDialog;
class IRowSelectionController;
}  // namespace ui

namespace mobile {

class PositionTitleController final : public ui::BaseController, private model::IRowsCollectionListener {
public:
    PositionTitleController(ui::IFXDialog& dialog, std::shared_ptr<ui::IRowSelectionController> positions);
    void initialize() override;
    void finalize() override;

private:
    void update();
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override { update(); }
    void onRowRemoved(const model::RowRef&) override {}

    ui::IFXDialog& mDialog;
    const std::shared_ptr<ui::IRowSelectionController> mPositions;
    const std::string mTitle;  // without the position
    std::string mDescription;
    base::Subscriptions mUpdates;
};

}  // namespace mobile
