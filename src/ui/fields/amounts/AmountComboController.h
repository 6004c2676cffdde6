// The amount field of a dialog: lists ready amounts for its account and symbol, takes typed ones, and checks them.
//
// Texts of amounts are short ("2K" for 1,500), so a text alone doesn't say how much it is. What was chosen or
// written is kept beside its text, and counts until the trader types something else.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Item.h"
#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"

namespace model {
class FXDataModel;
class Row;
}  // namespace model

namespace ui {

class AmountController;
class IFXAmountInput;
class IRowSelectionController;
class SymbolAmountFormatter;

class AmountComboController : public BaseController, public virtual IAmountSelectionController {
public:
    using Selector = std::shared_ptr<IRowSelectionController>;

    // Without an account selector the system's bounds hold.
    AmountComboController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                          std::shared_ptr<SymbolAmountFormatter> formatter, Selector accounts, Selector offers);
    ~AmountComboController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;
    void enableAccess(bool enabled) override;

    std::int32_t lots() const override;
    void setLots(std::int32_t lots) override;  // 0 changes nothing; before `initialize` it waits for it
    double amountK() const override;
    void setAmountK(double amountK) override;
    std::int32_t maxLots() const override { return mMaxLots; }
    void setMaxLots(std::int32_t lots) override;  // 0: the account's again, from its next change on
    const AmountFormatter& amountFormatter() const override;

protected:
    // Whose pip cost and trading unit count; none: those of the offer.
    virtual std::shared_ptr<model::Row> amountFormatRow() const { return nullptr; }
    IFXAmountInput& control() const { return *mInput; }

private:
    struct Known {  // an amount and the text that stands for it
        std::string text;
        std::int32_t lots;
    };

    std::shared_ptr<model::Row> offer() const;
    std::string text() const;
    void createCalculator();
    void readParameters();
    void fill();
    void fillComboBox(const std::vector<std::int32_t>& amounts);
    void fillInputBox(const std::vector<std::int32_t>& amounts);
    void write(std::int32_t lots);
    void accountChanged();
    void offerChanged();
    void inputChanged();
    void moveBy(int direction);
    void roundOff();

    const std::shared_ptr<IFXAmountInput> mInput;
    model::FXDataModel& mModel;
    const std::shared_ptr<SymbolAmountFormatter> mFormatter;
    const Selector mAccounts, mOffers;
    std::unique_ptr<AmountController> mCalculator;
    std::int32_t mMinLots = 0, mMaxLots = 0, mBaseUnitSize = 0, mContractSize = 0, mDefaultLots = 0;
    bool mCustomMaxLots = false, mWriting = false;
    std::optional<Known> mKnown;
    base::ItemRef mSelected;  // as far as this controller knows
    base::Subscriptions mListening;
};

}  // namespace ui
