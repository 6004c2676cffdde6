// The frame of a drawing's dialog inside the tablet's list popup. It has no buttons: Back applies the edits.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/chart/properties/IChartElementView.h"
#include "mobile/chart/properties/PropertyForm.h"
#include "mobile/pages/DialogPageView.h"

namespace mobile {

class ChartElementPageView final : public DialogPageView, public IChartElementView {
public:
    std::shared_ptr<PropertyForm> showSheet(const PropertySheet& sheet, bool /*isCreationMode*/) override {
        setTitle(base::localizedText(sheet.titleId));
        const auto form = stage::make<PropertyForm>(sheet);
        form->setPercentWidth(100);
        form->setPercentHeight(100);
        addElement(form);
        return form;
    }
};

}  // namespace mobile
