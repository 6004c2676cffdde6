// Binds the field of a stop or limit to its order or position. It proposes a value that follows the market until
// the trader changes it, shows the bound, validates the entry, and converts between rates and pips.
//
// Subclasses implement what differs between a new order, an existing order and a position.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "model/enums/CloseOrderType.h"
#include "model/enums/MarketSide.h"
#include "model/restrictions/StopLimitRestrictionParams.h"
#include "model/rows/Row.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/FieldState.h"
#include "ui/fields/stops/IStopLimitEditController.h"
#include "ui/format/INumberValueFormatter.h"
#include "ui/format/RateFormatter.h"

namespace model {
class FXDataModel;
class IStopLimitRestrictions;
}  // namespace model

namespace ui {

class IFlagController;
class IFXCheckBox;
class IFXEditBox;
class IFXLabel;
class IFXNumberEditBox;
class RateEditController;

// The controls of one stop or limit.
struct StopLimitControls {
    std::shared_ptr<IFXNumberEditBox> edit;
    std::shared_ptr<IFXEditBox> alternativeEdit;  // may be absent; shows pips beside a rate, a rate beside pips
    std::shared_ptr<IFXLabel> restriction;        // the bound that applies
    std::shared_ptr<IFlagController> enabled;     // whether it is set
    std::shared_ptr<IFXCheckBox> inPips;          // may be absent: then it is always a rate
};

class AStopLimitEditController : public BaseController,
                                 public virtual IStopLimitEditController,
                                 public INumberValueFormatter {
public:
    ~AStopLimitEditController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;
    void enableAccess(bool allowed) override;  // without access the stop or limit is switched off

    double rate() const override;
    double serverRate() const override;
    double regularRate() const override;
    void setRegularRate(double rate) override;
    double peggedRate() const override;
    void setPeggedRate(double pips) override;
    void setDefaultRate(double rate) override;
    bool isPegged() const override { return mIsPegged; }
    void setPegged(bool isPegged) override;
    bool isChanged() const override;
    bool exists() const override { return originalRate() != 0; }
    bool isLost() const override { return mIsLost && !enabled(); }
    bool enabled() const override;
    void setEnabled(bool enabled) override;
    double marketDistance() const override;
    void setMarketDistance(double pips) override { mParams.customOffset = pips; }
    std::shared_ptr<RateFormatter> rateFormatter() const override { return mRateFormatter; }
    void setRateFormatter(std::shared_ptr<RateFormatter> formatter) override;

    std::string formatNumber(double value, int precision) override;
    double parseNumber(std::string_view text) override;

protected:
    AStopLimitEditController(model::CloseOrderType type, StopLimitControls controls, model::FXDataModel& model);

    virtual const model::IStopLimitRestrictions& restrictions() const = 0;  // of the present mode
    virtual model::RowRef selectedOffer() const = 0;
    virtual model::MarketSide marketSide() const = 0;  // of what the stop or limit belongs to
    virtual double baseRate() const = 0;               // from which its pips count
    virtual double originalRate() const { return 0; }  // as the server has it now; 0 for none
    virtual bool isOriginalPegged() const { return false; }
    virtual bool isSentInPips() const { return true; }  // false where pips are only another way to enter the rate
    virtual bool isPipsOnly() const { return false; }
    virtual bool canResetEnabledCheck() const { return originalRate() == 0; }
    virtual void recalcInPipsEnabled();

    // Recalculates from the stored value or the default. Without `reset` the trader's entry is kept.
    void recalc(bool reset = true);
    void recalcProposal();  // the order has changed: the trader's entry is kept, and a proposed value replaced
    void applyOfferParams();
    double entryBaseRate(double entryRate) const;  // for a stop or limit of an entry order
    bool isStop() const { return mType == model::CloseOrderType::Stop; }
    model::StopLimitRestrictionParams& params() { return mParams; }
    const model::StopLimitRestrictionParams& params() const { return mParams; }
    const StopLimitControls& controls() const { return mControls; }
    model::FXDataModel& dataModel() const { return mModel; }

private:
    struct Value {
        double number;
        bool isPips;
    };
    struct Entered {
        int entry;  // as the field's state identifies it
        Value value;
    };

    double toRate(double pips) const;
    double toPips(double rate) const;
    double shownRate(double rate, RateFormatter::Rounding rounding = RateFormatter::Rounding::nearest) const;
    double proposal() const;             // follows the market
    int digits(int withoutOffer) const;  // of the present mode
    std::string format(double value, int digits) const;
    std::string formatAsRate(double rate, int digits) const;
    void applyInputMode();
    void updateInputMode();
    void showPresent();
    void show(Value value);
    void showAlternative();
    void recalcRestrictions();
    void recalcEnabled();
    void followExistence(bool reset);
    void markIfInvalid();
    std::string violation() const;

    const model::CloseOrderType mType;
    const StopLimitControls mControls;
    model::FXDataModel& mModel;
    const std::unique_ptr<RateEditController> mRateCtrl;
    std::shared_ptr<RateFormatter> mRateFormatter;
    model::StopLimitRestrictionParams mParams;
    bool mIsPegged = false, mExisted = false, mIsLost = false;
    std::optional<Entered> mEntered;  // by the trader, before "In pips" converted it
    FieldState mUnit;                 // of the box "In pips"
    base::Subscriptions mListening;
};

}  // namespace ui
