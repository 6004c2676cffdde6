#include "mobile/login/IdleLogoutWarningView.h"

#include "base/ResourceManager.h"
#include "config/MobileBundles.h"
#include "config/ViewResourceId.h"
#include "stage/Label.h"
#include "stage/VerticalLayout.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/dialogs/ControlId.h"

namespace mobile {

IdleLogoutWarningView::IdleLogoutWarningView() {
    addStyleType("IdleLogoutWarningView");
    const auto text = [](std::string_view id) {
        return base::ResourceManager::instance().getString(config::MobileBundles::Text, id).value_or("");
    };
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    setLayout(std::move(rows));

    auto message = stage::make<stage::Label>(text(config::ViewResourceId::LbIdleLogoutWarning));
    message->setMaxDisplayedLines(0);
    message->setPercentWidth(100);
    auto check = stage::make<ui::FXCheckBox>();
    check->setId("checkDontShow");
    check->setLabel(text(config::ViewResourceId::LbDontShowAgain));
    auto ok = stage::make<ui::FXButton>(std::string(ui::ControlId::OKButton), text(config::ViewResourceId::BtnOK));
    ok->setPercentWidth(100);
    declareMember(check->id(), check.get());
    declareMember(ok->id(), ok.get());
    for (const auto& element : std::vector<std::shared_ptr<Component>>{message, check, ok}) addElement(element);
}

}  // namespace mobile
