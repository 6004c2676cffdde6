/*
 * Connects a public rates screen to the shared prices. The constructor starts them, `initialize`
 * reports readiness and shows the note on limited charts, and activation resumes or pauses the
 * feed. The note's answer can lead on to the login page.
 */
#include "mobile/publicRates/PublicRatesController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/publicRates/PublicLogin.h"
#include "mobile/publicRates/PublicPrices.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionalMessagePopupController.h"

namespace mobile {

PublicRatesController::PublicRatesController(std::function<void(bool)> onReadiness)
    : mOnReadiness(std::move(onReadiness)), mSession(PublicPrices::instance().startStreaming()) {}

void PublicRatesController::initialize() {
    BaseController::initialize();
    checkReadiness();
    displayChartsWarning();
}

void PublicRatesController::checkReadiness() {
    auto& sources = PublicPrices::instance();
    // Listens only while something is missing. If the rates arrive first, CHANGE leads here, the
    // callback gets false again and the subscription is renewed; when the catalog follows, the
    // subscription ends and the callback gets true.
    mPrices = sources.isReady() ? base::Subscription()
                                : sources.subscribe(PublicPrices::CHANGE, [this](auto&) { checkReadiness(); });
    mOnReadiness(sources.isReady());
}

void PublicRatesController::finalize() {
    BaseController::finalize();
    mPrices.end();
    // Ended before the warning is cancelled, so that closing it here cannot be taken for an answer
    // and open the login page.
    mWarningAnswer.end();
    if (const auto warning = std::exchange(mWarning, nullptr)) warning->cancel();  // a launch URL has taken over
}

void PublicRatesController::activate() { PublicPrices::instance().resume(); }

void PublicRatesController::deactivate() { PublicPrices::instance().pause(); }

void PublicRatesController::displayChartsWarning() {
    using config::ViewResourceId, ui::FXDialogResult;
    // With the option off, `mWarning` stays null, which `finalize` allows for.
    if (!config::Options::getBoolean(config::OptionId::ShowQuoteManagerChartsWarning)) return;
    auto& screens = viewFactory();
    mWarning = screens.confirmationExtra();
    mWarning->opensByItself = true;
    mWarning->buttons = {FXDialogResult::OK, FXDialogResult::Cancel};
    mWarning->primaryButton = FXDialogResult::OK;
    // The same option as tested above, so a change of it through the popup decides whether the
    // note appears next time.
    mWarning->optionId = config::OptionId::ShowQuoteManagerChartsWarning;
    mWarning->message = base::localizedText(ViewResourceId::LbLimitedHistoricalData);
    mWarning->title = base::localizedText(ViewResourceId::TitleNote);
    mWarning->setButtonText(FXDialogResult::OK, base::localizedText(ViewResourceId::BtnLogin));
    mWarning->setButtonText(FXDialogResult::Cancel, base::localizedText(ViewResourceId::BtnCloseWindow));
    mWarningAnswer = mWarning->subscribe(ui::complete, [this](base::Event&) {
        mWarningAnswer.end();
        // The exchange empties the member first, so `finalize` finds nothing to cancel, while the
        // temporary pointer keeps the controller alive until its result is read. OK carries the
        // Log in label here, and the login may use a saved password.
        if (std::exchange(mWarning, nullptr)->result() == FXDialogResult::OK) PublicLogin::show(true);
    });
    screens.showDialog(mWarning);
}

}  // namespace mobile
