// A group of rows under a head that the trader opens and closes.
#pragma once

#include <string>
#include <vector>

#include "base/Item.h"

namespace ui {

class AdvancedListGroup final : public base::Item {
public:
    std::string label;
    bool isExpanded = false;
    std::vector<base::ItemRef> items;  // a field "checked" of theirs follows the selection

    // The head is a row like any other: its field "label" is what it shows.
    bool has(std::string_view name) const override { return name == "label"; }
    base::Value get(std::string_view name) const override { return has(name) ? base::Value(label) : base::Value(); }
    void set(std::string_view, base::Value) override {}
};

using AdvancedListGroups = std::vector<std::shared_ptr<AdvancedListGroup>>;

}  // namespace ui
