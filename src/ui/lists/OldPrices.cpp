#include "ui/lists/OldPrices.h"

#include "model/tables/Table.h"

namespace ui {

bool showsOldPrices(const base::Item* item) {
    const auto* row = dynamic_cast<const model::Row*>(item);
    return row && row->hasOldPrices();
}

double figureAlpha(const base::Item* item, std::string_view field) {
    const bool isOld = showsOldPrices(item) && static_cast<const model::Row*>(item)->table().isLiveField(field);
    return isOld ? oldPriceAlpha : 1;
}

}  // namespace ui
