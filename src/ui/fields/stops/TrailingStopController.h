// Lets the trader choose how a stop follows the market: not at all, with every price, or in fixed steps of pips.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "model/rows/Row.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/stops/ITrailingStopController.h"

namespace model {
class FXDataModel;
}

namespace ui {

class FieldState;
class IFlagController;
class IFXComboBox;
class IFXNumberEditBox;
class IRowSelectionController;
class RateEditController;

class TrailingStopController : public BaseController, public virtual ITrailingStopController {
public:
    // It is active only while the stop's flag is set. The symbol may be null.
    TrailingStopController(std::shared_ptr<IFlagController> enabled, std::shared_ptr<IFXComboBox> typeCombo,
                           std::shared_ptr<IFXNumberEditBox> stepEdit, const model::FXDataModel& model,
                           std::shared_ptr<IRowSelectionController> symbols = {});
    ~TrailingStopController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;
    void enableAccess(bool allowed) override;

    model::TrailingType trailingType() const override;
    void setTrailingType(model::TrailingType type) override;
    std::int32_t trailingStep() const override;
    void setTrailingStep(std::int32_t step) override { mDefaultStep = step; }  // when fixed steps are chosen next
    bool isChanged() const override { return true; }
    virtual void recalcEnabled();

protected:
    virtual model::RowRef selectedOffer() const;
    FieldState& state() const;                     // of type and step together
    void offerTypes(model::TrailingType present);  // includes the present type, even if new stops may not use it
    const model::FXDataModel& dataModel() const { return mModel; }
    IFXComboBox& typeCombo() const { return *mTypeCombo; }
    IFXNumberEditBox& stepEdit() const { return *mStepEdit; }

private:
    void applyType();
    double dynamicStep() const;
    std::int32_t smallestFixedStep() const;

    const std::shared_ptr<IFlagController> mEnabled;
    const std::shared_ptr<IFXComboBox> mTypeCombo;
    const std::shared_ptr<IFXNumberEditBox> mStepEdit;
    const model::FXDataModel& mModel;
    const std::shared_ptr<IRowSelectionController> mSymbols;
    const std::unique_ptr<RateEditController> mStepCtrl;
    model::TrailingType mDefaultType = model::TrailingType::None;
    std::int32_t mDefaultStep = 0;
    model::RowRef mSymbol;
    base::Subscriptions mListening;
};

}  // namespace ui
