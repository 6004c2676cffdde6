// Fills a combo box with the dates of a history's bars and reads back the chosen one.
//
// The given date selects the bar that contains it, or else the first one. A date after the last bar gets a row of
// its own, and without a date the last bar is selected. Bars that arrive later are not added.
#pragma once

#include <memory>
#include <optional>

#include "mobile/chart/selectors/ChartPeriodComboItem.h"
#include "ui/contracts/BaseController.h"

namespace prices {
class IHistory;
}
namespace ui {
class IFXComboBox;
}

namespace mobile {

class ChartDateSelectionController final : public ui::BaseController {
public:
    // A null history has no bars.
    ChartDateSelectionController(std::shared_ptr<ui::IFXComboBox> combo,
                                 std::shared_ptr<const prices::IHistory> history,
                                 ChartPeriodComboItem::Formatter formatter)
        : mCombo(std::move(combo)), mHistory(std::move(history)), mFormatter(std::move(formatter)) {}

    void initialize() override;

    // On the server's clock. Set it before `initialize`.
    std::optional<base::CivilTime> date() const;
    void setDate(std::optional<base::CivilTime> date) { mDate = date; }

private:
    const std::shared_ptr<ui::IFXComboBox> mCombo;
    const std::shared_ptr<const prices::IHistory> mHistory;
    const ChartPeriodComboItem::Formatter mFormatter;
    std::optional<base::CivilTime> mDate;
};

}  // namespace mobile
