// The trailing of an existing stop. It follows the server's setting until the trader changes it, and shows even a
// step that cannot be chosen here.
#pragma once

#include "ui/fields/stops/TrailingStopController.h"

namespace model {
class RowChangeWatcher;
}

namespace ui {

class LinkedRowSelectionController;
class NetStopLimitEditController;

// Of an open position.
class OrderTrailingStopController : public TrailingStopController {
public:
    OrderTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                std::shared_ptr<IRowSelectionController> positions,
                                std::shared_ptr<IFXComboBox> typeCombo, std::shared_ptr<IFXNumberEditBox> stepEdit,
                                const model::FXDataModel& model);
    ~OrderTrailingStopController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;

    std::int32_t trailingStep() const override;
    bool isChanged() const override;

    // That of the position's stop order; 0 where it has none.
    static std::int32_t getTradeStopMove(const model::FXDataModel& model, const model::Row& position);

protected:
    model::RowRef selectedOrder() const;
    virtual std::int32_t getSelectedTrailingStep() const;  // as the server has it now
    void startAnew();                                      // for another row
    void followServer();                                   // called when the step may have changed there

private:
    using Link = std::shared_ptr<LinkedRowSelectionController>;
    OrderTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                std::shared_ptr<IRowSelectionController> positions,
                                std::shared_ptr<IFXComboBox> typeCombo, std::shared_ptr<IFXNumberEditBox> stepEdit,
                                const model::FXDataModel& model, Link symbol);
    void orderChanged();
    void recalcValue();

    const std::shared_ptr<IRowSelectionController> mOrders;
    const Link mSymbol;
    std::int32_t mShownStep = 0;  // of the server
    model::RowRef mOrder;
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    base::Subscription mOrderChange;
};

// Of an entry order, which trails itself.
class EntryOrderTrailingStopController final : public OrderTrailingStopController {
public:
    EntryOrderTrailingStopController(std::shared_ptr<IRowSelectionController> orders,
                                     std::shared_ptr<IFXComboBox> typeCombo,
                                     std::shared_ptr<IFXNumberEditBox> stepEdit, const model::FXDataModel& model);
    void recalcEnabled() override;

protected:
    std::int32_t getSelectedTrailingStep() const override;
};

// Of the stop for all that an account holds in a symbol.
class NetTrailingStopController final : public OrderTrailingStopController {
public:
    NetTrailingStopController(std::shared_ptr<IFlagController> enabled,
                              std::shared_ptr<NetStopLimitEditController> stop,
                              std::shared_ptr<IFXComboBox> typeCombo, std::shared_ptr<IFXNumberEditBox> stepEdit,
                              const model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

protected:
    model::RowRef selectedOffer() const override;
    std::int32_t getSelectedTrailingStep() const override;

private:
    const std::shared_ptr<NetStopLimitEditController> mStop;
    base::Subscription mStopChange;
};

}  // namespace ui
