// The tablet's frame of a drawing's dialog: a popup with Delete, Cancel and Submit.
#pragma once

#include "mobile/chart/properties/IChartElementView.h"
#include "mobile/screens/TabletDialogView.h"

namespace mobile {

class ChartElementPropertiesView final : public TabletDialogView, public IChartElementView {
public:
    std::shared_ptr<PropertyForm> showSheet(const PropertySheet& sheet, bool isCreationMode) override;
};

}  // namespace mobile
