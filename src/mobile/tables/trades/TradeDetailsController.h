// Paints one open or closed position, on its page, in the tablet's pane or above a dialog. For an open one it
// tracks the direction of the close rate.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace base {
class ObservableList;
}
namespace model {
class FXDataModel;
}
namespace ui {
class TableUpDownController;
}

namespace mobile {

class TradeListLabelFormatter;

class TradeDetailsController final : public RowDetailsController {
public:
    // The data model must outlive it.
    TradeDetailsController(bool isOpen, model::FXDataModel& dataModel,
                           std::shared_ptr<ui::DetailedListHeader> header = nullptr);
    ~TradeDetailsController() override;

    void initialize() override;
    void finalize() override;

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;

private:
    void followMoves();

    const bool mIsOpen;
    model::FXDataModel& mDataModel;
    const std::shared_ptr<TradeListLabelFormatter> mFormatter;
    std::shared_ptr<base::ObservableList> mDrawn;  // notifies `mMoves` when a row is drawn
    std::shared_ptr<ui::TableUpDownController> mMoves;
};

}  // namespace mobile
