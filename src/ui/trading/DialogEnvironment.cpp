/*
 * Gathers the services that dialogs share, and makes the rate formatter and the outcomes itself.
 */
#include "ui/trading/DialogEnvironment.h"

#include "ui/contracts/ICommandExecutionController.h"
#include "ui/format/RateFormatter.h"
#include "ui/trading/Outcomes.h"

namespace ui {

// The parameters are moved from, so Outcomes is given the members. They must stay declared before
// mOutcomes.
DialogEnvironment::DialogEnvironment(std::shared_ptr<TradingConfig> config,
                                     std::shared_ptr<net::ITradingSession> session,
                                     std::shared_ptr<net::ITradingPlatform> platform,
                                     std::shared_ptr<IAlertFactory> alerts)
    : mConfig(std::move(config)),
      mSession(std::move(session)),
      mPlatform(std::move(platform)),
      mAlerts(std::move(alerts)),
      mRateFormatter(std::make_shared<RateFormatter>(config::HalfPipFormat::Full)),
      mOutcomes(std::make_unique<Outcomes>(mAlerts, mSession)) {}

// Defined here because destroying the unique_ptr needs the complete type Outcomes, which the
// header only declares.
DialogEnvironment::~DialogEnvironment() = default;

// A caller must be ready for null, unless a derived class overrides this.
std::shared_ptr<ICommandExecutionController> DialogEnvironment::createExecutionController(IFXDialogController&) {
    return nullptr;
}

}  // namespace ui
