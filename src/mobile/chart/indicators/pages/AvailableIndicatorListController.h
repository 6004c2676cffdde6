// Fills a list with all indicators that the application offers, and filters them by a text.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "mobile/chart/indicators/pages/IIndicatorSelectionControl.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class CheckedList;
}

namespace mobile {

class AvailableIndicatorListController final : public ui::BaseController, public IIndicatorSelectionControl {
public:
    explicit AvailableIndicatorListController(std::shared_ptr<ui::CheckedList> list) : mList(std::move(list)) {}

    void initialize() override;

    chart::IndicatorConfigs selectedIndicators() const override;  // with default values, and without a source
    bool isSelectionEmpty() const override;

    // Searches ids, names and descriptions, ignoring case. Ticked rows stay in the list.
    void setFilterText(std::string_view text);

private:
    const std::shared_ptr<ui::CheckedList> mList;
    std::string mFilterText;  // as `base::searchText` gives it
};

}  // namespace mobile
