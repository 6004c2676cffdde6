/*
 * Builds a waiting popup with a busy indicator, a message, an optional note and one button. The
 * two concrete popups differ in their texts and in the id of that button.
 * ReconnectingPopupController listens to the session's faults from initialize() to finalize() and
 * writes them into the note.
 */
#include "mobile/login/LoadingPopup.h"

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "net/login/TradingConnectorEvent.h"
#include "net/session/ITradingSession.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/FXButton.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

LoadingPopup::LoadingPopup(const Texts& texts) : mNote(stage::make<stage::Label>()) {
    addStyleType("LoadingPopup");
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    rows->setHorizontalAlign(stage::Align::center);
    setLayout(std::move(rows));
    auto button =
        stage::make<ui::FXButton>(std::string(texts.cancelButtonId), base::localizedText(texts.buttonResourceId));
    button->setPercentWidth(100);
    button->setMinWidth(measures().buttonWidth);
    declareMember(button->id(), button.get());
    addElement(stage::make<stage::BusyIndicator>());
    addElement(stage::make<stage::Label>(base::localizedText(texts.labelResourceId)));
    mNote->setStyleName("alertText");
    mNote->setMaxDisplayedLines(0);
    // The note starts out hidden and takes no room until a text comes.
    setNote({});
    addElement(mNote);
    addElement(button);
}

void LoadingPopup::setNote(std::string note) {
    mNote->setVisible(!note.empty());
    // Hiding alone would leave a gap, so an empty note leaves the layout as well.
    mNote->setIncludeInLayout(!note.empty());
    // Comes last, because the move takes away the string that the lines above test.
    mNote->setText(std::move(note));
}

void LoadingPopup::commitProperties() {
    mNote->setWidth(maxTextWidth());
    TradingDialogView::commitProperties();
}

// The button reads as a logout but has the OK id, to go with the controller's onOK().
ReconnectingPopup::ReconnectingPopup()
    : LoadingPopup({config::ViewResourceId::StatusReconnecting, config::ViewResourceId::BtnLogout,
                    ui::ControlId::OKButton}) {}

LoadingTraderInfoPopup::LoadingTraderInfoPopup()
    : LoadingPopup({config::ViewResourceId::LbLoadingTraderInfo, config::ViewResourceId::BtnCancel,
                    ui::ControlId::CancelButton}) {}

void ReconnectingPopupController::initialize() {
    DialogControllerBase::initialize();
    mFaults = environment().session()->subscribe(net::serverFault, [this](net::TradingSessionEvent& event) {
        // A harmless fault counts only with the server's own text. A serious one without such text
        // goes on and empties the note, unless it is ERROR_DISTRUSTED, whose message wins over any
        // text from the server.
        if (event.isHarmless && !event.isServersText) return;
        const bool isDistrusted = event.code == net::TradingConnectorEvent::ERROR_DISTRUSTED;
        const auto words = event.isServersText ? base::StringUtils::trim(event.text) : std::string_view();
        dynamic_cast<ReconnectingPopup&>(*dialog()->view())
            .setNote(isDistrusted ? base::localizedText("MsgFalseCertificate") : std::string(words));
    });
}

void ReconnectingPopupController::finalize() {
    // Ended before the base class finalizes, since the handler reaches for the dialog's view.
    mFaults.end();
    DialogControllerBase::finalize();
}

void ReconnectingPopupController::onOK() {
    close(ui::FXDialogResult::OK);
    application().logout();
}

}  // namespace mobile
