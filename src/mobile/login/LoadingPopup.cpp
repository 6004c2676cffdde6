#include "mobile/login/LoadingPopup.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

LoadingPopup::LoadingPopup(const Texts& texts) {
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
    addElement(button);
}

ReconnectingPopup::ReconnectingPopup()
    : LoadingPopup({config::ViewResourceId::StatusReconnecting, config::ViewResourceId::BtnLogout,
                    ui::ControlId::OKButton}) {}

LoadingTraderInfoPopup::LoadingTraderInfoPopup()
    : LoadingPopup({config::ViewResourceId::LbLoadingTraderInfo, config::ViewResourceId::BtnCancel,
                    ui::ControlId::CancelButton}) {}

void ReconnectingPopupController::onOK() {
    close(ui::FXDialogResult::OK);
    application().logout();
}

}  // namespace mobile
