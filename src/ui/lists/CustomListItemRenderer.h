// The base of rows and tabs that place their texts themselves.
#pragma once

#include <memory>
#include <optional>

#include "stage/controls/ItemRenderer.h"

namespace ui {

class StyleableTextLabel;
class TextStyleRegistry;

class CustomListItemRenderer : public stage::Component, public stage::ItemRenderer {
public:
    // Of the styles of the same names.
    double paddingLeft() const { return padding(0); }
    double paddingTop() const { return padding(1); }
    double paddingRight() const { return padding(2); }
    double paddingBottom() const { return padding(3); }

    std::string tapSubject(stage::Point) const override { return itemName(); }

protected:
    // A text of one line that lets presses through to the row.
    std::shared_ptr<StyleableTextLabel> createLabel(TextStyleRegistry& registry) const;

    void styleChanged(std::string_view name) override;
    bool isHit(stage::Point point) const override { return backgroundBox().contains(point); }

private:
    double padding(std::size_t side) const;

    mutable std::optional<double> mPaddings[4];
};

}  // namespace ui
