// The amount field of a dialog: lists ready amounts for its account and symbol, takes typed ones, and checks them.
//
// Money per pip is rounded, so the text alone does not always give the amount. The exact amount is stored for each
// text that the controller has written.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/FieldState.h"
#include "ui/fields/amounts/IAmountSelectionController.h"

namespace model {
class FXDataModel;
class Row;
}  // namespace model

namespace ui {

class AmountController;
struct ComboPickEvent;
class IFXAmountInput;
class IRowSelectionController;
class SymbolAmountFormatter;

class AmountComboController : public BaseController, public virtual IAmountSelectionController {
public:
    using Selector = std::shared_ptr<IRowSelectionController>;

    // Without an account selector the system's limits apply.
    AmountComboController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                          std::shared_ptr<SymbolAmountFormatter> formatter, Selector accounts, Selector offers);
    ~AmountComboController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;
    void enableAccess(bool enabled) override;

    std::int32_t lots() const override;
    void setLots(std::int32_t lots) override;  // 0 is ignored; a value set before `initialize` is applied then
    void followLots(std::int32_t lots) override;
    double amountK() const override;
    void setAmountK(double amountK) override;
    bool isEdited() const override { return mState.isEdited(); }
    std::int32_t maxLots() const override { return mMaxLots; }
    void setMaxLots(std::int32_t lots) override;  // 0 restores the account's limit at the next change of account
    const AmountFormatter& amountFormatter() const override;

protected:
    // The row whose pip cost and trading unit are used; null for the offer.
    virtual std::shared_ptr<model::Row> amountFormatRow() const { return nullptr; }
    IFXAmountInput& control() const { return *mInput; }
    FieldState& state() { return mState; }

private:
    std::shared_ptr<model::Row> offer() const;
    std::string text() const;
    void createCalculator();
    void readParameters();
    void startAnew();
    void fill();  // also selects the first amount
    void fillComboBox(const std::vector<std::int32_t>& amounts);
    void fillInputBox(const std::vector<std::int32_t>& amounts);
    void write(std::int32_t lots);
    void refill();  // keeps the amount
    void accountChanged();
    void offerChanged();
    void picked(ComboPickEvent& event);
    void moveBy(int direction);
    void roundOff();

    const std::shared_ptr<IFXAmountInput> mInput;
    model::FXDataModel& mModel;
    const std::shared_ptr<SymbolAmountFormatter> mFormatter;
    const Selector mAccounts, mOffers;
    FieldState mState;
    std::unique_ptr<AmountController> mCalculator;
    std::int32_t mMinLots = 0, mMaxLots = 0, mBaseUnitSize = 0, mContractSize = 0, mDefaultLots = 0;
    bool mCustomMaxLots = false, mWriting = false;
    std::shared_ptr<model::Row> mAccount, mOffer;
    std::map<std::string, std::int32_t, std::less<>> mExactLots;  // by their text
    base::Subscriptions mListening;
};

}  // namespace ui
