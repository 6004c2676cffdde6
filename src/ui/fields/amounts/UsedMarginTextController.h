// Shows the margin that the amount in a dialog would use.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"

namespace model {
class FXDataModel;
class Row;
struct MarginRequirements;
}  // namespace model

namespace ui {

class IAmountSelectionController;
class IFXLabel;
class IRowSelectionController;
class LinkedRowSelectionController;

class UsedMarginTextController : public BaseController {
public:
    using Selector = std::shared_ptr<IRowSelectionController>;

    UsedMarginTextController(std::shared_ptr<IFXLabel> label, const model::FXDataModel& model, Selector symbols,
                             Selector accounts, std::shared_ptr<IAmountSelectionController> amount);
    void initialize() override;
    void finalize() override;

    bool columnMode() const { return mColumnMode; }  // the figure alone, without words
    void setColumnMode(bool columnMode) { mColumnMode = columnMode; }

private:
    void recalc();
    double requirement(const model::Row& offer, const model::Row& account) const;  // for one unit
    model::MarginRequirements requirements(const model::Row& offer, const model::Row& account) const;

    const std::shared_ptr<IFXLabel> mLabel;
    const model::FXDataModel& mModel;
    const Selector mSymbols, mAccounts;
    const std::shared_ptr<IAmountSelectionController> mAmount;
    bool mColumnMode = false;
    base::Subscriptions mListening;
};

// Of an entry order that is to be changed.
class OrderUsedMarginTextController final : public UsedMarginTextController {
public:
    OrderUsedMarginTextController(std::shared_ptr<IFXLabel> label, const model::FXDataModel& model, Selector orders,
                                  std::shared_ptr<IAmountSelectionController> amount);
    void initialize() override;
    void finalize() override;

private:
    using Link = std::shared_ptr<LinkedRowSelectionController>;
    OrderUsedMarginTextController(std::shared_ptr<IFXLabel> label, const model::FXDataModel& model, Link symbol,
                                  Link account, std::shared_ptr<IAmountSelectionController> amount);

    const Link mSymbol, mAccount;
};

}  // namespace ui
