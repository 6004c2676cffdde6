// Paints one position, an open one on its page or above the dialogs that close it or set its stop and limit:
//
//     auto position = std::make_shared<TradeDetailsPhoneController>(dataModel(), header);
//     position->setRenderer(renderer);
//     position->setRow(row);
//     position->setView(*renderer);
//     registerController(position);
//
// In the column heads above it the trader chooses how amounts and profits are shown, as in the list.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace model {
class FXDataModel;
class ITableView;
}  // namespace model
namespace ui {
class DetailedListHeader;
class IListItemLayout;
class TableUpDownController;
}  // namespace ui

namespace mobile {

class TradeListLabelFormatter;
class TradesHeaderController;

class TradeDetailsPhoneController : public RowDetailsController {
public:
    // The data model must outlive it.
    TradeDetailsPhoneController(model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header);
    ~TradeDetailsPhoneController() override;

    void initialize() override;
    void finalize() override;

protected:
    TradeDetailsPhoneController(model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header,
                                std::shared_ptr<ui::IListItemLayout> layout,
                                std::shared_ptr<TradeListLabelFormatter> formatter);

    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
    virtual void followMoves();  // tracks the direction of the close rate
    const std::shared_ptr<ui::IListItemLayout>& layout() const { return mLayout; }
    const std::shared_ptr<TradeListLabelFormatter>& formatter() const { return mFormatter; }

private:
    void startHeader();

    model::FXDataModel& mDataModel;
    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    const std::shared_ptr<ui::IListItemLayout> mLayout;
    const std::shared_ptr<TradeListLabelFormatter> mFormatter;
    std::shared_ptr<model::ITableView> mPositions;  // whose moves are followed
    std::shared_ptr<ui::TableUpDownController> mMoves;
    std::shared_ptr<TradesHeaderController> mHeaderController;
};

}  // namespace mobile
