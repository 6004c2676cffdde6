#include "mobile/login/LoadingPopup.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/BusyIndicator.h"
#include "stage/Label.h"
#include "stage/VerticalLayout.h"
#include "ui/controls/FXButton.h"
#include "ui/dialogs/ControlId.h"

namespace mobile {

LoadingPopup::LoadingPopup(const Texts& texts) {
    addStyleType("LoadingPopup");
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    rows->setHorizontalAlign(stage::Align::center);
    setLayout(std::move(rows));
    auto button = stage::make<ui::FXButton>(std::string(texts.cancelButtonId), screenText(texts.buttonResourceId));
    button->setPercentWidth(100);
    button->setMinWidth(measures().buttonWidth);
    declareMember(button->id(), button.get());
    addElement(stage::make<stage::BusyIndicator>());
    addElement(stage::make<stage::Label>(screenText(texts.labelResourceId)));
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
    TradingApplication::instance().logout();
}

}  // namespace mobile
