/*
 * Stacks a message, a check box and an OK button in one column. The constructor builds and
 * declares them, and commitProperties() gives the message its width later.
 */
#include "mobile/login/IdleLogoutWarningView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

IdleLogoutWarningView::IdleLogoutWarningView()
    : mMessage(stage::make<stage::Label>(base::localizedText(config::ViewResourceId::LbIdleLogoutWarning))),
      mOK(stage::make<ui::FXButton>(std::string(ui::ControlId::OKButton),
                                    base::localizedText(config::ViewResourceId::BtnOK))) {
    addStyleType("IdleLogoutWarningView");
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    setLayout(std::move(rows));

    mMessage->setStyleName("alertText");
    mMessage->setMaxDisplayedLines(0);
    auto check = stage::make<ui::FXCheckBox>();
    check->setId("checkDontShow");
    check->setLabel(base::localizedText(config::ViewResourceId::LbDontShowAgain));
    mOK->setPercentWidth(100);
    // Declared under their own ids, so that a controller can look them up.
    declareMember(check->id(), check.get());
    declareMember(mOK->id(), mOK.get());
    // The element type is spelled out because the three pointers differ in type and a bare braced
    // list could not deduce one.
    for (const auto& element : std::vector<std::shared_ptr<Component>>{mMessage, check, mOK}) addElement(element);
}

void IdleLogoutWarningView::commitProperties() {
    // Set ahead of the base call, so that the base class already works with the final width.
    mMessage->setWidth(maxTextWidth());
    TradingDialogView::commitProperties();
}

}  // namespace mobile
