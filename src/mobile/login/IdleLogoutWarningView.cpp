#include "mobile/login/IdleLogoutWarningView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Events.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

IdleLogoutWarningView::IdleLogoutWarningView()
    : mOK(stage::make<ui::FXButton>(std::string(ui::ControlId::OKButton),
                                    base::localizedText(config::ViewResourceId::BtnOK))) {
    addStyleType("IdleLogoutWarningView");
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    setLayout(std::move(rows));

    auto message = stage::make<stage::Label>(base::localizedText(config::ViewResourceId::LbIdleLogoutWarning));
    message->setStyleName("alertText");
    message->setMaxDisplayedLines(0);
    keep(subscribe(stage::addedToStage,
                   [this, message = message.get()](base::Event&) { message->setWidth(maxTextWidth()); }));
    auto check = stage::make<ui::FXCheckBox>();
    check->setId("checkDontShow");
    check->setLabel(base::localizedText(config::ViewResourceId::LbDontShowAgain));
    mOK->setPercentWidth(100);
    declareMember(check->id(), check.get());
    declareMember(mOK->id(), mOK.get());
    for (const auto& element : std::vector<std::shared_ptr<Component>>{message, check, mOK}) addElement(element);
}

}  // namespace mobile
