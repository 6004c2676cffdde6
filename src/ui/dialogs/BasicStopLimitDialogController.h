// The base of all dialogs that set a stop or a limit: which of the two is checked at the start, and at which rate.
//
// If somebody else removes the stop or limit meanwhile, the dialog says so and switches the field off. Then it
// shows its group "setAgainGroup", in which the trader can switch the field on again. A "deleteButton" can be
// pressed while there is a stop or limit.
#pragma once

#include <limits>
#include <memory>

#include "base/Subscriptions.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class IStopLimitEditController;
class ITrailingStopController;
class StopLimitEditControllerFactory;

class BasicStopLimitDialogController : public CommandDialogControllerBase {
public:
    static constexpr double none = std::numeric_limits<double>::quiet_NaN();

    using CommandDialogControllerBase::CommandDialogControllerBase;
    ~BasicStopLimitDialogController() override;

    // Set these before it is shown.
    bool isStopChecked() const { return mStopChecked; }
    void setStopChecked(bool checked) { mStopChecked = checked; }
    bool isLimitChecked() const { return mLimitChecked; }
    void setLimitChecked(bool checked) { mLimitChecked = checked; }
    double defaultStopRate() const { return mDefaultStopRate; }
    void setDefaultStopRate(double rate) { mDefaultStopRate = rate; }
    double defaultLimitRate() const { return mDefaultLimitRate; }
    void setDefaultLimitRate(double rate) { mDefaultLimitRate = rate; }

protected:
    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;
    void enableControls(bool enable) override;
    std::optional<Errand> errandOf(const Command& command) const override;
    bool catchUp(const model::ITradingCommand& failed) override;
    virtual model::RowRef editedOrder() const = 0;  // the stop or limit itself; null if there is none
    virtual bool isOwnerOpen() const = 0;  // whether there is still something that could have a stop or limit

    const StopLimitEditControllerFactory& stopLimitFactory() const { return *mStopLimitFactory; }

    // A subclass creates and registers all of them; for a part that it does not edit it uses a static controller.
    std::shared_ptr<IStopLimitEditController> mStopRateController, mLimitRateController;
    std::shared_ptr<ITrailingStopController> mTrailingStopController;

private:
    void followExistence();
    void reportLoss();
    void enableDelete();

    std::shared_ptr<StopLimitEditControllerFactory> mStopLimitFactory;
    bool mStopChecked = false, mLimitChecked = false;
    double mDefaultStopRate = none, mDefaultLimitRate = none;
    bool mIsLost = false;
    base::Subscriptions mEditorChanges;
    base::Subscription mReport;  // until the trader has read that it is lost
};

}  // namespace ui
