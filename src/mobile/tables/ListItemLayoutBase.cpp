#include "mobile/tables/ListItemLayoutBase.h"

#include <stdexcept>

#include "mobile/tables/LayoutStyle.h"

namespace mobile {

namespace {

double heightOfItems(const LayoutStyle& style) {
    if (!style) throw std::logic_error("a list's layout style is missing");
    return style.number("listItemHeight");
}

}  // namespace

ListItemLayoutBase::ListItemLayoutBase(const LayoutStyle& style) : mItemHeight(heightOfItems(style)) {}
ListItemLayoutBase::ListItemLayoutBase(std::string_view styleName) : ListItemLayoutBase(LayoutStyle(styleName)) {}

}  // namespace mobile
