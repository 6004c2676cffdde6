// Binds a number field to a rate: steps it by a pip, writes it with its half pips, and knows whether the trader has
// changed it.
//
// The dialog owns the field; the controller unsets its formatter when it is finalized.
#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/FieldState.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/format/INumberValueFormatter.h"

namespace model {
class Row;
}

namespace ui {

class IFXNumberEditBox;
class RateFormatter;

class RateEditController : public BaseController,
                           public virtual IFXRateEditController,
                           public INumberValueFormatter {
public:
    // Without a formatter the field writes plain numbers.
    explicit RateEditController(std::shared_ptr<IFXNumberEditBox> edit,
                                std::shared_ptr<RateFormatter> formatter = {});
    ~RateEditController() override;
    void finalize() override;

    double rate() const override;
    void setRate(double rate) override { setRateValue(rate, false); }
    void setRateValue(double rate, bool isResetDefault);  // kept within the field's bounds; not-a-number is ignored
    bool isDirty() const override { return mState.isEdited(); }
    void setDirty(bool dirty) override { dirty ? mState.edit() : mState.follow(); }
    void setDefault(double value) override;
    FieldState& state() { return mState; }

    double step() const { return mStep; }  // not-a-number: the buttons do nothing
    void setStep(double step) { mStep = step; }
    int precision() const;
    void setPrecision(int digits);
    const std::shared_ptr<IFXNumberEditBox>& edit() const { return mEdit; }

    std::string formatNumber(double value, int precision) override;
    double parseNumber(std::string_view text) override;

protected:
    void bindToSymbol(const model::Row& offer);
    // A rate that is proposed is the one that is shown. It is rounded away from the market, so that it stays valid.
    void propose(double rate, bool isAbove);

private:
    static constexpr double unset = std::numeric_limits<double>::quiet_NaN();

    void moveBy(int direction);
    double pipFraction() const;

    const std::shared_ptr<IFXNumberEditBox> mEdit;
    const std::shared_ptr<RateFormatter> mFormatter;
    FieldState mState;
    double mStep = unset;
    base::Subscriptions mListening;
};

}  // namespace ui
