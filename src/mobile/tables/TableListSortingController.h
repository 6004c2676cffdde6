// Sorts a list by taps on its column heads: descending, ascending, and back to the list's own order.
//
// The choice is stored in an option. Each change dispatches an FXChangeEvent.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "ui/contracts/BaseController.h"

namespace ui {
class DetailedListHeader;
struct DetailedListColumnEvent;
}  // namespace ui

namespace mobile {

class TableListSortingController final : public ui::BaseController {
public:
    explicit TableListSortingController(std::shared_ptr<ui::DetailedListHeader> header)  // may be null
        : mHeader(std::move(header)) {}

    // Before `initialize`.
    void setOptionId(std::string_view option) { mOptionId = option; }
    void setSortFields(std::vector<std::string> fields) { mFields = std::move(fields); }  // by column

    void initialize() override;
    void finalize() override;

    const std::string& sortingField() const { return mField; }  // empty: none
    int sortingDirection() const { return mDirection; }         // -1 descending, 0 none, 1 ascending

private:
    void restore();
    void tapped(ui::DetailedListColumnEvent& tap);
    void apply(std::string field, int direction, bool store);

    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    std::string mOptionId, mField;
    std::vector<std::string> mFields;
    int mDirection = 0;
    base::Subscription mTap;
};

}  // namespace mobile
