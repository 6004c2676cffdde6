// The texts of a position that is shown alone, on its page or above a dialog.
#pragma once

#include "mobile/tables/rows/DefaultDetailedListSettings.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

class TradeListLabelFormatter;

class TradeDetailsListSettings : public DefaultDetailedListSettings {
public:
    TradeDetailsListSettings(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
                             std::shared_ptr<TradeListLabelFormatter> formatter);

    // Without a controller the direction of the close rate is not shown.
    void setFlashController(std::shared_ptr<ui::TableUpDownController> moves) { mMoves = std::move(moves); }

protected:
    // With other texts than those of an open position beside the ones that all positions have.
    TradeDetailsListSettings(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
                             std::shared_ptr<TradeListLabelFormatter> formatter,
                             std::vector<ui::ListItemDetail> texts);

    virtual std::string_view getItemStyle(const base::ItemRef& position, int fieldId) const;

private:
    std::shared_ptr<ui::TableUpDownController> mMoves;
};

}  // namespace mobile
