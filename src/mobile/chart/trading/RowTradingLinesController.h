// The lines of a chart that belongs to one row. When the trader drops a stop or limit line, it opens the row's
// quick dialog at that rate. The line stays there while the dialog is open and, once the change is accepted, until
// the tables have it. Otherwise it returns to what the tables say.
#pragma once

#include <functional>
#include <initializer_list>
#include <optional>

#include "base/Subscription.h"
#include "mobile/chart/trading/ChartTradingLinesController.h"
#include "model/rows/Row.h"

namespace ui {
class BasicStopLimitDialogController;
}

namespace mobile {

class IViewFactory;
struct OrderLineEvent;

class RowTradingLinesController : public ChartTradingLinesController {
public:
    RowTradingLinesController(model::RowRef row, const std::shared_ptr<chart::ChartControl>& control,
                              ViewConfig& viewConfig, IViewFactory& screens,
                              std::function<bool(bool isStop)> canChange)
        : ChartTradingLinesController(control, viewConfig),
          mRow(std::move(row)),
          mScreens(screens),
          mCanChange(std::move(canChange)) {}

    void initialize() override;
    void finalize() override;

protected:
    using QuickDialog = std::shared_ptr<ui::BasicStopLimitDialogController>;

    virtual QuickDialog createQuickDialog(bool /*isStop*/) const { return nullptr; }

    bool affectsLines(const model::Row& row) const override { return isOfSymbol(row); }
    std::vector<double> levelsOf(std::initializer_list<std::string_view> rateFields) const;  // without those unset
    bool isOfSymbol(const model::Row& row) const { return row.getInt("offerId") == mRow->getInt("offerId"); }

    static bool isELS(const model::Row& order);
    static TradingLineStyle getELSOrderStyle(const model::Row& order);
    static TradingLine orderLine(const model::Row& order, const TradingLineStyle& style);
    static TradingLine closedPositionLine(std::string id, const model::Row& position);
    // The stop or limit of the shown row. `orderIdField` is the field that names its order.
    TradingLine stopLimitLine(std::string id, const TradingLineStyle& style, double rate,
                              std::string_view orderIdField) const;
    // The rate of a stop or limit that is pegged to an entry order; 0 if the symbol is unknown.
    double getRateFromPegOffset(const model::Row& entry, double pips, std::int32_t pegBaseType) const;

    const model::RowRef mRow;
    IViewFactory& mScreens;

private:
    struct Dropped {
        std::string lineId;
        double rateBefore = 0;  // as in the tables
    };

    bool isHeld(const TradingLine& line) const override;
    void changeOrderLineRate(OrderLineEvent& event);
    void onDialogClosed();

    const std::function<bool(bool isStop)> mCanChange;
    std::weak_ptr<ui::BasicStopLimitDialogController> mDialog;  // while it is open
    std::optional<Dropped> mDropped;
    base::Subscription mLineMoved, mDialogClosed, mLongestWait;
};

}  // namespace mobile
