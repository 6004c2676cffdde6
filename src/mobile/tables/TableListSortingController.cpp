/*
 * Keeps the field and direction by which a list is sorted. A tap on a head or the stored option
 * both end in apply, which marks the head and dispatches the change. The fields and the option's
 * id have to be set before initialize, which restores from them.
 */
#include "mobile/tables/TableListSortingController.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "config/options/Options.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

void TableListSortingController::initialize() {
    BaseController::initialize();
    if (mHeader) {
        mHeader->setSortableColumns(true);
        mTap =
            mHeader->subscribe(ui::DetailedListColumnEvent::SORT_CLICK, this, &TableListSortingController::tapped);
    }
    if (!mOptionId.empty()) restore();
}

void TableListSortingController::finalize() {
    mTap.end();
    BaseController::finalize();
}

void TableListSortingController::restore() {
    const auto stored = config::Options::getString(mOptionId);
    const auto parts = base::StringUtils::split(stored, ';');
    // A text such as "name;-1" is taken if "name" is still one of the fields; otherwise the list
    // stays unsorted.
    if (parts.size() == 2 && std::ranges::count(mFields, parts[0]))
        apply(std::string(parts[0]), base::lenientInt(parts[1]), false);
}

void TableListSortingController::tapped(ui::DetailedListColumnEvent& tap) {
    if (tap.index < 0 || tap.index >= static_cast<int>(mFields.size())) return;
    const auto& field = mFields[static_cast<std::size_t>(tap.index)];
    if (field.empty()) return;
    const bool steps = field == mField || mField.empty() || mDirection == 0;
    // Taps on the same head go from 0 to -1, to 1 and back to 0. Another head keeps the direction,
    // so 1 on the first becomes 1 on the second.
    const int next = !steps ? mDirection : mDirection == 0 ? -1 : mDirection < 0 ? 1 : 0;
    apply(field, next, true);
}

void TableListSortingController::apply(std::string field, int direction, bool store) {
    mField = std::move(field);
    mDirection = direction;
    if (mHeader) {
        const auto column = std::ranges::find(mFields, mField);
        mHeader->setSorting(column == mFields.end() ? -1 : static_cast<int>(column - mFields.begin()), direction);
    }
    if (store) config::Options::setValue(mOptionId, mField + ";" + std::to_string(direction));
    dispatchChange(false);
}

}  // namespace mobile
