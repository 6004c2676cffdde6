#include "mobile/login/IdleLogoutWarningView.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Events.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

IdleLogoutWarningView::IdleLogoutWarningView() {
    addStyleType("IdleLogoutWarningView");
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().columnGap);
    rows->setPadding(measures().columnGap);
    setLayout(std::move(rows));

    auto message = stage::make<stage::Label>(base::localizedText(config::ViewResourceId::LbIdleLogoutWarning));
    message->setStyleName("alertText");
    message->setMaxDisplayedLines(0);
    keep(subscribe(stage::addedToStage, [this, message = message.get()](base::Event&) {
        const double readable = stage::byDensity(420, 630, 840);  // a tablet is much wider
        message->setWidth(std::min(readable, maxLineWidth() - 2 * measures().columnGap));
    }));
    auto check = stage::make<ui::FXCheckBox>();
    check->setId("checkDontShow");
    check->setLabel(base::localizedText(config::ViewResourceId::LbDontShowAgain));
    auto ok = stage::make<ui::FXButton>(std::string(ui::ControlId::OKButton),
                                        base::localizedText(config::ViewResourceId::BtnOK));
    ok->setPercentWidth(100);
    declareMember(check->id(), check.get());
    declareMember(ok->id(), ok.get());
    for (const auto& element : std::vector<std::shared_ptr<Component>>{message, check, ok}) addElement(element);
}

stage::Button* IdleLogoutWarningView::refusalButton() const {
    return dynamic_cast<stage::Button*>(member(ui::ControlId::OKButton));
}

}  // namespace mobile
