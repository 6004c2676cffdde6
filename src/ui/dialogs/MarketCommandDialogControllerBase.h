// The base of dialogs that close something at the market: it presets their order type, market range and time in
// force from the last such dialog, and remembers them for the next.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "model/enums/ExecutionType.h"
#include "model/enums/TimeInForceType.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class IOrderTypeController;
class ITimeInForceController;
struct DefaultSettingsProfile;

class MarketCommandDialogControllerBase : public CommandDialogControllerBase {
public:
    // Set these before the dialog is shown. They take precedence over what was chosen last time.
    std::optional<model::TimeInForceType> defaultTimeInForce() const { return mDefaultTimeInForce; }
    void setDefaultTimeInForce(std::optional<model::TimeInForceType> type) { mDefaultTimeInForce = type; }
    std::optional<model::ExecutionType> defaultOrderType() const { return mDefaultOrderType; }
    void setDefaultOrderType(std::optional<model::ExecutionType> type) { mDefaultOrderType = type; }
    double defaultAtMarket() const { return mDefaultAtMarket; }  // -1 for none
    void setDefaultAtMarket(double pips) { mDefaultAtMarket = pips; }

protected:
    // Dialogs with the same DefaultSettingsProfile id share what they remember.
    explicit MarketCommandDialogControllerBase(std::string_view profileId, std::string_view okButtonId = {},
                                               std::string_view cancelButtonId = {})
        : CommandDialogControllerBase(okButtonId, cancelButtonId), mProfileId(profileId) {}

    void initialize() override;
    void saveSettings();  // call it before sending, because the answer may close the dialog inside the send

    // A subclass creates and registers them in `createControllers`.
    std::shared_ptr<IOrderTypeController> mOrderTypeSelector;
    std::shared_ptr<ITimeInForceController> mTimeInForceSelector;

private:
    DefaultSettingsProfile& profile() const;

    const std::string_view mProfileId;
    std::optional<model::TimeInForceType> mDefaultTimeInForce;
    std::optional<model::ExecutionType> mDefaultOrderType;
    double mDefaultAtMarket = -1;
};

}  // namespace ui
