// The stop or limit of all that an account holds in a symbol. It is always a rate.
#pragma once

#include "ui/fields/stops/NewOrderStopLimitEditController.h"

namespace model {
class IRowsFilter;
}

namespace ui {

class NetStopLimitEditController final : public NewOrderStopLimitEditController {
public:
    NetStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                               std::shared_ptr<IRowSelectionController> offers,
                               std::shared_ptr<IRowSelectionController> accounts, model::FXDataModel& model);
    ~NetStopLimitEditController() override;
    void initialize() override;
    void finalize() override;

    model::RowRef symbol() const { return selectedOffer(); }
    model::MarketSide orderMarketSide() const { return marketSide(); }  // of the positions; the order closes them
    model::RowRef firstPosition() const;  // null if the account holds none in the symbol
    // Of the net order that is there already: empty and 0 when there is none.
    const std::string& originalOrderId() const { return existing().orderId; }
    std::int32_t trailingStep() const { return existing().trailingStep; }

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    model::MarketSide marketSide() const override;
    double baseRate() const override { return params().entryRate; }
    double originalRate() const override { return existing().rate; }
    void onOfferChanged() override;
    void onOfferRowChange() override;

private:
    struct Existing {
        std::string orderId;
        double rate = 0;
        std::int32_t trailingStep = 0;
    };
    const Existing& existing() const;
    Existing find() const;
    void startAnew();  // called when the account or symbol changes
    void readMarket();

    const std::shared_ptr<IRowSelectionController> mAccounts;
    const std::shared_ptr<model::IRowsFilter> mPositionsFilter;
    mutable std::optional<Existing> mExisting;  // of the present account and symbol
    base::Subscription mAccountChange;
};

}  // namespace ui
