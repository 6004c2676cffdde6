// One column of a MobileDataGrid.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Item.h"
#include "stage/styles/Factory.h"

namespace ui {

class MobileDataGridColumn final : public base::Item {
public:
    std::string headerText, dataField;
    std::optional<double> width;         // in pixels
    std::optional<double> percentWidth;  // of what fixed columns leave; goes before the width
    std::string textAlign = "left";
    bool visible = true;
    stage::Factory itemRenderer;  // of its cells, for rows that want one

    // The header shows it like any other item.
    bool has(std::string_view name) const override { return name == "label"; }
    base::Value get(std::string_view name) const override {
        return has(name) ? base::Value(headerText) : base::Value();
    }
    void set(std::string_view, base::Value) override {}
};

using MobileDataGridColumns = std::vector<std::shared_ptr<MobileDataGridColumn>>;

}  // namespace ui
