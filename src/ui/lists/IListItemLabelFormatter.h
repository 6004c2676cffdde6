// Formats the texts of a list's rows. For each refresh of a row, `cacheValues` is called once and then `format` for
// each label, in any order.
#pragma once

#include <string>

#include "base/Item.h"
#include "base/LocalizedText.h"
#include "ui/lists/ListItemDetail.h"

namespace ui {

class IListItemLabelFormatter {
public:
    virtual ~IListItemLabelFormatter() = default;

    virtual void cacheValues(const base::ItemRef& item) = 0;  // what several labels of the row share
    virtual std::string format(const base::ItemRef& item, const ListItemDetail& detail) = 0;
    // The caption of a detail that has one, before this text. Where there is no text, there is no caption either.
    virtual std::string formatCaption(const ListItemDetail& detail, const std::string& text) const {
        return text.empty() ? "" : base::localizedText(detail.captionId);
    }
};

}  // namespace ui
