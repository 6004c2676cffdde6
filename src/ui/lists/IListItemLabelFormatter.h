// Formats the texts of a list's rows. For each refresh of a row, `cacheValues` is called once and then `format` for
// each label, in any order.
#pragma once

#include <string>

#include "base/Item.h"
#include "ui/lists/ListItemDetail.h"

namespace ui {

class IListItemLabelFormatter {
public:
    virtual ~IListItemLabelFormatter() = default;

    virtual void cacheValues(const base::ItemRef& item) = 0;  // what several labels of the row share
    virtual std::string format(const base::ItemRef& item, const ListItemDetail& detail) = 0;
    // The text depends on nothing but the row itself.
    virtual bool isStaticFormat(const base::ItemRef& item, const ListItemDetail& detail) const = 0;
};

}  // namespace ui
