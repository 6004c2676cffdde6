// The view of AboutViewController: four centred lines.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/TitledChildView.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"

namespace mobile {

class AboutView final : public TitledChildView {
public:
    AboutView() {
        setTitle(base::localizedText(config::ViewResourceId::LbAbout));
        auto column = std::make_shared<stage::VerticalLayout>();
        column->setHorizontalAlign(stage::Align::center);
        column->setVerticalAlign(stage::Align::center);
        setLayout(std::move(column));

        auto name = stage::make<stage::Label>(base::localizedText("LbProductName"));
        name->setStyleName("aboutProductName");
        addElement(name);
        addElement(versionLabel);
        addElement(copyrightLabel);
        addElement(stage::make<stage::Label>(base::localizedText(config::ViewResourceId::LbCopyrightLong)));
    }

    // These two are made before the constructor's body adds them, and stay without text until
    // AboutViewController::initialize() runs.
    const std::shared_ptr<stage::Label> versionLabel = stage::make<stage::Label>();
    const std::shared_ptr<stage::Label> copyrightLabel = stage::make<stage::Label>();
};

}  // namespace mobile
