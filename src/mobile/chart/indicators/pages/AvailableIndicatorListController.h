// Fills a list with all indicators that the application offers, and filters them by a text.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "mobile/chart/indicators/pages/IIndicatorSelectionControl.h"
#include "ui/contracts/BaseController.h"

namespace indicators {
class IIndicator;
}
namespace ui {
class CheckedList;
}

namespace mobile {

class AvailableIndicatorListController final : public ui::BaseController, public IIndicatorSelectionControl {
public:
    // What some indicators need to be offered.
    struct Sources {
        bool hasSession, hasNews;
    };

    AvailableIndicatorListController(std::shared_ptr<ui::CheckedList> list, Sources sources)
        : mList(std::move(list)), mSources(sources) {}

    void initialize() override;

    chart::IndicatorConfigs selectedIndicators() const override;  // with default values, and without a source
    bool isSelectionEmpty() const override;

    // Searches ids, names and descriptions, ignoring case. Ticked rows stay in the list.
    void setFilterText(std::string_view text);

private:
    bool isOffered(const indicators::IIndicator& profile) const;

    const std::shared_ptr<ui::CheckedList> mList;
    const Sources mSources;
    std::string mFilterText;  // as `base::searchText` gives it
};

}  // namespace mobile
