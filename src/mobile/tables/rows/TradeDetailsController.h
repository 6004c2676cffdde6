// Paints one open or closed position. For an open one it tracks the direction of the close rate.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace model {
class FXDataModel;
class ITableView;
}  // namespace model
namespace ui {
class IListItemLayout;
class TableUpDownController;
}  // namespace ui

namespace mobile {

class TradeListLabelFormatter;

class TradeDetailsController : public RowDetailsController {
public:
    // The data model must outlive it. Without a layout it takes that of the tablet's pane.
    TradeDetailsController(bool isOpen, model::FXDataModel& dataModel,
                           std::shared_ptr<ui::IListItemLayout> layout = {});
    ~TradeDetailsController() override;

    void initialize() override;
    void finalize() override;

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
    const std::shared_ptr<ui::IListItemLayout>& layout() const { return mLayout; }
    const std::shared_ptr<TradeListLabelFormatter>& formatter() const { return mFormatter; }

private:
    void followMoves();

    const bool mIsOpen;
    model::FXDataModel& mDataModel;
    const std::shared_ptr<ui::IListItemLayout> mLayout;
    const std::shared_ptr<TradeListLabelFormatter> mFormatter;
    std::shared_ptr<model::ITableView> mPositions;  // whose moves are followed
    std::shared_ptr<ui::TableUpDownController> mMoves;
};

}  // namespace mobile
