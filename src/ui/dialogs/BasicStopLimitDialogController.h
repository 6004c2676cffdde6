// The base of all dialogs that set a stop or a limit: which of the two is checked at the start, and at which rate.
#pragma once

#include <limits>
#include <memory>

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

    const StopLimitEditControllerFactory& stopLimitFactory() const { return *mStopLimitFactory; }

    // A subclass creates and registers all of them; for a part that it does not edit it uses a static controller.
    std::shared_ptr<IStopLimitEditController> mStopRateController, mLimitRateController;
    std::shared_ptr<ITrailingStopController> mTrailingStopController;

private:
    std::shared_ptr<StopLimitEditControllerFactory> mStopLimitFactory;
    bool mStopChecked = false, mLimitChecked = false;
    double mDefaultStopRate = none, mDefaultLimitRate = none;
};

}  // namespace ui
