// Shows the rates at which a dialog would trade now, where the view has a "liveRateLabel": on the tablet, whose
// dialogs cover the prices. It follows each update at once, because the rate that is shown is the one that is sent.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "base/Subscriptions.h"
#include "model/rows/IRowsCollectionListener.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class IFXLabel;
class IRowSelectionController;
class RateFormatter;
}  // namespace ui

namespace mobile {

class LiveRateController final : public ui::BaseController, private model::IRowsCollectionListener {
public:
    // The fields of the selected row that hold the rates.
    using Fields = std::function<std::vector<std::string_view>()>;

    LiveRateController(std::shared_ptr<ui::IFXLabel> label, std::shared_ptr<ui::RateFormatter> formatter,
                       std::shared_ptr<ui::IRowSelectionController> rows, Fields fields,
                       std::shared_ptr<ui::IFXController> side = {});  // whose changes select other fields

    void initialize() override;
    void finalize() override;

private:
    void update();
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef&) override {}

    const std::shared_ptr<ui::IFXLabel> mLabel;
    const std::shared_ptr<ui::RateFormatter> mFormatter;
    const std::shared_ptr<ui::IRowSelectionController> mRows;
    const Fields mFields;
    const std::shared_ptr<ui::IFXController> mSide;
    base::Subscriptions mUpdates;
};

}  // namespace mobile
