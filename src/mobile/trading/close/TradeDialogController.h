// Shows the position that a dialog page is about in the row at its top.
#pragma once

#include <memory>

#include "model/rows/Row.h"

namespace model {
class FXDataModel;
}
namespace ui {
class IFXController;
class IFXDialog;
}  // namespace ui

namespace mobile {

struct TradeDialogController {
    // To be registered with the dialog's fields. Null where the view has no such row.
    static std::shared_ptr<ui::IFXController> create(const ui::IFXDialog& dialog, const model::RowRef& position,
                                                     model::FXDataModel& model);
};

}  // namespace mobile
