// Shows the summary that a dialog page is about in the row at its top.
#pragma once

#include <memory>

#include "model/rows/Row.h"

namespace ui {
class IFXController;
class IFXDialog;
}  // namespace ui

namespace mobile {

struct SummaryDialogController {
    // To be registered with the dialog's fields. Null without a summary, or where the view has no such row.
    static std::shared_ptr<ui::IFXController> create(const ui::IFXDialog& dialog, const model::RowRef& summary,
                                                     bool hedging);
};

}  // namespace mobile
