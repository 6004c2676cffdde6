// What every dialog's logic works with. There is one for each logged-in session, and one without a session before.
#pragma once

#include <memory>

namespace net {
class ITradingPlatform;
class ITradingSession;
}  // namespace net

namespace ui {

class IAlertFactory;
class ICommandExecutionController;
class IFXDialogController;
class Outcomes;
class RateFormatter;
class TradingConfig;

class DialogEnvironment {
public:
    DialogEnvironment(std::shared_ptr<TradingConfig> config, std::shared_ptr<net::ITradingSession> session,
                      std::shared_ptr<net::ITradingPlatform> platform, std::shared_ptr<IAlertFactory> alerts);
    virtual ~DialogEnvironment();

    TradingConfig& config() const { return *mConfig; }
    const std::shared_ptr<net::ITradingSession>& session() const { return mSession; }
    const std::shared_ptr<net::ITradingPlatform>& platform() const { return mPlatform; }
    IAlertFactory& alerts() const { return *mAlerts; }

    // As the trader's options say once a session is set up.
    const std::shared_ptr<RateFormatter>& rateFormatter() const { return mRateFormatter; }
    void setRateFormatter(std::shared_ptr<RateFormatter> formatter) { mRateFormatter = std::move(formatter); }

    Outcomes& outcomes() const { return *mOutcomes; }

    // For one command of that dialog; none here.
    virtual std::shared_ptr<ICommandExecutionController> createExecutionController(IFXDialogController& controller);

private:
    std::shared_ptr<TradingConfig> mConfig;
    std::shared_ptr<net::ITradingSession> mSession;
    std::shared_ptr<net::ITradingPlatform> mPlatform;
    std::shared_ptr<IAlertFactory> mAlerts;
    std::shared_ptr<RateFormatter> mRateFormatter;
    std::unique_ptr<Outcomes> mOutcomes;
};

}  // namespace ui
