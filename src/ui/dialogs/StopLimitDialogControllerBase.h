// Sets, changes or removes the stop and the limit of open positions or of waiting entry orders.
#pragma once

#include <string_view>
#include <vector>

#include "ui/dialogs/BasicStopLimitDialogController.h"

namespace net {
struct StopLimitTerms;
}

namespace ui {

class StopLimitDialogControllerBase : public BasicStopLimitDialogController {
public:
    enum class Rows { positions, entryOrders };

    explicit StopLimitDialogControllerBase(Rows kind, std::string_view okButtonId = {},
                                           std::string_view cancelButtonId = {})
        : BasicStopLimitDialogController(okButtonId, cancelButtonId), mOfPositions(kind == Rows::positions) {}

    // Call these before it is shown. An unknown id adds nothing.
    void addSelectedRow(model::RowRef row) { mSelectedRows.push_back(std::move(row)); }
    void addSelectedTrade(std::string_view tradeId);
    void addSelectedOrder(std::string_view orderId);

protected:
    const std::vector<model::RowRef>& selectedRows() const { return mSelectedRows; }
    bool isOfPositions() const { return mOfPositions; }

    void initialize() override;
    void onOK() override;
    std::string unsentInputText() const override;
    bool isOwnerOpen() const override;
    model::RowRef editedOrder() const override;

    // Null where the server's commands don't offer it.
    virtual Command createStopLimitCommand(const model::RowRef& row, const IStopLimitEditController& editor,
                                           bool isStop);
    virtual Command changeStopLimit(const net::StopLimitTerms& terms);
    virtual void saveSettings();  // for the next dialog of this kind

    std::shared_ptr<IRowSelectionController> mTradeSelector;  // of the subclass: the rows that are changed

private:
    bool isChangeWanted(const IStopLimitEditController& editor, bool isStop) const;
    Command keepRate(const model::RowRef& row, bool isStop, std::int32_t trailingStep);

    const bool mOfPositions;
    std::vector<model::RowRef> mSelectedRows;
};

}  // namespace ui
