// The phone's frame of a drawing's dialog: a page with Delete and Submit. Back discards the edits.
#pragma once

#include "mobile/chart/properties/IChartElementView.h"
#include "mobile/pages/PhoneActionDialogView.h"

namespace mobile {

class ChartElementDialog final : public PhoneActionDialogView, public IChartElementView {
public:
    ChartElementDialog();

    std::shared_ptr<PropertyForm> showSheet(const PropertySheet& sheet, bool isCreationMode) override;

protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override;

private:
    const std::shared_ptr<stage::Group> mContent;
};

}  // namespace mobile
